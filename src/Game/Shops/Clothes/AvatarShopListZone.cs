/*
 * Narrows the clothes on sale by tab, place, sort order and search text, and shows the result in a
 * list of four columns. A change to a filter ends in RefreshClothItem, which hands all four values
 * to the shared SAvatarShop; the shop keeps the result, and the cells fetch their part from it by
 * index. Choosing a tab or a place also calls ResetAvatar or Look, supplied by the owner, so that
 * the avatar follows the list. Set needs the controls that Build makes.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The clothes list of the shop, with its filters, sorting and search.</summary>
public sealed class AvatarShopListZone : UiPart
{
    private static readonly EAVATAR_PARTS[] places =
    [
        EAVATAR_PARTS.ALL, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.FACE, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES, EAVATAR_PARTS.ACC_SOCKS, EAVATAR_PARTS.SET,
        EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_GLASS, EAVATAR_PARTS.ACC_GLOVE, EAVATAR_PARTS.ACC_HAND,
        EAVATAR_PARTS.ACC_HTAIL, EAVATAR_PARTS.ACC_WING, EAVATAR_PARTS.ACC_AMBIENT,
    ];

    /// <summary>
    /// Must stay in the order of EAvatarShopDropdownType, since the dropdown's index is cast to it:
    /// index 1, "clothes_order_old", becomes IndexOrderBy.
    /// </summary>
    private static readonly string[] orders = ["clothes_order_name", "clothes_order_old", "clothes_order_new"];

    private TabBar tabs = null!;
    private TextField infSearchText = null!;
    private Dropdown dropdown = null!;
    private PlaceFilter partsList = null!;
    private ListView<ItemSellParts> clothScroll = null!;
    private UiBox nothing = null!, noMatch = null!;

    public required Action<EAVATAR_GENDER> ResetAvatar { get; init; }

    /// <summary>Points the camera at the selected slot of the avatar.</summary>
    public required Action<EAVATAR_PARTS> Look { get; init; }

    private static SAvatarShop Shop => ContentInfo.Instance.avatarShop;

    private static bool IsMale => PlayerInfo.Instance.avatar.IsMale;

    /// <summary>Opens with whole outfits for the player's own sex.</summary>
    public void Set()
    {
        tabs.Selected = (int)EAvatarShopListTabType.MyGender;
        partsList.Selected = EAVATAR_PARTS.SET;
        Look(EAVATAR_PARTS.SET);
        RefreshClothItem();
    }

    /// <summary>Redraws the list and keeps its position.</summary>
    public void RefreshClothScroll() => clothScroll.Refresh();

    protected override void Build()
    {
        this.AddImage("panel_window").Fill(new Margins(0, 50, 0, 0));
        // The tabs are added in the order of EAvatarShopListTabType, because OpenTab casts their
        // number to it. For a female player, tab 1 gets the female name and tab 2 the male one.
        tabs = this.AddTabs(OpenTab).Tab("clothes_own", "hanger").Tab(GenderName(IsMale)).Tab(GenderName(!IsMale)).At(Anchor.TopLeft, 26, 0).Size(540, 58);
        infSearchText = this.AddTextField(LanguageDataTable.GetSystemLanguage("SYS_TEXT_AVATAR_SHOP_SEARCH"), Styles.Body with { Size = 20 })
            .At(Anchor.TopLeft, 172, -66).Size(270, 46).OnSubmit(_ => Search());
        this.AddIconButton("search").At(Anchor.TopLeft, 448, -64).Size(50, 50).OnTap(Search, rest: 10);
        dropdown = this.AddChoices([.. orders.Select(LanguageDataTable.GetUILanguage)]).At(Anchor.TopRight, -22, -66).Size(176, 46);
        dropdown.OnChange(_ =>
        {
            infSearchText.Text = "";
            RefreshClothItem();
        });
        partsList = this.AddPart(new PlaceFilter(places, ChoosePlace)).Along(Edge.Left, 126, new Margins(22, 68, 0, 14));
        var well = this.AddWell().Fill(new Margins(158, 118, 18, 18));
        clothScroll = well.AddList(
            196, static parent => parent.AddPart(new ItemSellParts()), static (cell, at) => cell.ScrollCellIndex(at),
            columns: 4, spacing: 7, padding: new Margins(8, 8, 16, 8)).Fill(4);
        clothScroll.View.AddScrollBar();
        nothing = well.AddNothingHere("hanger", "clothes_none").Fill().Hidden();
        noMatch = well.AddNothingHere("search", "clothes_no_match").Fill().Hidden();
    }

    private static string GenderName(bool isMale) => LanguageDataTable.GetSystemLanguage(isMale ? "SYS_TEXT_AVATAR_SHOP_MALE_CLOTH" : "SYS_TEXT_AVATAR_SHOP_FEMALE_CLOTH");

    private void OpenTab(int tab)
    {
        infSearchText.Text = "";
        // Only OtherGender flips the sex; the tab with the player's own clothes keeps it. For a
        // female player IsMale is false, so OtherGender gives true and a male avatar.
        var isMale = (EAvatarShopListTabType)tab == EAvatarShopListTabType.OtherGender ? !IsMale : IsMale;
        ResetAvatar(isMale ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE);
        RefreshClothItem();
    }

    private void ChoosePlace(EAVATAR_PARTS place)
    {
        Look(place);
        RefreshClothItem();
    }

    /// <summary>Looks in the chosen place first, then among all clothes.</summary>
    private void Search()
    {
        // The empty text "noMatch" appears only if something was typed, so an empty search never
        // widens the place to ALL.
        RefreshClothItem();
        if (noMatch.Object.IsShown) partsList.Choose(EAVATAR_PARTS.ALL);
        // Cleared last, because RefreshClothItem reads the text from the field. The list stays
        // narrowed until the next refresh.
        infSearchText.Text = "";
    }

    private void RefreshClothItem()
    {
        var search = infSearchText.Text.Trim();
        Shop.SetClothItem((EAvatarShopListTabType)tabs.Selected, partsList.Selected, (EAvatarShopDropdownType)dropdown.Index, search);
        // The count is set after SetClothItem, since the cells look their part up in the shop's
        // new list.
        clothScroll.Count = Shop.clothItemCount;
        if (clothScroll.Count > 0) clothScroll.ScrollTo(0, 0);
        nothing.Shown(clothScroll.Count == 0 && search.Length == 0);
        noMatch.Shown(clothScroll.Count == 0 && search.Length > 0);
        partsList.IsNarrowed = search.Length > 0;
    }
}
