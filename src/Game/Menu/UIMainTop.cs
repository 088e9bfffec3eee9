using System.Numerics;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Menu;

/// <summary>The bar along the top: balances, the time until the next heart, and buttons to get more. Each screen chooses what it shows.</summary>
public sealed class UIMainTop : UiPart, IUpdated
{
    /// <summary>For each currency, the action that opens the place where more can be had. <c>Wiring</c> fills it.</summary>
    public static Dictionary<EPresentType, Action> ways { get; } = [];

    /// <summary>Opens the settings. <c>Wiring</c> sets it.</summary>
    public static Action? openOption { get; set; }

    private readonly Dictionary<EMonetaryViewType, Counter> extras = [];
    private readonly List<(EPresentType Kind, Counter Counter)> counters = [];
    private Counter den = null!, token = null!;
    private Button btnHelp = null!, btnOption = null!, btnInventory = null!;
    private Label txtHeartTime = null!, txtEventTicketTimer = null!, txtExplain = null!;
    private UiBox explainRect = null!;
    private EHelpTabType helpTabType_ = EHelpTabType.ItemShop;
    private int lastSecond = -1;
    private bool hasMore = true;

    /// <summary>Whether buttons to buy more may be shown at all; not in the plaza.</summary>
    public bool isBuyBtns { get; set; } = true;

    public bool ShowsRubies => token.Object.IsVisible;

    private static SMonetary Money => PlayerInfo.Instance.monetary;

    /// <param name="_view_type">The counter beside den and rubies.</param>
    /// <param name="_den_token">Whether den and rubies are shown.</param>
    /// <param name="_help">The button that opens the help at <paramref name="_tab_type"/>.</param>
    /// <param name="_option">The button for the settings.</param>
    /// <param name="_is_inventory">The button for the player's materials.</param>
    /// <param name="_tab_type">A page of the help.</param>
    public void Show(EMonetaryViewType _view_type, bool _den_token, bool _help, bool _option, bool _is_inventory, EHelpTabType _tab_type)
    {
        Object.IsShown = true;
        foreach (var (type, counter) in extras) counter.Shown(type == _view_type);
        den.Shown(_den_token);
        token.Shown(_den_token);
        btnHelp.Shown(_help);
        btnOption.Shown(_option);
        btnInventory.Shown(_is_inventory);
        helpTabType_ = _tab_type;
        Refresh();
    }

    /// <summary>As most screens have it: with den, rubies and the button for help.</summary>
    public void Show(EMonetaryViewType extra, EHelpTabType help) =>
        Show(extra, _den_token: true, _help: true, _option: false, _is_inventory: false, help);

    public void Disable()
    {
        Object.IsShown = false;
        explainRect.Hidden();
        // A window that had hidden the buy buttons may have closed without showing them again.
        BuyButtonsActive(true);
    }

    public void Refresh()
    {
        if (!ANetManager.Instance.isOnline) return;
        var money = Money;
        foreach (var (kind, counter) in counters) counter.Value = money.BalanceOf(kind);
        // The server's maximum may not include a new benefit yet. Until then the benefit is not shown.
        var collection = PlayerInfo.Instance.collection;
        if (collection.GetBenefit(ECollectionBenefitType.AddHeartMax) > money.hMax - SMonetary.HeartsForAll) collection.SetTempBenefit(ECollectionBenefitType.AddHeartMax, 0);
        lastSecond = -1;
    }

    public void BuyButtonsActive(bool _active)
    {
        hasMore = _active && isBuyBtns;
        foreach (var (_, counter) in counters) counter.HasMore = hasMore;
        lastSecond = -1;
    }

    /// <summary>The position of a counter's sign, for effects that start there.</summary>
    public Vector3 PlaceOf(EMonetaryViewType _type) => extras[_type].Object.Find("Icon")!.Position;

    /// <summary>A text below the help button. An empty one hides the box.</summary>
    public void ShowHelpExplain(string _txt)
    {
        if (_txt.Length == 0)
        {
            explainRect.Hidden();
            return;
        }
        txtExplain.Text = _txt;
        explainRect.Shown(true).Width(txtExplain.PreferredWidth + 60);
    }

