namespace GameLib;

public sealed class StyleShopNPCController : MainController
{
    public override void PlayOnceAnim(int _anim_idx) => animator_["State"] = _anim_idx;

    protected override void OnAttach()
    {
        base.OnAttach();
        controllerName = "ac_StyleShopNPCAvatar";
    }
}
