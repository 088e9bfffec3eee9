/*
 * Drives the tailor shop of a running game against the fixture's server and checks after the steps
 * that both hold the same counts. The one test gives the player its stock, then sews, cancels,
 * finishes and tears clothes; the order matters, because later steps use up what earlier ones
 * made. Sew, Press and Answer act on buttons as a player would, and wait for what they need to
 * appear. Settle waits for the traffic to end and closes the windows that it leaves, and Compare
 * reads the game's counts before and after they are fetched from the server.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Blueprints become garments, and garments become fabric. After each step, the game and the server must know the same.</summary>
[Collection<RealTime>]
public sealed class TailorTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// A garment's blueprint has the garment's number plus 50,000,000, so the jacket 20300301 is
    /// sewn from 70300301.
    /// </summary>
    private const int Aura = 31300001, Hair = 20200202, Jacket = 20300301, Skirt = 20400301;

    /// <summary>A quest with missions to earn den and to spend it.</summary>
    private const int SpendingQuest = 8;

    private static SInventory Bag => PlayerInfo.Instance.inventory;

    /// <summary>
    /// Throws if no shop is visible, so it can be used only once the scene is open.
    /// </summary>
    private static TailorShopMain Shop => Find<TailorShopMain>()[0];

    [Fact]
    public void SewingCancellingFinishingAndTearingKeepTheBooks()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        var player = game.Ask(static () => PlayerInfo.Instance.playerSN);
        // The stock is booked on the server's side, so the game knows of it only after the request
        // for its player info below.
        server.Server.World.Store.Transact(() => new Call(server.Server.World, player, "").Give(
            new(EPresentType.BLUE_PRINT, Jacket + 50_000_000), new(EPresentType.BLUE_PRINT, Skirt + 50_000_000), new(EPresentType.BLUE_PRINT, Hair + 50_000_000),
            new(EPresentType.DEN, 50_000), new(EPresentType.RUBY, 5000),
            new(EPresentType.FABRIC_RED, 900), new(EPresentType.FABRIC_BLUE, 900), new(EPresentType.FABRIC_GREEN, 900), new(EPresentType.PARTS_REQUISITION, 9), new(EPresentType.PARTS, Aura),
            // What is only rented can be sewn.
            new(EPresentType.PARTS_7DAY, Jacket)));
        server.As(player, static call => call.BeginQuest(SpendingQuest));
        // The price renewal is handed over as a callback. Settle covers it too, since it waits a
        // second time for whatever the first answer sets off.
        game.Do(static () => PlayerInfo.Instance.SetRequestPlayerInfo(static () => GamePriceInfo.Renew("new")));
        Settle(game);
        game.Do(static () =>
        {
            GameScenes.Define(World.Current.Scenes);
            World.Current.Scenes.Open("TailorShop");
        });

        Sew(game, Jacket);
        Press(game, "tailor_cancel");
        Answer(game);
        Compare(game, "a cancelled making");
        // Zero means that the room is empty again, which the next Sew needs, since it uses the
        // same room.
        Assert.Equal(0, game.Ask(static () => Bag.GetSlotBpAssembly(1).bpId));

        // The ticket that everybody begins with pays for the first, and rubies for the second.
        foreach (var garment in (int[])[Jacket, Hair])
        {
            Sew(game, garment);
            // Sew has already waited for the rooms to show, so the shop must be idle by now.
            Assert.False(game.Ask(static () => Shop.isBusy));
            // The price falls every five minutes. The game's clock may be a second ahead, so that shouldn't be now.
            server.Clock.Turn(TimeSpan.FromSeconds(100));
            Compare(game, "a making");
            Press(game, "tailor_instant");
            game.Until(static () => Find<TailorShopInstantFinishPop>().Count == 1, "the offer");
            // Found by its type, as Press finds a button only by a text of the language table.
            game.Do(static () => Find<TailorShopInstantFinishPop>()[0].Object.GetBelow<PriceButton>()!.Button.Click());
            Settle(game);
            Compare(game, "a garment finished at once");
            // The jacket has been there on loan since the beginning, so only ownership for good
            // proves that it was sewn.
            Assert.True(game.Ask(() => Bag.IsOwnForGood(garment)));
        }

        // The garment is finished while the player is asked whether to cancel it.
        Sew(game, Skirt);
        Press(game, "tailor_cancel");
        // The clock that turns is the server's. The balance request then lets the game hear from
        // the server before the question is answered.
        server.Clock.Turn(TimeSpan.FromDays(1));
        game.Do(static () => ANetManager.GetPlayerBalance(static () => { }));
        Settle(game);
        // This yes comes too late to cancel anything: the next step depends on the button to
        // collect the garment, and the skirt is torn further down.
        Answer(game);
        Press(game, "tailor_collect");
        Settle(game);
        Compare(game, "a finished garment");

        game.Do(static () => Shop.Set(true));
        game.Until(static () => Find<TailorShopHome>().Count == 1, "the counter");
        game.Do(static () => Find<Button>().Find(static button => button.Object.Name == "btnDisassembly")!.Click());
        game.Until(static () => Find<TailorShopDisassembly>().Count == 1, "the table");
        // An aura gives no fabric, so it isn't listed.
        Assert.False(game.Ask(static () => Bag.partsSort.Contains(Aura)));
        // Adding the numbers 1 to 11 must leave ten. They only fill the list and are cleared
        // before the real clothes go in.
        game.Do(static () =>
        {
            // The table has room for ten.
            for (var part = 1; part <= 11; part++) TailorShopManager.Instance.AddSelectDisassembly(part);
            Assert.Equal(10, TailorShopManager.Instance.selectDisassemblys.Count);
            TailorShopManager.Instance.selectDisassemblys.Clear();
            TailorShopManager.Instance.AddSelectDisassembly(Jacket);
            TailorShopManager.Instance.AddSelectDisassembly(Skirt);
            // The list was changed through the manager, so the table is told to show it anew.
            Find<TailorShopDisassembly>()[0].Set();
        });
        // From the close view of a garment, the back key leads back to the table.
        Assert.False(game.Ask(static () =>
        {
            var near = Find<TailorShopDisassembly>()[0].Object.GetBelow<DisassemblyPreview>()!;
            near.Set(Jacket);
            EscapeManager.instance.EscapePop();
            return near.Object.IsShown;
        }));
        Press(game, "tailor_tear");
        Answer(game);
        Compare(game, "clothes taken apart");
        // Neither garment may be left, and the jacket's blueprint must no longer count as one
        // whose cloth the player has.
        Assert.Equal((false, false, 0), game.Ask(static () => (Bag.IsOwnParts(Jacket), Bag.IsOwnParts(Skirt), Bag.blueprint.Find(static row => row.bpId == Jacket + 50_000_000).hasCloth)));
    }

    /// <summary>
    /// Starts a garment in the first room and returns once the rooms are on screen. The room must
    /// be free, so each call has to be followed by a cancel, an instant finish or a collect before
    /// the next.
    /// </summary>
    private static void Sew(OnlineGame game, int part)
    {
        game.Do(() =>
        {
            Bag.selectBpAssemblySlot_ = 1;
            Shop.GotoAssembly(part + 50_000_000);
        });
        game.Until(static () => Find<TailorShopAssembly>().Count == 1, "the blueprints");
        // Being visible isn't enough here, since the button can be shown while it can't be
        // pressed.
        game.Until(static () => Find<Button>().Exists(static button => button.Object.Name == "btnAssemblyPossible" && button.IsInteractable), "it can be made");
        game.Do(static () => Find<Button>().Find(static button => button.Object.Name == "btnAssemblyPossible")!.Click());
        Answer(game);
        // Both the game's state and the screen are awaited, so that the next Press finds the
        // buttons of the rooms.
        game.Until(() => Bag.GetSlotBpAssembly(1).bpId == part + 50_000_000, "it is in the making");
        game.Until(static () => Find<TailorShopSimpleAssemblySlot>().Count == 4, "the rooms");
    }

    /// <summary>
    /// Takes a key of the language table, waits for a visible button with that text and clicks the
    /// first one found. The key also names the wait.
    /// </summary>
    private static void Press(OnlineGame game, string text)
    {
        game.Until(() => Find<Button>().Exists(button => button.Text == LanguageDataTable.GetUILanguage(text)), text);
        game.Do(() => Find<Button>().Find(button => button.Text == LanguageDataTable.GetUILanguage(text))!.Click());
    }

    /// <summary>Says yes to a question, and waits until everything that follows is done.</summary>
    private static void Answer(OnlineGame game)
    {
        game.Until(static () => CommonUIInstance.instance.popup.IsOpen, "a question");
        game.Do(static () => CommonUIInstance.instance.popup.SetChoiseValue(1));
        // The answer either closes the question or puts a notice with a single button in its
        // place, which Settle then clicks away.
        game.Until(static () => !CommonUIInstance.instance.popup.IsOpen || CommonUIInstance.instance.popup.btnSingleOk.Object.IsVisible, "an answer");
        // The answer may set off a request a moment later. Without the pause, Settle could find
        // nothing waiting and return too early.
        Thread.Sleep(100);
        Settle(game);
    }

    /// <summary>
    /// Closing the windows can itself start requests, so the wait comes both before and after it.
    /// </summary>
    private static void Settle(OnlineGame game)
    {
        game.Until(static () => !ANetManager.Instance.isWaiting, "the answer");
        game.Do(static () =>
        {
            if (CommonUIInstance.instance.popup.btnSingleOk.Object.IsVisible) CommonUIInstance.instance.popup.btnSingleOk.Click();
            CommonUIInstance.instance.obtainWindow.OnExit();
        });
        game.Until(static () => !ANetManager.Instance.isWaiting, "what follows");
    }

    /// <summary>
    /// Fetches the shop's counts from the server over the game's own and expects no change. If the
    /// game had booked a step wrongly, the two readings would differ.
    /// </summary>
    private static void Compare(OnlineGame game, string after)
    {
        Settle(game);
        var counted = game.Ask(Materials);
        var isKnown = false;
        game.Do(() => PlayerInfo.Instance.SetTailorShopInfo(() => isKnown = true));
        game.Until(() => isKnown, "the server's count");
        // The step's name is on both sides, so a failure tells after which step the counts parted.
        Assert.Equal((after, game.Ask(Materials)), (after, counted));
    }

    private static string Materials() => $"{Bag.GetFabricCount()} {Bag.partsRequisition} {Bag.instantComplete}";

    /// <summary>
    /// Leaves out whatever is hidden. The waits for a count and the uses of the first match rest on
    /// that.
    /// </summary>
    private static List<T> Find<T>() where T : Component => World.Current.Scenes.Active.Roots.AllBelow<T>().FindAll(static part => part.Object.IsVisible);
}
