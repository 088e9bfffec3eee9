namespace GameLib.Gallery.Scenes;

/// <summary>All dancers of the stage side by side, on one beat.</summary>
public sealed class DancersScene : TestScene
{
    private const int Count = 4;

    public override void Build()
    {
        var stage = new SceneObject("Stage");
        var dancers = new StageDancer[Count];
        for (var i = 0; i < Count; i++)
        {
            dancers[i] = new StageDancer(stage);
            dancers[i].Enter(i);
        }
        stage.Add(new Floor(dancers));
        for (var i = 0; i < 8; i++) Step("they dance", static () => { });
        Step("they leap", () =>
        {
            foreach (var dancer in dancers) dancer.Cheer();
        });
    }

    private sealed class Floor(StageDancer[] dancers) : Component, ILateUpdated
    {
        private const double BeatsPerSecond = 2;

        public void LateUpdate()
        {
            // A dancer stands left of the middle by a share of the width that is seen.
            for (var i = 0; i < dancers.Length; i++)
                dancers[i].Dance(World.Current.Clock.Time * BeatsPerSecond, new Rect(0, 0, (1.5f - i) * 15, 0));
        }
    }
}
