namespace GameLib.Gallery;

/// <summary>Runs a scene's steps one after another, a second each, over and over.</summary>
/// <param name="album">The folder for a photograph of the end of each step; null for none. With photographs, each step takes twice as long.</param>
/// <param name="ended">Called after the last step, instead of beginning again.</param>
internal sealed class StepPlayer(TestScene scene, GameWindow window, string? album, Action? ended) : Component
{
    private const int LongestDelay = 60;

    /// <summary>The step that runs, from 1.</summary>
    public int Number { get; private set; }

    protected override void OnStart() => Start(Play());

    private IEnumerator<Wait> Play()
    {
        do
        {
            yield return Wait.RealSeconds(1);
            foreach (var (number, step) in scene.Steps.Index())
            {
                window.Title = $"{scene.Name}: {step.Name}";
                Number = number + 1;
                step.Action();
                yield return Wait.RealSeconds(album == null ? 1 : 2);
                // Everything takes longer on a busy machine.
                for (var late = 0; late < LongestDelay && step.Expected?.Invoke() == false; late++) yield return Wait.RealSeconds(1);
                if (step.Expected?.Invoke() == false) Log.Error($"{scene.Name}: \"{step.Name}\" did not end as expected.");
                if (album == null) continue;
                yield return Wait.FrameEnd;
                Directory.CreateDirectory(album);
                window.SavePhoto(Path.Combine(album, $"{number + 1:00}.png"));
            }
            // Lets a camera that films the last step know that the step is over.
            Number = scene.Steps.Count + 1;
        }
        while (ended == null);
        ended();
    }
}
