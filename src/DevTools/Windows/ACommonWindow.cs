/*
 * Builds a grid of buttons that open, fill or close the game's shared windows with fixed samples.
 * Build lists the public methods, and a tap on a button runs its method directly. They keep no
 * state here: each acts on the windows of the one CommonUIInstance, so the samples share those
 * windows with the rest of the game.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>Opens each of the shared windows with sample content.</summary>
public sealed class ACommonWindow : UiPart
{
    /// <summary>The source of rewards for those who signed up before the game was out.</summary>
    private const int AdvanceBooking = 713;

    private static readonly SObtain[] few = [new(1, 310), new(1, 320), new(1, 330), new(1, 340), new(1, 350), new(2, 500), new(2, 510)];

    private static readonly SObtain[] many =
    [
        new(1, 3000, 0), new(2, 5000, 0), new(3, 7000, 0),
        new(10, 20100022, 0), new(10, 20100024, 0), new(11, 70100024, 0),
        new(16, 34000001, 0), new(16, 34000002, 0), new(16, 34100001, 0),
    ];

    /// <summary>
    /// Looked up at each use instead of being stored, so a tap reaches whichever instance is
    /// current then.
    /// </summary>
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>
    /// The callback sets the second text on the same popup object that showed the first.
    /// </summary>
    public void SingleButton() => Ui.popup.SetPopup(
        LanguageDataTable.GetSystemLanguage("SYS_POPUP_NICE_TO_MEET_YOU"), static () => Ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_HELLO")));

    public void DoubleButton() => Ui.popup.SetPopup("Yes or NO", Ui.popup.CloseWindow, Ui.popup.CloseWindow);

    /// <summary>Does nothing, as there is nothing to buy in a sample.</summary>
    public void BuyPopup() { }

    public void NoticeZeroSecondes() => Notice(ENoticeType.Confirm);

    public void NoticeTenSecondes() => Notice(ENoticeType.Hint);

    public void ObtainCountOne() => ObtainPoints(AdvanceBooking);

    public void ObtainOverlap() => ObtainPoints(0);

    /// <summary>
    /// Shows all seven rewards of the list; the spread passes on a copy, so the shared array stays
    /// out of the window's hands.
    /// </summary>
    public void ObtainCountFive() => Ui.obtainWindow.Show([.. few]);

    public void ObtainCountTen() => Ui.obtainWindow.Show([.. many], static () => { });

    public void HeartWindowEnable() => Ui.heartBuyWindow.Show();

    public void DenWindowEnable() => Ui.denBuyWindow.Show();

    public void TopAllEnable() => Ui.topMenu.Show(EMonetaryViewType.Heart, _den_token: true, _help: false, _option: true, _is_inventory: false, EHelpTabType.ItemShop);

    public void TopAllDisable() => Ui.topMenu.Disable();

    protected override void Build()
    {
        var grid = this.AddGrid(300, 60, 12).Fill(new Margins(30, 110, 30, 20));
        // The cast turns the method names into delegates, whose Method.Name serves as both label
        // and object name. Renaming a method therefore renames its button, and a new sample gets a
        // button only once it is listed here.
        foreach (var open in (Action[])
        [
            SingleButton, DoubleButton, BuyPopup, NoticeZeroSecondes, NoticeTenSecondes, ObtainCountOne, ObtainOverlap, ObtainCountFive, ObtainCountTen,
            HeartWindowEnable, DenWindowEnable, TopAllEnable, TopAllDisable,
        ])
        {
            grid.AddSecondary(open.Method.Name).Named(open.Method.Name).OnTap(open);
        }
    }

    private static void Notice(ENoticeType type) => Ui.noticeWindow.Set(type, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_TEST"));

    /// <summary>
    /// Both callers show the same 10000 points and differ only in the source: 713 from
    /// ObtainCountOne, 0 from ObtainOverlap. The refresh follows Show, so it acts on the reward
    /// just set.
    /// </summary>
    private static void ObtainPoints(int source)
    {
        Ui.obtainWindow.Show([new SObtain(EPresentType.FASHION_POINT, 10000, source)]);
        Ui.obtainWindow.RefreshOverDrow(true);
    }
}
