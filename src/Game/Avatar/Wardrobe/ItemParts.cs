/*
 * Shows one part of clothing in a list cell that is filled again for other rows. ScrollCellIndex
 * looks up the part, sets the marks and restarts the delayed preloading, while ShowOwned picks the
 * controls for a part that is owned, rented, a blueprint or missing. Taps use partsInfo, the part
 * shown last, and pass the change to WardrobeManager without redrawing the cell. Since cells are
 * reused, each filling must also end what the previous part had running: its preload routine and
 * its countdown.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A part in the wardrobe's list. A tap tries it on, another takes it off.</summary>
public sealed class ItemParts : UiPart
{
    /// <summary>A part that has been in view for this long is loaded ahead.</summary>
    private const float InterestSeconds = 0.25f;

    /// <summary>The height of the line that tells how long a rented part stays.</summary>
    private const float RentHeight = 26;

    private UIPartsPanel partsPanel = null!;
    private Image selectPannel = null!, partsNotice = null!;
    private WornMark worn = null!;
    private UIFlowText txtClothesName = null!;
    private Button btnGotoTailorShop = null!, btnViewItemInfo = null!;
    private UiBox ownParts = null!, rentParts = null!;
    private Label txtRentRemainTime = null!;
    /// <summary>
    /// Set by ScrollCellIndex and read by the handlers at the time of the tap, so that handlers
    /// made once in Build suit every part.
    /// </summary>
    private SAvatarParts partsInfo;

    public Button btnSelect { get; private set; } = null!;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    private static WardrobeManager Wardrobe => WardrobeManager.Instance;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void ScrollCellIndex(int _index)
    {
        var id = PlayerInfo.Instance.GetInventoryPartsSort(_index);
        partsInfo = AvatarDataTable.GetAvatarParts(id);
        partsPanel.Set(EPresentType.PARTS, id, partsInfo.dGrade);
        ShowOwned(id);
        var isWorn = Wardrobe.IsWear(id);
        selectPannel.Shown(isWorn);
        worn.Shown(isWorn);
        partsNotice.Shown(Inventory.IsNewObtainInventory(id));
        // Ends the wait begun for the part shown here before. A cell that is filled again within
        // 0.25 seconds therefore never loads the earlier part, which spares loading while the list
        // is scrolled fast.
        StopRoutines();
        if (Inventory.IsOwnParts(id)) Start(Preload(id));
        txtClothesName.Set(LanguageDataTable.GetObjectLanguage(id.ToString(CultureInfo.InvariantCulture)), false);
    }

    protected override void Build()
    {
        btnSelect = this.AddButton().Fill().OnTap(Select, null);
        btnSelect.AddImage("panel_card").Untouchable().Fill();
        selectPannel = btnSelect.AddImage("panel_card_selected").Untouchable().Fill(-3);
        partsPanel = btnSelect.AddPart(new UIPartsPanel()).At(Anchor.Top, 0, -9).Size(104, 104);
        txtClothesName = btnSelect.AddPart(new UIFlowText(Styles.Body with { Size = 16 })).Along(Edge.Bottom, 24, new Margins(6, 0, 6, 9));
        worn = btnSelect.AddPart(new WornMark());
        ownParts = partsPanel.AddBox("Owned").Fill();
        rentParts = partsPanel.AddImage("panel_notice").Untouchable().Along(Edge.Bottom, RentHeight, new Margins(-4, 0, -4, -4)).Box;
        rentParts.AddImage("icon_clock").Untouchable().At(Anchor.Left, 6, 0).Size(20, 20);
        txtRentRemainTime = rentParts.AddLabel("", Styles.Small with { Size = 14, Colour = Colour.White }).Fill(new Margins(26, 0, 8, 1));
        (txtRentRemainTime.Wraps, txtRentRemainTime.MinSize) = (false, 9);
        btnGotoTailorShop = btnSelect.AddButton("button_secondary", " ", Styles.Small with { Size = 16, Colour = Colour.White })
            .At(Anchor.Top, 0, -78).Size(112, 38).OnTap(GoToTailorShop);
        // MainUIWardrobe.Init sets this delegate to the dialog of ways to get a part, and OnHide
        // clears it, hence the check for null.
        btnViewItemInfo = btnSelect.AddIconButton("info").At(Anchor.TopRight, 4, 4).Size(44, 44).OnTap(() => Wardrobe.partsInfoVidw?.Invoke(partsInfo));
        partsNotice = btnSelect.AddImage("badge_new").Untouchable().At(Anchor.TopLeft, -6, 6).Size(52, 28);
    }

    private static IEnumerator<Wait> Preload(int id)
    {
        yield return Wait.RealSeconds(InterestSeconds);
        MAvatar.Preload(id);
    }

    /// <summary>
    /// The own type selects one case: Blueprint shows the tailor's button, None the info button,
    /// and Parts either the plain box or, if rented, the strip with the clock.
    /// </summary>
    private void ShowOwned(int id)
    {
        var owned = Inventory.CheckOwnType(id);
        var isRented = Inventory.TryIsRentCloth(id, out var end);
        btnGotoTailorShop.Shown(owned == SInventory.EOwnType.Blueprint);
        btnViewItemInfo.Shown(owned == SInventory.EOwnType.None);
        ownParts.Shown(owned == SInventory.EOwnType.Parts && !isRented);
        rentParts.Shown(owned == SInventory.EOwnType.Parts && isRented);
        // Reads what the line above has just set, so it has to stay below it. The panel leaves 26
        // free at its foot only while the strip shows.
        partsPanel.Foot = rentParts.Object.IsShown ? RentHeight : 0;
        if (owned != SInventory.EOwnType.Parts) partsPanel.SetGradeSclae(true);
        if (owned == SInventory.EOwnType.Blueprint)
        {
            btnGotoTailorShop.Text = LanguageDataTable.GetSystemLanguage(
                Inventory.IsBlueprintAssemblyFromPartsid(id) ? "SYS_TEXT_ASSEMBLY_STATE_PROGRESS" : "SYS_TEXT_ASSEMBLY_STATE_POSSIBLE");
        }
        // The countdown is given id rather than partsInfo, so at its end the rented part is given
        // back even if the field has changed. Without the other branch, a cell reused for a part
        // that isn't rented would keep the old countdown.
        if (isRented) txtRentRemainTime.CountDownTo(end, () => Wardrobe.GiveBack(id), Remaining);
        else txtRentRemainTime.StopCounting();
    }

    /// <summary>
    /// The first case that fits wins. Days must come first, because Hours is only the remainder
    /// within a day. Where no day is given, 1:05:30 shows 1 hour and 5 minutes, 0:04:30 shows 4
    /// minutes and 30 seconds, and 9 seconds show as they are.
    /// </summary>
    private static string Remaining(TimeSpan left) => left switch
    {
        _ when TimeLeft.Rounded(left) is ("DAY", var days) => Say("DAYS", days),
        { Hours: > 0 } => Say("HOURS_MINUTES", left.Hours, left.Minutes),
        { Minutes: > 0 } => Say("MINUTES_SECOND", left.Minutes, left.Seconds),
        _ => Say("SECOND", left.Seconds),
    };

    private static string Say(string unit, params object[] values) => LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME_" + unit).With(values);

    /// <summary>
    /// Makes the same call for a part that is worn and one that isn't; the cell doesn't tell the
    /// manager which it was.
    /// </summary>
    private void Select()
    {
        Inventory.ConfirmNewObtainInventory(partsInfo.partsID);
        Wardrobe.SetWearParts(EEnumsAvatar.GetEnum(partsInfo.parts), partsInfo.partsID);
    }

    private void GoToTailorShop()
    {
        // By the time the player leaves, this may show another one.
        var id = partsInfo.partsID;
        // The checks run from the general to the particular, and the first that fails is the one
        // the player is told about: the shop is still closed, this blueprint is already being
        // made, or no slot is free. Only then does the player leave, and the assembly is handed
        // over to run as the preparation of the new screen.
        if (!MenuGate.TailorShop.IsOpen)
            MenuGate.Notice("SYS_NOTICE_COSTUME_MAKING_NEED_LEVEL");
        else if (Inventory.IsBlueprintAssemblyFromPartsid(id))
            Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ASSEMBLY_PROGRESS_MSG"));
        else if (!Inventory.IsExistAssemblyPossibleSlot(out _)) Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_TAILOR_ROOM_FULL"));
        else CanvasMain.instance?.GoToPlace(EMAIN_UI_TYPE.TAILOR_SHOP, prepare: () => TailorShopManager.Instance.TryDirectAssembly(id));
    }
}
