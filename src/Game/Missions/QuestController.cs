using GameLib.Avatar;

namespace GameLib.Missions;

/// <summary>The avatar's animations on the quest screen: it listens, and claps for a reward.</summary>
public sealed class QuestController() : MainController("ac_QuestAvatar")
{
    public override void PlayOnceAnim() => animator_.SetTrigger("Reward");
}
