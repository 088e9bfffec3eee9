using GameLib.Avatar;

namespace GameLib.Competition;

/// <summary>Celebrates as one does who stands in a ranking, or hands out its rewards.</summary>
public sealed class RankingController() : MainController("ac_RankingAvatar")
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
