namespace GameLib.Gallery;

/// <summary>Runs a scene's steps one after another, a second each, over and over; or once and twice as slowly, with a photograph of each for an album.</summary>
internal sealed class StepPlayer(TestScene scene, GameWindow window, string? album) : Component
{
    protected override void OnStart() => Start(Play());

    private IEnumerator<Wait> Play()
    {
        do
        {
            yield return Wait.RealSeconds(1);
            foreach (var (number, step) in scene.Steps.Index())
            {
                window.Title = $"{scene.Name}: {step.Name}";
                step.Action();
                yield return Wait.RealSeconds(album == null ? 1 : 2);
                if (step.Expected?.Invoke() == false) Log.Error($"{scene.Name}: \"{step.Name}\" did not end as expected.");
                if (album == null) continue;
                yield return Wait.FrameEnd;
                Directory.CreateDirectory(album);
                window.SavePhoto(Path.Combine(album, $"{number + 1:00}.png"));
            }
        }
        while (album == null);
        window.Exit();
    }
}
