/*
 * Builds the sign-in requests as functions and sends nothing itself: a request goes out only when
 * its function is invoked, so the caller decides whether they run together or one after another,
 * and does the waiting. All of them go through one ServerPlayer and so share its token and its
 * payload counter, which rises by one with each request.
 */
namespace GameLib.Tests;

/// <summary>Sends all requests that the game makes when a player signs in, and waits for the answers.</summary>
public static class SignInBurst
{
    /// <summary>
    /// The token is read when a function is invoked, not when the array is made, so the player may
    /// still sign up in between. Each task ends once its answer has been read, and fails with an
    /// InvalidOperationException if the server's code isn't 0. The answers' contents are out of the
    /// caller's reach, since the functions are typed as plain tasks.
    /// </summary>
    public static Func<Task>[] Of(ServerPlayer player) =>
    [
        () => player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar", "balance", "tutorial", "detail", "vip", "buffs"])),
        () => player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0)),
        () => player.Ask(new FNetProtocol.GetParts.Req()),
        () => player.Ask(new FNetProtocol.GetMotion.Req("")),
        () => player.Ask(new FNetProtocol.GetStyleShopInfo.Req()),
        () => player.Ask(new FNetProtocol.BootyState.Req()),
        () => player.Ask(new FNetProtocol.GetQuestInfo.Req()),
        () => player.Ask(new FNetProtocol.GetFriendInfo.Req("f", "")),
        () => player.Ask(new FNetProtocol.EventStage.Req()),
        () => player.Ask(new FNetProtocol.GetTimeMission.Req()),
        () => player.Ask(new FNetProtocol.ContestList.Req(0)),
        () => player.Ask(new FNetProtocol.ContestList.Req(-1)),
        () => player.Ask(new FNetProtocol.EventPackSchedule.Req()),
        () => player.Ask(new FNetProtocol.EventPackSetAttainState.Req()),
        () => player.Ask(new FNetProtocol.GetChatServerInfo.Req()),
        () => player.Ask(new FNetProtocol.GetAccountInfo.Req()),
        () => player.Ask(new FNetProtocol.GetDailyMissionState.Req()),
        () => player.Ask(new FNetProtocol.MasterChallengeInfo.Req()),
        () => player.Ask(new FNetProtocol.GetTopRanker.Req()),
        () => player.Ask(new FNetProtocol.CollectionCount.Req()),
        () => player.Ask(new FNetProtocol.CollectionState.Req()),
        () => player.Ask(new FNetProtocol.GetHeartInfo.Req()),
        () => player.Ask(new FNetProtocol.GetSeasonPathState.Req()),
        () => player.Ask(new FNetProtocol.GetAdvState.Req()),
        () => player.Ask(new FNetProtocol.GetInAppProducts.Req()),
        () => player.Ask(new FNetProtocol.Bedges.Req()),
        () => player.Ask(new FNetProtocol.GetPriceInfo.Req()),
        () => player.Ask(new FNetProtocol.RankoinShopList.Req()),
        () => player.Ask(new FNetProtocol.LevelInquiry.Req()),
        () => player.Ask(new FNetProtocol.FashionLevelInquiry.Req()),
    ];
}
