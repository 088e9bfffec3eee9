/*
 * Fills the price list, then opens and closes the shared windows one by one, and ends with the
 * window for those who quit. Prices and the player come first, so that they are there when the
 * shop windows open. The steps work on the same CommonUIInstance, so each window is left before
 * the next one is opened.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The windows that every screen can open: the settings, and what sells more of something.</summary>
public sealed class SharedWindowsScene : TestScene
{
    public override void Build()
    {
        Price(EPresentType.HEART, 5, EPresentType.DEN, 1500);
        foreach (var (den, rubies) in (ReadOnlySpan<(int, int)>)[(3300, 30), (16000, 140), (36000, 300), (82600, 650), (240000, 1800), (496000, 3500)])
            Price(EPresentType.DEN, den, EPresentType.RUBY, rubies);
        Price(EPresentType.EVENT_TICKET, 1, EPresentType.DEN, 900);
        Price(EPresentType.EVENT_TICKET, 3, EPresentType.DEN, 2500);
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별빛댄서" });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        // Shows the settings for desktop messages on every machine, even where the system has no service for them.
        CommonModulesInstance.instance.notificationCore.IsPossible = true;
        var ui = CommonUIInstance.instance;
        ui.topMenu.Show(EMonetaryViewType.EventTicket, _den_token: true, _help: true, _option: true, _is_inventory: true, EHelpTabType.ItemShop);
        Step("the settings", () => ui.option.Show());
        Step("close", () => ui.option.OnExit(), () => !ui.option.Object.IsShown);
        Step("hearts", () => ui.heartBuyWindow.Show());
        Step("close", () => ui.heartBuyWindow.OnExit(), () => !ui.heartBuyWindow.Object.IsShown);
        Step("den", () => ui.denBuyWindow.Show());
        // Asking for a pack must bring up the popup; the next step closes it again, and then the
        // shop itself is left.
        Step("a pack", () => ui.denBuyWindow.DenBuy(3), () => ui.popup.Object.IsShown);
        Step("not now", () => ui.popup.CloseWindow());
        Step("close", () => ui.denBuyWindow.OnExit());
        Step("tickets", () => ui.eventTicketBuy.OnEnter());
        Step("close", () => ui.eventTicketBuy.OnExit());
        // The first two entries, 100 and 50, add up to the 150 den that the next step waits for.
        Step("a heap of rewards", () => Possessions.Receive([new(1, 100, 0), new(1, 50, 0), new(2, 5, 0), new(3, 2, 0), new(5, 1, 0), new(20, 1, 0)]));
        Step("is handed over", () => ui.obtainWindow.OnExit(), static () => PlayerInfo.Instance.monetary.den >= 150);
        Step("who quits", () =>
        {
            ui.topMenu.Disable();
            EscapeManager.instance.Escape();
            // The reward is set after Escape(), and the last step waits until the window reports
            // it as shown.
            EscapeManager.instance.SetReward(7, AttendanceDataTable.GetAttendanceReward(7));
        });
        Step("sees what waits", static () => { }, static () => EscapeManager.instance.Window.IsRewardShown);
    }

    /// <summary>
    /// Reads as goods, then cost: HEART, 5, DEN, 1500 sells five hearts for 1500 den. The enums go
    /// into SPriceInfo as plain numbers.
    /// </summary>
    private static void Price(EPresentType kind, int quantity, EPresentType currency, int price) => GamePriceInfo.SetPriceInfo(
        new SPriceInfo((int)kind, quantity, (int)currency, price));
}
