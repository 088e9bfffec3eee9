/*
 * Proves that BalanceAudit notices when game and server disagree, by causing a disagreement on
 * purpose. One test miscounts a value in the game alone and then sends requests, since the audit
 * compares after each answer. The other changes the server alone and waits for the audit's regular
 * look. In both, the differences surface as the exception that disposing the game throws.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

[Collection<RealTime>]
public sealed class BalanceAuditTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Each name must also be a word in the audit's text for that value, because the test looks for
    /// it in the failure message.
    /// </summary>
    public static readonly TheoryData<string> Books = ["den", "quest", "day", "week", "path"];

    [Theory]
    [MemberData(nameof(Books))]
    public void WhatTheGameMiscountsIsNoticed(string book)
    {
        var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(() =>
        {
            var player = PlayerInfo.Instance;
            switch (book)
            {
                case "den": Possessions.Instance.Book(new SObtain(EPresentType.DEN, 1)); break;
                case "quest": player.quest.AddQuestMissionCount(EMissionType.PuzzleChallenge, 1, true); break;
                case "day": player.dailyQuest.AchieveFixMission((EMissionType)player.dailyQuest.dailyMissionList.Find(static mission => mission.attr == 2).dmsType); break;
                case "week": player.timeQuest.timeMission[0].curr++; break;
                case "path": player.seasonPath.AddMissionCount(ESeasonPathType.BattleRoyal, EMissionType.PlayBattleRoyal, 1); break;
            }
        });
        // Nothing is compared while several requests are under way, so this waits for each answer.
        for (var i = 0; i < 10; i++)
        {
            var isAnswered = false;
            game.Do(() => ANetManager.GetQuestInfo((_, _) => isAnswered = true));
            game.Until(() => isAnswered, "a request");
        }
        Assert.Contains(book, Assert.ThrowsAny<Exception>(game.Dispose).Message);
    }

    [Fact]
    public void AChangeThatNobodyTellsIsNoticed()
    {
        var game = new OnlineGame(server.Server.Address).SignIn();
        // The audit counts unreported changes only while the chat is connected and in a channel.
        game.Do(static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General));
        game.Until(static () => CommonModulesInstance.instance.netChatClient.curChannel.Value > 0, "the chat");
        server.As(game.Ask(static () => PlayerInfo.Instance.playerSN), static call => call.Give(EPresentType.DEN, 1));
        // The look that first sees the change doesn't count, so the audit fails at the third one
        // after it.
        game.Until(() => game.HasDiffered, "what the audit says");
        Assert.Contains("Nobody has told", Assert.ThrowsAny<Exception>(game.Dispose).Message);
    }
}
