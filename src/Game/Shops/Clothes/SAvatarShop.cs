/*
 * Keeps the list of part ids that the clothes shop offers, and passes price questions on to
 * GamePriceInfo. SetClothItem replaces the whole list, taking its ids from the player's inventory
 * or from the avatar table. Callers then read it through clothItemCount and GetClothItem, so an
 * index holds only until the next SetClothItem.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The clothes shop's list and prices. Its basket is in SAvatarShop.Basket.</summary>
public sealed partial class SAvatarShop
{
    private List<int> clothItems = [];

    // Set by the open screen to be told of changes.
    public Action<EAVATAR_PARTS, int>? clothSelect { get; set; }

    public Func<int, bool>? IsWear { get; set; }

    public EAvatarShopListTabType currAvatarShopTabType_ { get; private set; }

    public int clothItemCount => clothItems.Count;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public static int GetClothItemPrice(EPresentType currency, EPresentType buyType, int partsId) => GamePriceInfo.GetClothItemPrice(currency, buyType, partsId);

    public int GetClothItem(int idx) => clothItems[idx];

    public bool IsCurrSelectTabType(EAvatarShopListTabType tab) => tab == currAvatarShopTabType_;

    /// <summary>Fills the list: parts whose names contain a text, or all of a tab. New, popular and reduced parts come first.</summary>
    public void SetClothItem(EAvatarShopListTabType listTabType, EAVATAR_PARTS partsType, EAvatarShopDropdownType dropDownType, string searchPartsName)
    {
        currAvatarShopTabType_ = listTabType;
        // Only the Own tab reads the inventory, and it doesn't filter by gender. A tab other than
        // Own and MyGender ends in the last arm, the other gender's parts.
        var found = listTabType switch
        {
            EAvatarShopListTabType.Own => OwnItems(partsType),
            EAvatarShopListTabType.MyGender => AvatarDataTable.GetAllAvatarParts(partsType, PlayerInfo.Instance.avatar.IsMale),
            _ => AvatarDataTable.GetAllAvatarParts(partsType, !PlayerInfo.Instance.avatar.IsMale),
        };
        // A search skips the dropdown order and the sale tags below. The match is ordinal, so
        // upper and lower case differ.
        if (searchPartsName.Length > 0)
        {
            clothItems = found.FindAll(id => NameOf(id).Contains(searchPartsName, StringComparison.Ordinal));
            return;
        }
        var ordered = dropDownType switch
        {
            EAvatarShopDropdownType.ABC => found.OrderBy(NameOf, StringComparer.CurrentCulture),
            EAvatarShopDropdownType.IndexOrderBy => found.Order(),
            _ => found.OrderDescending(),
        };
        // OrderBy is stable, so parts with equal tags keep the order chosen above. Ids 5, 7 and 9
        // with tags 1, 1 and 0 end up as 9, 5, 7.
        clothItems = [.. ordered.OrderBy(static id => GamePriceInfo.GetSaleTagInfo(id).tag)];
    }

    private static List<int> OwnItems(EAVATAR_PARTS place) =>
        Inventory.parts.FindAll(id => place == EAVATAR_PARTS.ALL || AvatarDataTable.ConvertPartsIDToAreaEnum(id) == place);

    private static string NameOf(int id) => LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture));
}
