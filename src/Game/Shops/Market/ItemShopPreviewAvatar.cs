/*
 * Previews one part id in a window, worn or danced by an avatar. Set stores the id, and IsMotion,
 * worked out from it, decides what Show does: Dance plays the motion on the player's own avatar,
 * while PartsChange dresses a new record in random parts around the given one. The button runs
 * Show again for the same id. The buy buttons of the top menu are off from Set until Closed.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Wire.EAVATAR_PARTS;

namespace GameLib.Shops;

/// <summary>Shows a part on an avatar of the player's sex, together with other random parts, or how the player's own avatar does a dance.</summary>
public sealed class ItemShopPreviewAvatar : Dialog
{
    private const string Layer = "AVATAR";

    private static readonly EAVATAR_PARTS[] essentialParts_ = [FACE, HAIR, JACKET, PANTS, SHOES];

    private AvatarWindow avatar = null!;
    private Button again = null!;
    private int partsId_;

    private static UIMainTop Top => CommonUIInstance.instance.topMenu;

    private bool IsMotion => EnumHelper.DifferentiateFromPartsID(partsId_) == EPresentType.MOTION;

    public void Set(int partsId)
    {
        partsId_ = partsId;
        EnumHelper.TryGetPresentLanguage(EPresentType.PARTS, partsId, out var name);
        Frame.Title.Say(name);
        again.Label!.Say(IsMotion ? "shop_preview_again" : "shop_preview_change");
        Top.BuyButtonsActive(false);
        Open();
        // Only a dance needs the player's own avatar. For a part, PartsChange loads a record of
        // its own when Show runs.
        if (IsMotion) avatar.Frame.SetAsync<WardrobeController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), Layer);
        Show();
    }

    private void Show()
    {
        if (IsMotion) Dance();
        else PartsChange();
    }

    private void Dance()
    {
        // Appeared leads here for clothes, too, so the kind is checked again. The controller may
        // still be null when Set calls Show straight after SetAsync; the call from Appeared then
        // starts the dance.
        if (IsMotion) avatar.Frame.avatarController_?.PlayAvatarMotion(AvatarMotionDataTable.GetAvatarMotion(partsId_));
    }

    /// <summary>Chooses other parts to go with the shown one.</summary>
    public void PartsChange()
    {
        var place = AvatarDataTable.ConvertPartsIDToAreaEnum(partsId_);
        var player = PlayerInfo.Instance.avatar;
        var record = new SAvatarInfo { sex = player.IsMale ? "m" : "f", k = player.GetSkinID() };
        foreach (var slot in essentialParts_)
        {
            // Leaves out the slot of the shown part and, for a set, the slots it covers. A set
            // connected with JACKET and PANTS gets random parts only for FACE, HAIR and SHOES.
            if (slot != place && !(place == SET && AvatarDataTable.IsSetConnectParts(slot, partsId_)))
                record.Replace(slot, AvatarDataTable.GetRandomPartsIsHighClass(slot));
        }
        // Done outside the loop because the place needn't be an essential slot; SET, for one,
        // isn't in the list.
        record.Replace(place, partsId_);
        avatar.Frame.SetAsync<WardrobeController>(record, Layer);
        avatar.Frame.PlayOnceAnim(AvatarDataTable.GetRandomAnimationTrigger());
    }

    protected override void Build()
    {
        AddFrame("", 560, 590).At(0, -34).OnClose(Close);
        again = Frame.AddButtonRow().AddSecondary("shop_preview_change").OnTap(Show);
        avatar = Frame.Content.AddWell().Fill(new Margins(20, 12, 20, 0)).AddPart(new AvatarWindow()).Fill(6);
        // The dance starts again when the clothes have loaded, since nobody has seen its beginning.
        avatar.Frame.Appeared += Dance;
    }

    protected override void Closed() => Top.BuyButtonsActive(true);
}
