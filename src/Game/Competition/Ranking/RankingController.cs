using GameLib.Avatar;

namespace GameLib.Competition;

/// <summary>Lets an avatar celebrate its place in a ranking, or hand out the rewards.</summary>
public sealed class RankingController() : MainController("ac_RankingAvatar")
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
