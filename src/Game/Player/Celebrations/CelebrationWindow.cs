using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>A window that shows a number of the programme. If it is closed without the player, it comes again.</summary>
public abstract class CelebrationWindow : SharedWindow
{
    public override void ForceExit()
    {
        if (Object.IsShown) Celebrations.instance.Postpone();
        base.ForceExit();
    }

    public override void SceneLeft() => ForceExit();
}
