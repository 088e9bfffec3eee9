using GameLib.Avatar;

namespace GameLib.Packs;

/// <summary>The avatar's animations beside a box.</summary>
public sealed class SecretBoxController() : MainController("ac_SecretBoxAvatar")
{
    public override void PlayOnceAnim(string _anim_trigger) => animator_.SetTrigger(_anim_trigger);
}
