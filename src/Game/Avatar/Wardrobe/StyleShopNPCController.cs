/*
 * Plays an NPC animation by writing its index into the animator's "State" parameter.
 */
namespace GameLib.Avatar;

public sealed class StyleShopNPCController() : MainController("ac_StyleShopNPCAvatar")
{
    public override void PlayOnceAnim(int _anim_idx) => animator_["State"] = _anim_idx;
}
