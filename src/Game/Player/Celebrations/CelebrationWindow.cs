using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>
/// A window that shows a celebration. If something else forces it to close, the celebration is shown again later, unless it only showed
/// fashion points.
/// </summary>
public abstract class CelebrationWindow : SharedWindow
{
    public override void ForceExit()
    {
        if (Object.IsShown) Celebrations.instance.Postpone();
        base.ForceExit();
    }

    public override void SceneLeft() => ForceExit();
}
