using System.Numerics;
using GameLib.Avatar;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Two dancers on the stage behind the game's sign, one at either side.</summary>
public sealed class LauncherDancers(StageCamera eye) : UiPart, IUpdated
{
    /// <summary>How far they stand from the middle, in metres to the right, and how they turn to each other.</summary>
    private static readonly (float X, float Turn, bool IsMale, int Look)[] places = [(-1.62f, -16, false, 1), (1.62f, 16, true, 2)];

    private readonly List<StageAvatar> dancers = [];

    /// <summary>The sign between them is in the middle of every window.</summary>
    public void Update()
    {
        for (var i = 0; i < dancers.Count; i++) dancers[i].Object.LocalPosition = new Vector3(eye.Side + places[i].X, 0, 0);
    }

    protected override void OnShow()
    {
        foreach (var dancer in dancers) dancer.Object.IsShown = true;
        if (dancers.Count > 0) return;
        foreach (var (_, turn, isMale, look) in places)
        {
            var dancer = new SceneObject("Dancer").Add(new StageAvatar(static () => new CreateController()));
            var parts = StarterLooks.Of(isMale, look);
            dancer.Show(new SAvatarInfo { sex = isMale ? "m" : "f", k = 0 }).WearAsync(parts, false, null);
            dancer.Turn(turn);
            dancers.Add(dancer);
        }
        Update();
    }

    protected override void OnHide()
    {
        foreach (var dancer in dancers)
            if (dancer.IsAlive) dancer.Object.IsShown = false;
    }
}
