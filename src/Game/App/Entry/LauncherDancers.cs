using System.Numerics;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Two dancers on the stage behind the game's sign, one at either side.</summary>
public sealed class LauncherDancers : UiPart
{
    /// <summary>Where they stand, in metres to the right of where dancers stand beside a board, and how they turn to each other.</summary>
    private static readonly (float X, float Turn, bool IsMale, int Look)[] places = [(-0.12f, -16, false, 1), (3.12f, 16, true, 2)];

    private readonly List<StageAvatar> dancers = [];

    protected override void OnShow()
    {
        foreach (var dancer in dancers) dancer.Object.IsShown = true;
        if (dancers.Count > 0) return;
        foreach (var (x, turn, isMale, look) in places)
        {
            var dancer = new SceneObject("Dancer") { LocalPosition = new Vector3(x, 0, 0) }.Add(new StageAvatar(static () => new CreateController()));
            var parts = StarterLooks.Of(isMale, look);
            dancer.Show(new SAvatarInfo { sex = isMale ? "m" : "f", k = 0 }).WearAsync(parts, false, null);
            dancer.Turn(turn);
            dancers.Add(dancer);
        }
    }

    protected override void OnHide()
    {
        foreach (var dancer in dancers)
            if (dancer.IsAlive) dancer.Object.IsShown = false;
    }
}
