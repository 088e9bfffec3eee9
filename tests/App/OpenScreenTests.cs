/*
 * Checks that a menu screen left open while gifts arrive or days pass shows the same as one opened
 * afterwards. The theory runs once for each key of views, on an account of its own. After each
 * change Compare reads the visible parts of the scenes, opens the view again through Come and
 * reads them a second time. Receive and Come end in Settle, since a reading is only worth
 * something once nothing moves any more. As Compare leaves the view freshly opened, each change is
 * judged from a fresh start.
 */
using System.Text.RegularExpressions;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>A screen that is open while something arrives or ends shows the same as one that is opened afterwards.</summary>
public sealed partial class OpenScreenTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>
    /// Plan is both given at the sign-up and opened by the "blueprints" view, so the two uses must
    /// keep the same number.
    /// </summary>
    private const int Garment = 20300202, Rented = 20300203, Plan = 70300301;

    /// <summary>The menu's place for each view, and how the player gets from there to the view.</summary>
    private static readonly Dictionary<string, (EMAIN_UI_TYPE Place, Action? Turn)> views = new()
    {
        ["front page"] = (EMAIN_UI_TYPE.MAIN, null),
        ["inbox"] = (EMAIN_UI_TYPE.INBOX, null),
        ["clothes"] = (EMAIN_UI_TYPE.AVATAR_SHOP, null),
        ["black market"] = (EMAIN_UI_TYPE.ITEM_SHOP, static () => Part<ItemShopMain>().Set(EItemShopType.BlackMarket)),
        ["coins"] = (EMAIN_UI_TYPE.ITEM_SHOP, static () => Part<ItemShopMain>().Set(EItemShopType.RankoinShop)),
        ["packages"] = (EMAIN_UI_TYPE.ITEM_SHOP, null),
        ["packs"] = (EMAIN_UI_TYPE.SUPPORT_PACK, null),
        ["tailor"] = (EMAIN_UI_TYPE.TAILOR_SHOP, null),
        ["sewing rooms"] = (EMAIN_UI_TYPE.TAILOR_SHOP, static () => Part<TailorShopMain>().Set(false)),
        ["blueprints"] = (EMAIN_UI_TYPE.TAILOR_SHOP, static () => Part<TailorShopMain>().GotoAssembly(Plan)),
        ["taking apart"] = (EMAIN_UI_TYPE.TAILOR_SHOP, static () => ButtonOf("btnDisassembly")!.Click()),
    };

    public static TheoryData<string> Views => [.. views.Keys];

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static long Me => Player.playerSN;

    [Theory]
    [MemberData(nameof(Views))]
    public void ItSaysTheSameAsOneOpenedAnew(string view)
    {
        // The nick is made of the length, first and last letter of the view, such as 열5ix for
        // "inbox". A new view that shares all three with another one would get the same nick on
        // the shared server.
        SignUp($"열{view.Length}{view[0]}{view[^1]}", static call =>
        {
            ReachTheTailor(call);
            call.Store.Run($"UPDATE player SET tutorial = {Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step)} WHERE sn = {call.Player}");
            // Both currencies start from nothing, so the gifts below can turn buttons from off to
            // on while the screen is open.
            call.Store.Run($"UPDATE stock SET amount = 0 WHERE sn = {call.Player} AND code IN ({(int)EPresentType.DEN}, {(int)EPresentType.RUBY})");
            call.Give(new(EPresentType.BLUE_PRINT, Plan), new(EPresentType.FABRIC_RED, 900), new(EPresentType.FABRIC_BLUE, 900),
                new(EPresentType.FABRIC_GREEN, 900), new(EPresentType.PARTS_REQUISITION, 9));
            // The time lies 7200 past the server's now, and the first turn of the clock by a day
            // goes beyond it.
            Tailor.Add(call, new Tailor.Making(1, 70300062, call.Now + 7200, Lesson: true));
        });
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Settle();
        Come(view);
        Receive(new(EPresentType.DEN, 50_000), new(EPresentType.RUBY, 3000), new(EPresentType.FASHION_POINT, 300), new(EPresentType.PARTS, Garment), new(EPresentType.PARTS_7DAY, Rented));
        Compare(view, 0);
        Receive(new SObtain(EPresentType.VIP_FREE_PATH, Calendar.SecondsOfADay));
        Compare(view, 0);
        foreach (var days in (int[])[1, 7])
        {
            Clock.Turn(TimeSpan.FromDays(days));
            Server.As(Me, static call => call.TryBegin("attendance", call.Today()));
            ANetManager.GetPlayerBalance(static () => { });
            Settle();
            Compare(view, days);
        }
    }

    /// <summary>
    /// Takes the first match in the order of the loaded scenes. First throws if there is none, so
    /// the view's scene must be loaded before a turn uses this.
    /// </summary>
    private static T Part<T>() where T : Component => World.Current.Scenes.Loaded.Select(static scene => scene.GetBelow<T>()).First(static part => part != null)!;

    /// <summary>
    /// Matches 4:59 as well as 12:04:59. Read puts "time" in their place, because a countdown goes
    /// on between two readings.
    /// </summary>
    [GeneratedRegex(@"\d+:\d\d(:\d\d)?")]
    private static partial Regex Time();

    /// <summary>All visible texts, buttons and signs, except for short notices and the random remarks of characters.</summary>
    private static List<string> Read()
    {
        var lines = new List<string>();
        foreach (var root in World.Current.Scenes.Loaded.Append(World.Current.Scenes.Kept).SelectMany(static scene => scene.Roots)) Read(root);
        return lines;

        void Read(SceneObject part)
        {
            // Leaving here skips everything below the part too, so children of a hidden part are
            // not listed.
            if (!part.IsVisible || part.Get<MainMenuPlayerMent>() != null || part.Get<TailorShopNpc>() != null || part.Get<UIMainNotice>() != null) return;
            if (part.Get<Label>() is { Text.Length: > 0 } label) lines.Add(Time().Replace(label.Text, "time"));
            else if (part.Get<Button>() is { } button) lines.Add($"[{part.Name}{(button.IsInteractable ? "" : " off")}]");
            else if (part.Get<Image>() != null && part.Name.Length > 0) lines.Add($"({part.Name})");
            foreach (var child in part.Children) Read(child);
        }
    }

    private void Receive(params List<SObtain> gifts)
    {
        // This books the gifts on the server without the game, so the game's own Possessions must
        // receive the same list below.
        Server.As(Me, call => call.Give([.. gifts]));
        ExcuseBooks();
        Possessions.Receive(gifts);
        Settle();
        // The next answer tells the game that the server has booked the gifts, and what else they have changed.
        ANetManager.GetPlayerBalance(static () => { });
        Settle();
    }

    /// <summary>Checks that the open screen shows the same as when it is opened anew.</summary>
    /// <param name="view">The screen.</param>
    /// <param name="days">How many days have passed.</param>
    private void Compare(string view, int days)
    {
        var open = Read();
        Come(view);
        var anew = Read();
        // The copies are needed because Remove takes one equal line out of its list at each match,
        // so repeated lines are counted. With a, a, b open and a, b, b anew, gone keeps one a and
        // come keeps one b. The order of lines doesn't matter.
        List<string> gone = [.. open], come = [.. anew];
        gone.RemoveAll(anew.Remove);
        come.RemoveAll(open.Remove);
        Assert.True(gone.Count + come.Count == 0, $"after {days} days it says {string.Join(" | ", gone)}\ninstead of {string.Join(" | ", come)}");
    }

    private void Come(string view)
    {
        var (place, turn) = views[view];
        Ui.ForceUIExitAll();
        if (CanvasMain.instance!.loadSceneName.Length > 0) CanvasMain.instance.UnloadMenu();
        Settle();
        // The front page needs no call, as it is what remains once the other menu scene is
        // unloaded.
        if (place != EMAIN_UI_TYPE.MAIN) CanvasMain.instance.SetUIActive(place);
        Settle();
        turn?.Invoke();
        Settle();
    }

    /// <summary>Takes note of everything until nothing changes any more. A new day waits for two seconds in which nothing lies over the screen.</summary>
    private void Settle()
    {
        var calm = 0;
        Until(() =>
        {
            if (Ui.popup.IsOpen && Ui.popup.btnSingleOk.Object.IsVisible) Ui.popup.btnSingleOk.Click();
            if (Ui.obtainWindow.Object.IsShown || Ui.collectionPop.Object.IsVisible || Ui.levelUp.Object.IsShown) TakeNote();
            if (FrontPage.instance is { pamphlets.Object.IsVisible: true }) EscapeManager.instance.EscapePop();
            var isBusy = ANetManager.Instance.isWaiting || Ui.isSceneLoading || Ui.IsFading || Ui.obtainWindow.Object.IsShown || Ui.levelUp.Object.IsShown || Ui.popup.Object.IsShown
                || MainManager.sceneStete.CurrentValue != ESceneStete.Idle || Ui.fashionPoint.Object.IsShown;
            // One busy look starts the count again, so 76 calm looks in a row are needed.
            calm = isBusy ? 0 : calm + 1;
            return calm > 75;
        }, $"calm {Ui.popup.text}");
    }
}
