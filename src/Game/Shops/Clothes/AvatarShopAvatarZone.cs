using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The avatar that tries on the shop's clothes. It can have either sex.</summary>
public sealed class AvatarShopAvatarZone : AvatarFitting
{
    private static readonly EAVATAR_PARTS[] partsTypeArray_ = Enum.GetValues<EAVATAR_PARTS>();

    public EAVATAR_GENDER currAvatarGender_ { get; private set; }

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SInventory Inventory => Player.inventory;

    /// <summary>Starts with the player's own outfit, or with the default parts of the other sex.</summary>
    public void ResetAvatar(EAVATAR_GENDER gender)
    {
        currAvatarGender_ = gender;
        var record = gender == Player.avatar.GetGenderEnum()
            ? Player.avatar.GetAvatarInfo()
            : new SAvatarInfo { sex = gender == EAVATAR_GENDER.MALE ? "m" : "f", k = Player.avatar.GetSkinID() };
        wardrobeMgr_.PutAll(record);
        Begin(record);
        ShowWorn();
    }

    /// <summary>Adds everything that is tried on and not owned to the basket.</summary>
    public static void ShoppingBasketInWearParts()
    {
        var (shop, count) = (ContentInfo.Instance.avatarShop, 0);
        foreach (var id in partsTypeArray_.Select(static slot => wardrobeMgr_.replaceInfo.PartsToFiledValue(slot)))
        {
            var isToBuy = Inventory.IsOwnParts(id) ? Inventory.IsRentCloth(id) : !Inventory.IsOwnBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(id));
            if (isToBuy && shop.AddShoppingBasket(id)) count++;
        }
        CommonUIInstance.instance.popup.SetPopup(
            LanguageDataTable.GetSystemLanguage(count > 0 ? "SYS_POPUP_SHOPPING_BASKET_IN_SUCCESS" : "SYS_POPUP_SHOPPING_BASKET_IN_FAIL"));
    }
}