    /// <summary>Updates the clocks once a second.</summary>
    public void Update()
    {
        // The help text has been read by then, and would lie over a window that the touch opens.
        if (World.Input.PointerPressed) explainRect.Hidden();
        var second = (int)World.Clock.RealTime;
        if (second == lastSecond) return;
        lastSecond = second;
        CountHearts();
        CountTickets();
    }

    protected override void Build()
    {
        var row = this.AddRow(22, Anchor.Right).Along(Edge.Top, 60, new Margins(400, 14, 20, 0));
        Add(EMonetaryViewType.EventTicket, EPresentType.EVENT_TICKET, static () => ways[EPresentType.EVENT_TICKET]());
        Add(EMonetaryViewType.Rankoin, EPresentType.RANKOIN, static () => Explain(EPresentType.RANKOIN));
        Add(EMonetaryViewType.StylePack, EPresentType.STYLE_PACK);
        Add(EMonetaryViewType.SupportPack, EPresentType.SUPPORT_PACK, static () => Explain(EPresentType.SUPPORT_PACK));
        Add(EMonetaryViewType.PartsVoucher, EPresentType.PARTS_EXCHANGE_VOUCHER, static () => Explain(EPresentType.PARTS_EXCHANGE_VOUCHER));
        Add(EMonetaryViewType.Heart, EPresentType.HEART, static () => ways[EPresentType.HEART]());
        extras[EMonetaryViewType.Heart].Format = static count => count < 0 ? "∞" : "{0}".With(count);
        den = row.AddCounter(EPresentType.DEN).Width(178).OnMore(static () => ways[EPresentType.DEN]());
        token = row.AddCounter(EPresentType.RUBY).Width(150);
        counters.AddRange([(EPresentType.DEN, den), (EPresentType.RUBY, token)]);
        btnInventory = AddButton("rucksack", ShowInventory);
        btnOption = AddButton("settings", static () => openOption?.Invoke());
        // The help's window has its cross here, and on some screens there is no button for settings. A further press on the cross must not open them.
        btnHelp = AddButton("help", () => CommonUIInstance.instance.help.Set(helpTabType_));

        txtHeartTime = AddClock(extras[EMonetaryViewType.Heart]);
        txtEventTicketTimer = AddClock(extras[EMonetaryViewType.EventTicket]);
        explainRect = this.AddImage("panel_notice").At(Anchor.TopRight, -20, -84).Size(300, 48).Hidden().Box;
        txtExplain = explainRect.AddLabel("", Styles.Small).Fill(new Margins(20, 2, 20, 4));

        void Add(EMonetaryViewType type, EPresentType kind, Action? more = null)
        {
            var counter = row.AddCounter(kind).Width(158).Hidden();
            if (more != null) counter.OnMore(more);
            extras.Add(type, counter);
            counters.Add((kind, counter));
        }

        Button AddButton(string sign, Action action) => row.AddIconButton(sign).Size(52, 52).OnTap(action);

        static Label AddClock(Counter counter) => counter.AddLabel("", (Styles.Small with { Size = 17 }).OnPlace()).At(Anchor.Bottom, 2, -17).Size(110, 20);
    }

    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ => Refresh()).AddTo(this);

    private static void Explain(EPresentType kind) => CommonUIInstance.instance.itemObtainPath.Set(kind);

    private static void ShowInventory()
    {
        if (CanvasMain.instance is { loadSceneName: "" } menu) menu.SetUIActive(EMAIN_UI_TYPE.INVENTORY);
        else MenuGate.Notice("SYS_NOTICE_USING_ONLY_MAIN_MENU");
    }

    private void CountHearts()
    {
        var left = Possessions.Instance.SecondsToNextHeart;
        extras[EMonetaryViewType.Heart].Value = Money.h;
        txtHeartTime.Text = left == 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_MAX_EN") : "{0:00}:{1:00}".With(left / 60, left % 60);
    }

    private void CountTickets()
    {
        var tickets = extras[EMonetaryViewType.EventTicket];
        tickets.Value = Money.BalanceOf(EPresentType.EVENT_TICKET);
        var isFull = tickets.Value >= SMonetary.TicketsForAll + PlayerInfo.Instance.BenefitEventTicketAddMax();
        tickets.HasMore = hasMore && !isFull;
        txtEventTicketTimer.Text = isFull ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_MAX_EN") : TimeLeft.AsClock(TimeLeft.Until(ANetManager.Instance.dayEnd));
    }
}
