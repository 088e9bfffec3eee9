using GameLib.LocalServer;
using Microsoft.Data.Sqlite;

namespace GameLib.Tests;

/// <summary>What a server knows of a player, and how many changes it has seen.</summary>
internal sealed record Books(
    long Number, FNetProtocol.GetPlayerInfo.Ack Owned, FNetProtocol.GetParts.Ack Clothes, List<int> Dances, FNetProtocol.GetStyleShopInfo.Ack Tailor, int Tickets,
    FNetProtocol.GetQuestInfo.Ack Quest, List<SBootyState> Booties, FNetProtocol.GetDailyMissionState.Ack Daily, List<STimeMission> Timed, List<SSeasonPathState> Season, List<SChapters> Chapters)
{
    /// <summary>
    /// Reads what a server knows of a player, all at one moment. What reading alone would change, such as a new day's missions, isn't kept.
    /// Null on a full disk, which leaves no room to read.
    /// </summary>
    public static Books? Of(GameServer server, long player)
    {
        var (world, books) = (server.World, (Books?)null);
        try
        {
            world.Store.Transact<Books>(() =>
            {
                var call = new Call(world, player, "");
                books = new Books(
                    Changes.Of(world.Store, player).Now, Ask(new FNetProtocol.GetPlayerInfo.Req(["balance", "avatar", "vip", "detail"])),
                    Ask(new FNetProtocol.GetParts.Req()), Ask(new FNetProtocol.GetMotion.Req("")).owns,
                    Ask(new FNetProtocol.GetStyleShopInfo.Req()), call.Stock(EPresentType.EVENT_TICKET), Ask(new FNetProtocol.GetQuestInfo.Req()), Ask(new FNetProtocol.BootyState.Req()).bossState,
                    Ask(new FNetProtocol.GetDailyMissionState.Req()), Ask(new FNetProtocol.GetTimeMission.Req()).tmsCurr, Ask(new FNetProtocol.GetSeasonPathState.Req()).seasonPathCurr,
                    Ask(new FNetProtocol.PuzzleChapterInfo.Req(0)).chapters);
                throw new Refusal(0, "nothing is changed");

                TAck Ask<TAck>(FReq<TAck> request) where TAck : FAck => WireJson.Read<TAck>(AllRequests.Table.Find(request.cmd)!.Answer(call, WireJson.Write<object>(request)).Body);
            });
        }
        catch (Exception e) when (e is Refusal or SqliteException)
        {
            // The exception undoes everything that reading has changed.
        }
        return books;
    }
}
