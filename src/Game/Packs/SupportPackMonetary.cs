using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>Makes the top bar show what the selected pack is paid with.</summary>
public sealed class SupportPackMonetary
{
    public void Set(EPresentType _pack_type) => CommonUIInstance.instance.topMenu.Show(_pack_type switch
    {
        EPresentType.SUPPORT_PACK => EMonetaryViewType.SupportPack,
        EPresentType.STYLE_PACK => EMonetaryViewType.PartsVoucher,
        _ => EMonetaryViewType.StylePack,
    }, EHelpTabType.SupportPack);
}
