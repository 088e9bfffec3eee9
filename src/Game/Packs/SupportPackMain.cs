/*
 * Runs the screen on which packs are sold: a column with two tabs, the list of packs and the
 * mileage, and a panel with the selected pack on a stage. Build makes the parts; OnStart hooks the
 * callbacks, sends a request and fills the list when it is answered. From then on a tap on a tab
 * refills the list, which selects a pack through SelectLeftTab, and that ends in Refresh, which
 * redraws tabs, list, buttons and panel. The selected pack is kept in the shared SSupportPack, so
 * the redrawing methods read it from there. OnDestroy has to release the callbacks and the stage,
 * which live outside the screen.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Packs.SSupportPack;

namespace GameLib.Packs;

/// <summary>
/// The packs on sale. One of them stands on the stage, and beside it the player's avatar, in the clothes that an event
/// pack holds. How packs are opened is in SupportPackMain.Opening.
/// </summary>
public sealed partial class SupportPackMain : MenuScreen
{
    /// <summary>
    /// The right panel starts at PanelLeft, so a wider list needs a larger PanelLeft too. BarHeight
    /// is the strip at the panel's foot for the opening buttons; the picture and the sets button
    /// are placed above it.
    /// </summary>
    private const float ListWidth = 270, PanelLeft = 312, BarHeight = 116;

    private readonly SupportPackMonetary packMonetary = new();
    private TabBar topTabs = null!;
    private ListView<ItemSupportPackTab> scroll = null!;
    private Image imgEventPack = null!, eventPackSetRewardPossible = null!, imgMileageGauge = null!;
    private Label title = null!, explain = null!, txtEventEndTime = null!, txtMileageGauge = null!;
    private UiBox eventPackTimePanel = null!;
    private Button btnPartDetailView = null!, btnPartsVoucherExchange = null!;
    /// <summary>
    /// Stands in a scene object of its own and is shared with packMovement, which changes its pack,
    /// ground, light and clothes for the film. RefreshPanel sets them again afterwards.
    /// </summary>
    private PackStage stage = null!;
    /// <summary>
    /// The event pack whose clothes the avatar wears, 0 for the player's own clothes, or -1 if
    /// unknown. Show sets -1 before the film, which dresses the avatar anew; otherwise DressFor
    /// would take the old clothes to be still on.
    /// </summary>
    private int dressedFor = -1;

    public SupportPackMovement packMovement { get; private set; } = null!;

    public SupportPackIndividual packIndividual { get; private set; } = null!;

    public SupportPackPartsDetailView packPartsDetailView { get; private set; } = null!;

    public SupportPackExplainPopup explainPopup { get; private set; } = null!;

    /// <summary>
    /// Set by RefreshTopTab alone. Renew refills the list from it, so the player stays on the same
    /// tab.
    /// </summary>
    public EPackAlignmentType selectTopTab { get; private set; }

    /// <summary>The kind of the selected pack.</summary>
    public static EPresentType SelectedPack => (EPresentType)Packs.selectPackId;

    private static SSupportPack Packs => ContentInfo.Instance.supportPack;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>
    /// Each id other than these two counts as an event pack, so a new ordinary kind has to be added
    /// here.
    /// </summary>
    private static bool IsEventPack(EPresentType pack) => pack is not (EPresentType.SUPPORT_PACK or EPresentType.STYLE_PACK);

    /// <summary>Updates and shows the screen again after packs were opened.</summary>
    public void RefreshAll()
    {
        // Answers to requests can arrive when the screen is already gone.
        if (!IsAlive) return;
        // Undoes what an opening leaves behind: contents hidden under the cards, buttons switched
        // off, music paused and the screen faded to white.
        Content.Shown(true);
        OpenButtonInteractable(true);
        Refresh();
        SoundManager.PauseBGM(false);
        Ui.topMenu.Refresh();
        Ui.SetFadeInOut(false);
    }

    /// <summary>
    /// Redraws everything for the current tab and pack but doesn't build the list anew;
    /// RefillLeftTabScroll does that. Packs.refresh calls it too.
    /// </summary>
    public void Refresh()
    {
        RefreshTopTab(selectTopTab);
        RefreshLeftTabScroll();
        RefreshBuy(SelectedPack);
        RefreshPanel(SelectedPack);
    }

    /// <param name="_pack_id">The server's code.</param>
    public void SelectLeftTab(int _pack_id)
    {
        // The selection has to change before Refresh, which reads it back through SelectedPack.
        // The mark that this pack was seen is also stored first, since Refresh asks again which
        // tabs have news.
        Packs.selectPackId = _pack_id;
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.PackNewTack, _pack_id), 1);
        Refresh();
    }

    protected override void Build()
    {
        this.AddFill(Styles.Ground).Fill();
        this.AddImage("glow").Untouchable().At(160, -60).Size(1500, 900).Tint(Colour.Parse("#6A2CC880"));
        AddHeader("menu_support_pack");
        Object.Find("Back")!.Name = "btnSupportPackExit";
        // The stage comes before BuildPanel, which needs its camera, and before packMovement,
        // which also needs packIndividual.
        stage = new SceneObject("PackStage").Add<PackStage>();
        BuildList();
        BuildPanel();
        packPartsDetailView = this.AddPart(new SupportPackPartsDetailView()).Fill().Hidden();
        explainPopup = this.AddPart(new SupportPackExplainPopup()).Fill().Hidden();
        packIndividual = this.AddPart(new SupportPackIndividual { main = this }).Fill().Named("IndividualOpen").Hidden();
        packMovement = this.AddPart(new SupportPackMovement { Stage = stage, individual = packIndividual }).Fill().Hidden();
    }

    protected override void OnStart()
    {
        ListenToAdverts();
        // Lets other code select a pack or redraw the screen through Packs. Both hold on to this
        // screen until OnDestroy clears them.
        Packs.selectLeftTab = SelectLeftTab;
        Packs.refresh = Refresh;
        Packs.isNewItem = false;
        Packs.RequestEventPackSetAttainState(() =>
        {
            if (!IsAlive) return;
            // This comes before the list is filled, since a tutorial about packs makes them free and has the support pack selected first.
            TutorialManager.comes(ETutorialMoment.Packs);
            // Selecting a pack redraws the tabs with the old selectTopTab, so RefreshTopTab
            // follows to set the right one. It also covers an empty list, for which nothing is
            // selected.
            RefillLeftTabScroll(EPackAlignmentType.Recommend);
            RefreshTopTab(EPackAlignmentType.Recommend);
            Ready();
        });
    }

    /// <summary>Removes the stage and all callbacks, also when the player goes on to another place.</summary>
    protected override void OnDestroy()
    {
        // The advert timers hold callbacks into this screen and would go on writing to its labels.
        ForgetAdverts();
        (Packs.selectLeftTab, Packs.refresh) = (null, null);
        // SupportPackMovement.Play switches this on and its End leaves it on, so it is switched
        // off here, however the player leaves.
        UIGameRoomInvitation.isInvitationAutoReject = false;
        // The stage isn't a child of this screen and wouldn't go with it.
        if (stage.IsAlive) stage.Object.Destroy();
    }

    private void BuildList()
    {
        var column = Content.AddBox("Packs").Along(Edge.Left, ListWidth, new Margins(22, 6, 0, 22)).SlidesIn(-320, 0);
        // The index of a tab is cast to EPackAlignmentType and back, so the tabs have to be added
        // in the order of its values.
        topTabs = column.AddTabs(tab =>
        {
            // The tab is set before the refill, whose Refresh would otherwise switch back to the
            // former tab.
            RefreshTopTab((EPackAlignmentType)tab);
            RefillLeftTabScroll((EPackAlignmentType)tab);
        }).Tab("pack_recommend").Tab("pack_special").Along(Edge.Top, 60);
        column.AddWell().Fill(new Margins(0, 56, 0, 132));
        scroll = column.AddList(
            112, static parent => parent.AddPart(new ItemSupportPackTab()), static (cell, index) => cell.ScrollCellIndex(index),
            spacing: 10, padding: Margins.Of(10, 12)).Fill(new Margins(4, 62, 4, 138)).Named("LeftTabScroll");

        var mileage = column.AddImage("panel_card").Along(Edge.Bottom, 122);
        mileage.AddLabel("", Styles.Small with { Colour = Colour.White }, Anchor.Left).At(Anchor.TopLeft, 20, -12).Size(150, 32).Say("pack_mileage").MinSize = 13;
        mileage.AddIconButton("help").At(Anchor.TopRight, -10, -8).Size(42, 42).OnTap(() => explainPopup.Set());
        var track = mileage.AddImage("gauge_track").Untouchable().Along(Edge.Bottom, 30, new Margins(16, 0, 16, 22));
        imgMileageGauge = track.AddImage("gauge_pink").Untouchable().Fill();
        txtMileageGauge = track.AddLabel("", Styles.Heading with { Size = 20, Outline = 2 }).Fill();
        btnPartsVoucherExchange = mileage.AddPrimary("pack_exchange").At(Anchor.Bottom, 0, 8).Size(230, 58).Hidden();
        btnPartsVoucherExchange.OnTap(ExchangeMileage);
    }

    private void BuildPanel()
    {
        var panel = Content.AddBox("RightPanel").Fill(new Margins(PanelLeft, 6, 22, 22)).SlidesIn(900, 0);
        panel.AddImage("panel_window").Fill();
        // The picture fades out at the rim of the panel.
        var picture = panel.AddPart(new ClipBox { Shape = World.Single<Skin>().Picture("shape_soft") }, "Picture").Fill(new Margins(-6, -16, -6, BarHeight - 16));
        imgEventPack = picture.AddImage(null, "imgEventPack").Untouchable().Fill(new Margins(-80, -90, -80, -50));
        imgEventPack.Covers = true;
        // The words stay readable over neon and lamps.
        picture.AddImage("shade").Untouchable().At(Anchor.TopLeft, -190, 140).Size(760, 480).Tint(Colour.Parse("#120832E6"));
        // Lays the stage's camera view, with pack and avatar, over the event picture and its
        // shade.
        picture.AddPart(new CameraView(stage.Eye)).Fill();
        title = panel.AddLabel("", Styles.Title with { Size = 44 }, Anchor.Left).At(Anchor.TopLeft, 34, -20).Size(560, 60);
        title.MinSize = 24;
        explain = panel.AddLabel("", (Styles.Body with { Size = 22 }).OnPlace(), Anchor.TopLeft).At(Anchor.TopLeft, 36, -82).Size(270, 110);
        explain.MinSize = 14;
        eventPackTimePanel = panel.AddImage("panel_notice").Untouchable().At(Anchor.TopRight, -26, -24).Size(300, 48).Box;
        txtEventEndTime = eventPackTimePanel.AddLabel("", Styles.Small with { Colour = Colour.White }).Fill(new Margins(20, 2, 20, 4));
        txtEventEndTime.MinSize = 12;
        btnPartDetailView = panel.AddPrimary("pack_sets").Named("btnPartDetailView").At(Anchor.BottomLeft, 30, BarHeight + 16).Size(190, 70).OnTap(() => packPartsDetailView.Set());
        eventPackSetRewardPossible = btnPartDetailView.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 6, 8).Size(28, 28);
        panel.AddSecondary("pack_odds").Named("btnProbabilityView").At(Anchor.BottomLeft, 24, 22).Size(130, 72).OnTap(ShowOdds);
        BuildOpening(panel);
    }

    private void RefreshTopTab(EPackAlignmentType tab)
    {
        selectTopTab = tab;
        topTabs.Selected = (int)tab;
        topTabs.SetNews((int)EPackAlignmentType.Recommend, Packs.TryRecommendNewTack());
        // Special also shows news while a reward for a completed set waits, even if no pack is
        // new.
        topTabs.SetNews((int)EPackAlignmentType.Special, Packs.TrySpecialNewTack() || Packs.IsEventPackSetReward);
    }

    private void RefillLeftTabScroll(EPackAlignmentType tab)
    {
        Packs.RealignmentFromTabType(tab);
        // Selects the first pack of the tab, or the support pack during the lesson. If the tab is
        // empty the former pack stays selected, and only the list and the mileage are redrawn.
        if (Packs.alignmentPackList is [var first, ..]) SelectLeftTab(IsLesson ? (int)EPresentType.SUPPORT_PACK : first.id);
        else RefreshLeftTabScroll();
        if (scroll.Count > 0) scroll.ScrollTo(0, 0);
    }

    private void RefreshLeftTabScroll()
    {
        scroll.Count = Packs.alignmentPackList.Count;
        RefreshMileageGauge();
    }

    private void RefreshPanel(EPresentType pack)
    {
        var (isEvent, id) = (IsEventPack(pack), Packs.selectPackId);
        // The key also finds the description: an event pack with the id 7, say, takes
        // "pack_event_7" and "pack_event_7_text".
        var key = pack switch { EPresentType.SUPPORT_PACK => "pack_support", EPresentType.STYLE_PACK => "pack_style", _ => $"pack_event_{id}" };
        title.Text = LanguageDataTable.GetUILanguage(key);
        explain.Text = LanguageDataTable.GetUILanguage(key + "_text");
        imgEventPack.Shown(isEvent);
        if (isEvent) imgEventPack.Picture = ResourcesLoader.GetEventPackBgImg(id);
        // 0 means that the sale has no end, as in OpenPack. The date is still worked out below,
        // but its panel is hidden.
        var end = isEvent ? Packs.GetEventPackEndTime(id) : 0;
        eventPackTimePanel.Shown(end != 0);
        // The last day of the sale. An end at midnight belongs to the day before.
        var day = World.Current.Clock.LocalTimeOf(end - 1);
        txtEventEndTime.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_YEARS_MONTHS_DAYS_TIME").With(day.Year, day.Month, day.Day);
        btnPartDetailView.Shown(isEvent);
        eventPackSetRewardPossible.Shown(isEvent && Packs.IsSetRewardWaiting(id));
        stage.HasGround = !isEvent;
        stage.Light = PackGrade.LightOf(pack == EPresentType.SUPPORT_PACK ? 0 : PackGrade.Fine);
        stage.ShowPack(pack);
        // SupportPackMovement hides the stage when its film ends.
        stage.Object.IsShown = true;
        stage.Rest();
        DressFor(isEvent ? id : 0);
        RefreshAds(pack);
        packMonetary.Set(pack);
    }

    /// <summary>The player's avatar tries on what an event pack may bring.</summary>
    private void DressFor(int pack)
    {
        // Refresh runs often, so the avatar is dressed only when the pack changes.
        if (dressedFor == pack) return;
        dressedFor = pack;
        var avatar = PlayerInfo.Instance.avatar;
        // Takes the first set for the avatar's gender. Without a pack or a set nothing is added,
        // and the avatar wears its own clothes.
        var worn = pack != 0 && EventPackDataTable.GetSortEventPackSet(pack, avatar.GetGenderString()) is [var set, ..] ? PackSets.WearablesOf(set) : [];
        stage.Dancer.SetAsync<SupportPackController>(WardrobeManager.With(avatar.GetAvatarInfo(), worn), "AVATAR");
    }

    private void RefreshMileageGauge()
    {
        var mileage = PlayerInfo.Instance.monetary.mileage;
        imgMileageGauge.Share = PackMileage.ShareOf(mileage);
        txtMileageGauge.Text = PackMileage.TextOf(mileage);
        btnPartsVoucherExchange.Shown(mileage >= GameConfiguration.PACK_MILEAGE_MAX);
    }

    private void ExchangeMileage()
    {
        // Hidden at once so that a second tap can't send another request. RefreshMileageGauge
        // shows it again if the mileage still suffices.
        btnPartsVoucherExchange.Hidden();
        RequestExchangePartsVoucher(isExchanged =>
        {
            // Comes before the check of IsAlive, so that an exchange counts even if the player has
            // left meanwhile.
            if (isExchanged) PackMileage.Exchanged();
            if (!IsAlive) return;
            RefreshMileageGauge();
            if (!isExchanged) Leave();
        });
    }
}
