using GameLib.Avatar;

namespace GameLib.Missions;

/// <summary>Listens on the quest screen, and claps for a reward.</summary>
public sealed class QuestController() : MainController("ac_QuestAvatar")
{
    public override void PlayOnceAnim() => animator_.SetTrigger("Reward");
}
