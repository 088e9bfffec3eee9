/*
 * Shows what the player's fashion level brings at the tailor's, and leads to sewing, to taking
 * clothes apart and to two shops. Build creates the labels empty, and RefreshFasionInfo fills them
 * from the current fashion points, both when TailorShopMain shows the page and after each change
 * of the possessions. Whoever creates the page supplies the actions of the two large buttons.
 * Watch polls the inventory for a finished garment and switches the dot on the sewing button.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using R3;

namespace GameLib.Shops;

/// <summary>The tailor's start page: the benefits of the player's fashion level, and the buttons to each service.</summary>
public sealed class TailorShopHome : UiPart
{
    private FashionMark_UI fashionMark = null!;
    private Label txtFasionLv = null!, txtTailorLv = null!, txtMinTime = null!, txtAddFabric = null!;
    private Gauge imgFpProgress = null!;
    private UiBox assemblyNotice = null!;

    public required Action OnAssembly { get; init; }

    public required Action OnDisassembly { get; init; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>
    /// The level is worked out from the points here, so the mark, the level, the progress bar and
    /// the number of rooms agree with each other.
    /// </summary>
    public void RefreshFasionInfo()
    {
        var points = PlayerInfo.Instance.avatar.GetFashionPoint();
        var level = LevelDataTable.GetFashionLevelFromFp(points);
        fashionMark.Set(points);
        txtFasionLv.Text = "LV.{0}".With(level);
        imgFpProgress.Show(LevelDataTable.GetFpProgress(points));
        txtTailorLv.Text = "{0}".With(LevelDataTable.GetFpInfo(level).tailorLv);
        // The signs belong to the text, so the values are plain percentages: 10 is shown as -10%
        // for the time and, in the next line, as +10% for the fabric.
        txtMinTime.Text = "-{0}%".With(SewingTime.Saved);
        txtAddFabric.Text = "+{0}%".With(FabricYield.More);
    }

    protected override void Build()
    {
        var card = this.AddImage("panel_card").Along(Edge.Top, 196).SlidesIn(0, -260);
        fashionMark = card.AddPart(new FashionMark_UI()).At(Anchor.Left, 26, 6).Size(130, 130);
        txtFasionLv = card.AddLabel("", Styles.Title, Anchor.Left).At(Anchor.TopLeft, 178, -26).Size(200, 46);
        imgFpProgress = card.AddGauge().At(Anchor.TopLeft, 178, -80).Size(290, 32);
        card.AddSecondary("tailor_levels").At(Anchor.BottomLeft, 178, 18).Size(200, 52).OnTap(static () => Ui.fashionRankInfo.Set());
        var benefits = card.AddColumn(8).At(Anchor.Right, -26, 0).Size(318, 162);
        txtTailorLv = AddBenefit("tailor_rooms", "hanger");
        txtMinTime = AddBenefit("tailor_time", "clock");
        txtAddFabric = AddBenefit("tailor_fabric", "scissors");

        var making = AddWay("TailorMaking", "btnAssembly", "tailor_make", "tailor_make_note", "needle", 0, OnAssembly);
        // Hidden until Watch finds a finished garment.
        assemblyNotice = making.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 4).Size(40, 40).Hidden().Box;
        AddWay("TailorDismantle", "btnDisassembly", "tailor_tear", "tailor_tear_note", "scissors", 1, OnDisassembly);
        var more = this.AddRow(16, Anchor.Center).Along(Edge.Bottom, 62).SlidesIn(0, -120);
        more.AddSecondary("tailor_go_packs").WithIcon(World.Single<Skin>().Picture("icon_pack")).Named("btnGotoSupportPack").Size(330, 62)
            .OnTap(static () => CanvasMain.instance?.GoToPlace(EMAIN_UI_TYPE.SUPPORT_PACK));
        more.AddSecondary("tailor_go_shop").WithIcon(World.Single<Skin>().Picture("icon_cart")).Named("btnGotoItemshop").Size(330, 62)
            .OnTap(static () => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.SHOPPING_MALL));

        // The caption is set once, while the value's label is returned empty for RefreshFasionInfo
        // to fill.
        Label AddBenefit(string name, string sign)
        {
            var row = benefits.AddWell().Untouchable().Size(318, 48);
            row.AddImage("icon_" + sign).Untouchable().At(Anchor.Left, 12, 0).Size(32, 32);
            row.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).Fill(new Margins(54, 2, 86, 4)).Say(name).MinSize = 13;
            return row.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).At(Anchor.Right, -14, 0).Size(80, 40);
        }
    }

    /// <summary>
    /// There is no check for visibility, so the figures are also kept up to date while another view
    /// of the shop is open.
    /// </summary>
    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ => RefreshFasionInfo()).AddTo(this);

    protected override void OnShow() => Start(Watch());

    /// <summary>Shows a notice when a garment is finished while the player is here.</summary>
    private IEnumerator<Wait> Watch()
    {
        // The loop has no end of its own and looks once a second, so the dot can be late by up to
        // a second. It also disappears again here once no finished garment is left.
        while (true)
        {
            assemblyNotice.Shown(PlayerInfo.Instance.inventory.isAssemblyComplete);
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>
    /// Builds one of the two large cards and returns its button, so that the caller can put more on
    /// it, as Build does with the dot.
    /// </summary>
    private Button AddWay(string place, string name, string title, string note, string sign, int column, Action action)
    {
        // Column 0 takes the left half with a right margin of 9, column 1 the right half with a
        // left margin of 9, which leaves a gap of 18 between them. The same 18 separate the cards
        // from the benefits above (196 + 18 = 214) and from the row of buttons below (62 + 18 =
        // 80).
        var way = this.AddBox(place).Fill(new Rect(column * 0.5f, 0, 0.5f, 1), new Margins(column * 9, 214, 9 - column * 9, 80)).SlidesIn(0, -420, 0.05f + column * 0.05f)
            .AddButton("panel_card").Named(name).Fill().OnTap(action);
        way.AddImage("glow").Untouchable().At(0, 36).Size(330, 250).Tint(Colour.Parse(column == 0 ? "#FF5FA280" : "#4FD8FF80"));
        way.AddImage("icon_" + sign).Untouchable().At(0, 40).Size(130, 130);
        way.AddLabel("", Styles.Title).At(Anchor.Bottom, 0, 62).Size(360, 50).Say(title);
        way.AddLabel("", Styles.Small with { Size = 20 }).At(Anchor.Bottom, 0, 22).Size(370, 40).Say(note).MinSize = 13;
        return way;
    }
}
