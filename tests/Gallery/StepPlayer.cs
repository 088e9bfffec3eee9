namespace GameLib.Gallery;

/// <summary>Runs a scene's steps one after another, a second each, over and over.</summary>
internal sealed class StepPlayer(TestScene scene, GameWindow window) : Component
{
    protected override void OnStart() => Start(Play());

    private IEnumerator<Wait> Play()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            foreach (var step in scene.Steps)
            {
                window.Title = $"{scene.Name}: {step.Name}";
                step.Action();
                yield return Wait.RealSeconds(1);
                if (step.Expected?.Invoke() == false) Log.Error($"{scene.Name}: \"{step.Name}\" did not end as expected.");
            }
        }
    }
}
