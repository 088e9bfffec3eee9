/*
 * Lets the player gather clothes in a row of slots and trade them for fabric. The selection is
 * kept in TailorShopManager and not here; Choose changes it, and ShowChosen redraws the slots, the
 * forecast and the button from it. Set and the place filter go through Refill to List, which drops
 * parts that no longer qualify before it shows the rest. The button leads from Ask, usually over a
 * confirmation, to Disassembly or DisassemblyLesson, and both hand the server's answer to Take,
 * which books it and refills the list.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>Takes clothes apart for their fabric, up to ten at once.</summary>
public sealed class TailorShopDisassembly : UiPart
{
    private const float LeftWidth = 420;

    /// <summary>Grade A. Even in the lesson, parts from this grade on are only taken apart after a confirmation.</summary>
    private const int PreciousGrade = 2;

    /// <summary>
    /// Built once with a slot for each part that may be chosen. ShowChosen matches them to the
    /// selection by index.
    /// </summary>
    private readonly List<TailorShopDisassemblySlot> disassemblySlots = [];
    private ListView<ItemPartsDisassembly> scroll = null!;
    private PlaceFilter places = null!;
    private Label txtPredictFabricCount = null!, txtFpLvBenefit = null!;
    private FashionMark_UI playerFpLv = null!;
    private Button btnDisassembly = null!;
    private DisassemblyPreview preview = null!;
    private UiBox nothing = null!, note = null!;

    public required TailorShopMain main { get; init; }

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SInventory Inventory => Player.inventory;

    private static TailorShopManager Tailor => TailorShopManager.Instance;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    /// <summary>
    /// Looks up the data of the chosen ids anew at each call, so it follows the selection, but the
    /// result is a separate list and changing it has no effect on the choice.
    /// </summary>
    private static List<SAvatarParts> Selected => Tailor.selectDisassemblys.ConvertAll(AvatarDataTable.GetAvatarParts);

    /// <summary>
    /// Resets the filter but not the selection, which TailorShopMain clears when the start page is
    /// shown.
    /// </summary>
    public void Set()
    {
        places.Selected = EAVATAR_PARTS.ALL;
        Refill();
    }

    protected override void Build()
    {
        var left = this.AddImage("panel_card").Along(Edge.Left, LeftWidth);
        left.AddLabel("", Styles.Heading with { Size = 26 }).At(Anchor.Top, 0, -14).Size(360, 36).Say("tailor_tear");
        // Five cells of 70 with four gaps of 7 make the width of 378, and two rows with one gap
        // make the height of 147, which is room for ten slots.
        var grid = left.AddGrid(70, 70, 7).At(Anchor.Top, 0, -62).Size(378, 147);
        grid.Columns = 5;
        for (var i = 0; i < TailorShopManager.MostDisassemblys; i++) disassemblySlots.Add(grid.AddPart(new TailorShopDisassemblySlot(Choose)));
        var yield = left.AddWell().Named("TutorialDisassemblyPreviewPivot").At(Anchor.Top, 0, -224).Size(378, 138);
        var fabrics = yield.AddRow(-14, Anchor.Center).At(Anchor.Left, 12, 0).Size(170, 80);
        foreach (var kind in (ReadOnlySpan<EPresentType>)[EPresentType.FABRIC_RED, EPresentType.FABRIC_BLUE, EPresentType.FABRIC_GREEN])
            fabrics.AddImage(UIIconHelper.instance.GetIcon(kind, _is_obtain: true), "Fabric").Untouchable().Size(66, 66).KeepsShape = true;
        yield.AddLabel("", Styles.Small with { Size = 20 }).At(88, 30).Size(176, 30).Say("tailor_predicted");
        txtPredictFabricCount = yield.AddLabel("--", Styles.Gold with { Size = 42 }).At(88, -14).Size(176, 56);
        playerFpLv = left.AddPart(new FashionMark_UI()).At(Anchor.TopLeft, 24, -386).Size(70, 70);
        txtFpLvBenefit = left.AddLabel("", Styles.Body with { Size = 20 }, Anchor.Left).At(Anchor.TopLeft, 108, -400).Size(230, 44);
        txtFpLvBenefit.MinSize = 12;
        left.AddIconButton("info").At(Anchor.TopRight, -22, -398).Size(46, 46).OnTap(static () => CommonUIInstance.instance.fashionRankInfo.Set(), rest: 20);
        note = left.AddLabel("", Styles.Small with { Size = 21 }).At(Anchor.Bottom, 0, 26).Size(360, 64).Say("tailor_tear_note").Box;
        btnDisassembly = left.AddPrimary("tailor_tear").Named("btnDisassembly").At(Anchor.Bottom, 0, 16).Size(300, 80).OnTap(Ask);

        var right = this.AddImage("panel_window").Fill(new Margins(LeftWidth + 14, 0, 0, 0));
        places = right.AddPart(new PlaceFilter(TailorShopDataTable.tailorShopPartsScrollSort, _ => Refill())).Along(Edge.Left, 126, new Margins(20, 30, 0, 14));
        var well = right.AddWell().Fill(new Margins(154, 20, 18, 18));
        scroll = well.AddList(
            178, parent => parent.AddPart(new ItemPartsDisassembly { Chosen = Choose, Preview = Look }),
            static (cell, at) => cell.ScrollCellIndex(at), columns: 4, spacing: 8, padding: new Margins(8, 8, 16, 8)).Fill(4);
        scroll.View.Box.Object.Name = "BpDisassemblyScroll";
        scroll.View.AddScrollBar();
        nothing = well.AddNothingHere("hanger", "tailor_nothing_to_tear").Fill();
        preview = this.AddPart(new DisassemblyPreview()).Along(Edge.Left, LeftWidth).Hidden();
    }

    /// <summary>
    /// List keeps the position in the list, where Refill would jump to the top. While hidden
    /// nothing is done, as Set lists everything again.
    /// </summary>
    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ =>
    {
        if (Object.IsVisible) List();
    }).AddTo(this);

    /// <summary>
    /// The preview is closed along with the screen, or it would still cover the left side at the
    /// next opening.
    /// </summary>
    protected override void OnHide() => preview.Hidden();

    /// <summary>
    /// Both the slots and the list cells call this, so adding a part and taking it back go the same
    /// way. The manager changes the selection first, then both sides are redrawn from it.
    /// </summary>
    private void Choose(int id)
    {
        Tailor.AddSelectDisassembly(id);
        ShowChosen();
        scroll.Refresh();
    }

    private void Look(int id)
    {
        // The preview would cover what the lesson shows next.
        if (!TutorialManager.isDisassemblyTutorialProgress) preview.Set(id);
    }

    private void Refill()
    {
        List();
        if (scroll.Count > 0) scroll.ScrollTo(0, 0);
    }

    /// <summary>
    /// The selection is cleaned before the cells and slots are drawn, so that neither shows a part
    /// that is worn or gone.
    /// </summary>
    private void List()
    {
        playerFpLv.Set(Player.avatar.GetFashionPoint());
        // A level without extra fabric has 0 here, which picks the text for no benefit.
        var more = LevelDataTable.GetFpInfo(Player.playerFashionLv).addFabric;
        txtFpLvBenefit.Text = LanguageDataTable.GetSystemLanguage(more == 0 ? "SYS_TEXT_NOT_RECEIVED_BENEFIT" : "SYS_TEXT_TAILOR_DISASSEMBLY_BENEFIT").With(more);
        // Parts that are worn or gone can't be taken apart.
        Tailor.selectDisassemblys.RemoveAll(static id => !Inventory.IsOwnParts(id) || SInventory.isWearCheck(id));
        Inventory.SetPartsSort(places.Selected, SInventory.EPartsViewSort.Owns, false, false);
        Inventory.KeepFabric();
        // Read only after both calls above, since they prepare the list that the cells index into.
        scroll.Count = Player.inventoryPartsSortCount;
        nothing.Shown(scroll.Count == 0);
        ShowChosen();
    }

    private void ShowChosen()
    {
        var chosen = Tailor.selectDisassemblys;
        // Slots beyond the selection get 0 and become empty: with three parts chosen, slots 0 to 2
        // show them and the others are cleared.
        for (var i = 0; i < disassemblySlots.Count; i++) disassemblySlots[i].Set(i < chosen.Count ? chosen[i] : 0);
        // The forecast sums FabricYield.Base, while the question in Ask sums FabricYield.Whole, so
        // the two amounts can differ.
        txtPredictFabricCount.Text = chosen.Count == 0 ? "--" : Count(Selected.Sum(FabricYield.Base));
        // The note and the button share the bottom of the card, so they are shown in turn.
        note.Shown(chosen.Count == 0);
        btnDisassembly.Shown(chosen.Count > 0);
    }

    private static string Count(int fabric) => "{0}".With(fabric);

    /// <summary>
    /// The lesson picks its own request, and it skips the confirmation unless a precious part is
    /// among the chosen ones.
    /// </summary>
    private void Ask()
    {
        Action takeApart = TutorialManager.isDisassemblyTutorialProgress ? DisassemblyLesson : Disassembly;
        if (TutorialManager.isDisassemblyTutorialProgress && !Selected.Exists(static part => part.dGrade >= PreciousGrade))
        {
            takeApart();
            return;
        }
        // chosen[0] needs at least one part. ShowChosen ensures this by hiding the button while
        // nothing is selected.
        var (chosen, fabric) = (Tailor.selectDisassemblys, Count(Selected.Sum(FabricYield.Whole)));
        var name = LanguageDataTable.GetObjectLanguage(chosen[0].ToString(CultureInfo.InvariantCulture));
        // Several parts are named by the first one and the number of others: with four chosen, the
        // text gets the first name and 3.
        var question = chosen.Count == 1
            ? LanguageDataTable.GetSystemLanguage("SYS_POPUP_TAILOR_DISASSEMBLY_QUETION").With(name, fabric)
            : LanguageDataTable.GetSystemLanguage("SYS_POPUP_TAILOR_DISASSEMBLYS_QUETION").With(name, chosen.Count - 1, fabric);
        Popup.SetPopupBenefit(question, () => Popup.CloseWindow(takeApart), Popup.CloseWindow, false);
    }

    private void Disassembly()
    {
        main.isBusy = true;
        // A copy, because the selection is shared and is cleared in Take, while the receipt must
        // list exactly the parts that were sent.
        List<int> parts = [.. Tailor.selectDisassemblys];
        // A failed request is passed on as null, which Take treats as nothing having happened.
        ANetManager.PartsDisassembly(parts, (code, answer) => Take(parts, code == 0 ? answer?.obtains : null));
    }

    private void DisassemblyLesson()
    {
        main.isBusy = true;
        List<int> parts = [.. Tailor.selectDisassemblys];
        ANetManager.TutorialPartsDisassembly(parts, (code, answer) =>
        {
            // Take runs first in every case, so isBusy is cleared before the menu may be unloaded
            // below.
            Take(parts, code == 0 ? answer?.obtains : null);
            // If the server has the lesson marked as done, it is ended here, or it would start again for ever.
            if (code == ApiError.Refused) NetHelper.TutorialSave(ETutorialNumbering.DisassemblyReward, () => CanvasMain.instance?.UnloadMenu(this.Stay));
            else if (code != 0) CanvasMain.instance?.UnloadMenu(this.Stay);
        });
    }

    /// <summary>
    /// With null for the fabrics, nothing is booked and the selection stays, so the player can try
    /// again.
    /// </summary>
    private void Take(List<int> parts, List<SObtain>? fabrics)
    {
        main.isBusy = false;
        if (fabrics != null)
        {
            // The parts are the paid side of the receipt and the fabrics are the gains.
            var receipt = new Receipt(parts.ConvertAll(static id => new SObtain(EPresentType.PARTS, id)), fabrics);
            Possessions.Instance.Book(receipt);
            Tailor.selectDisassemblys.Clear();
            RewardShow.Show(receipt);
        }
        // The booking above must happen even if the screen is gone, but only a living one can be
        // refilled.
        if (IsAlive) Refill();
    }
}
