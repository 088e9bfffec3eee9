/*
 * Plays a new player's first day against a running server, from signing in to an empty inbox. The
 * test drives the game through OnlineGame: Do acts in it, Ask reads from it, and Until waits for
 * what the server or a change of scene brings. Rewards come in two ways, from the attendance board
 * and from mail, and both end in the window that TakeRewards closes. At the end the player's
 * possessions are compared with the server's count.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Gifts of a real server reach the player once, whole.</summary>
[Collection<RealTime>]
public sealed class GiftsRoadTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static string Possessions => $"{Player.monetary.den} den, {Player.monetary.aToken} rubies, {Player.monetary.sp} packs";

    [Fact]
    public void TheFirstDayBringsAStampAndACouponsGifts()
    {
        const int questOfAttendance = 4;
        using var game = new OnlineGame(server.Server.Address).SignIn();
        server.As(game.Ask(static () => Player.playerSN), static call => call.BeginQuest(questOfAttendance));
        // The quest was begun on the server behind the game's back, so the game has to read it
        // before the main menu opens.
        game.Do(static () => Player.SetQuestInfo(null));
        game.Until(static () => Player.quest.questInfo.qId == questOfAttendance, "the quest that asks for attendance");
        var before = game.Ask(static () => Possessions);
        game.Do(static () =>
        {
            GameScenes.Define(World.Current.Scenes);
            // Marks the stories as seen, so that none of them plays over the main menu that the
            // test waits for.
            foreach (var story in DialogDataTable.GetDialogIDs()) World.Current.Single<LocalStore>().Set(SeenStories.KeyOf(story), 1);
            CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        });
        game.Until(static () => FrontPage.instance?.buttons.Object.IsVisible == true && !Ui.isSceneLoading, "the main menu");
        // Looking at the attendance board counts as attendance, too.
        game.Do(static () => CanvasMain.instance!.ShowAttendance());
        TakeRewards(game);
        Assert.Equal(1, game.Ask(static () => Player.quest.questMissionInfos.Find(static mission => QuestMissionDataTable.GetQuestMissionType(mission.msId) == (int)EMissionType.Attendance).curr));

        // The inbox was read a moment ago, so by itself it wouldn't ask for mail again.
        game.Do(static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.INBOX));
        game.Until(static () => Player.mail.mailInfoSort.Count == 1 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle, "the welcome letter");
        game.Do(static () => CanvasMain.instance!.UnloadMenu());
        // The options are opened from the main menu, so the test waits until the inbox has gone
        // and the scene is idle.
        game.Until(static () => FrontPage.instance!.buttons.Object.IsVisible && MainManager.sceneStete.CurrentValue == ESceneStete.Idle, "the main menu again");
        game.Do(static () =>
        {
            Ui.option.Show();
            var coupon = Ui.option.Object.GetBelow<OptionCoupon>()!;
            coupon.Show();
            coupon.Object.GetBelow<TextField>()!.Text = "encore";
            coupon.Redeem();
        });
        game.ReadMessage();
        game.Do(static () => Ui.option.OnExit());
        game.Do(static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.INBOX));
        // Three mails are the welcome letter and two gifts from the coupon. Getting them shows
        // that redeeming made the inbox ask the server again.
        game.Until(static () => Player.mail.mailInfoSort.Count == 3 && MainManager.sceneStete.CurrentValue == ESceneStete.Idle, "the gifts have come, beside the welcome letter");
        game.Do(static () => World.Current.Scenes.Loaded.Select(static scene => scene.Find("Inbox")).First(static found => found != null)!.GetBelow<MainUIInbox>()!.btnAllRecive.Click());
        TakeRewards(game);
        Assert.Empty(game.Ask(static () => Player.mail.mailInfo.ToArray()));

        // Noted before the balance is asked for. If the game had counted a gift twice or left one
        // out, the text would differ once the server's count has arrived.
        var after = game.Ask(static () => Possessions);
        Assert.NotEqual(before, after);
        var isTold = false;
        game.Do(() => ANetManager.GetPlayerBalance(() => isTold = true));
        game.Until(() => isTold, "the server's own count");
        Assert.Equal(after, game.Ask(static () => Possessions));
    }

    /// <summary>
    /// Waits for the window first, because it opens after the server has answered.
    /// </summary>
    private static void TakeRewards(OnlineGame game)
    {
        game.Until(static () => Ui.obtainWindow.Object.IsShown, "rewards are shown");
        game.Do(static () => Ui.obtainWindow.OnExit());
    }
}
