/*
 * Replaces the network with made-up answers. Send cuts the address down to its last two parts,
 * notes them in Asked, lets Answer choose a reply by them and wraps it as JSON. Nothing that the
 * player does is remembered: replies depend only on the question, the three switches, the clock
 * and the tables of parts. Dancers are worked out from their number, so the same number has the
 * same name and clothes in rankings, contests and votes.
 */
namespace GameLib.Gallery;

/// <summary>Answers requests like a server on which fifty dancers compete for everything.</summary>
internal sealed class BusyCity : IApiTransport
{
    private const int Dancers = 50, Page = 30;

    /// <summary>
    /// Names repeat after eight dancers: 1, 9 and 17 share the second one.
    /// </summary>
    private static readonly string[] names = ["보리", "한여름밤의별빛댄서", "Kai", "소나기", "달빛왈츠", "무대위의고양이", "루루", "비트마스터현우"];

    /// <summary>
    /// The empty text stands for an entry without a comment. Dancers 1, 5, 9 and so on get it,
    /// among them the player's own entry, which is number 5.
    /// </summary>
    private static readonly string[] words = ["잘 부탁해요!", "", "오늘을 위해 밤새 골랐어요. 한 표만 꼭 부탁드려요, 정말로요!", "이 모자 어때요?"];

    /// <summary>Whether nobody takes part in anything.</summary>
    public bool IsEmpty { get; set; }

    /// <summary>Whether the next vote is of sixteen, in pairs.</summary>
    public bool IsKnockOut { get; set; }

    /// <summary>Whether the player has entered no contest yet.</summary>
    public bool IsNew { get; set; }

    /// <summary>The last two parts of each request's address.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Missions of the day that are nearly done.</summary>
    public static List<SDailyMission> Missions => [new(1, 50, 84, 100, 0, 0), new(12, 58, 4, 10, 0, 0), new(13, 51, 61, 100, 0, 0)];

    /// <summary>
    /// Read anew at each use, so that periods lie around the present moment whenever the gallery
    /// runs.
    /// </summary>
    private static long Now => ANetManager.Instance.unixTimeStamp;

    public Task<ApiReply> Send(ApiCall call)
    {
        // An address that ends in "/contest/list" gives "contest/list". It needs at least two
        // parts, or the range throws. A query string would stay attached and miss its case in
        // Answer.
        var question = string.Join('/', call.Address.Split('/')[^2..]);
        Asked.Add(question);
        // The task is already complete and the error code is "0" whatever was asked, so callers
        // meet neither a delay nor a refusal here.
        return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, WireJson.Write<object>(Answer(question))));
    }

    /// <summary>
    /// Number 9, for example, gets the second name, since 9 % 8 = 1, is male, since 9 % 3 = 0, and
    /// has grade 10. Numbers must not be negative, or the index into the names fails.
    /// </summary>
    public static SAvatarInfo Dancer(int sn)
    {
        var (nick, sex) = (names[sn % names.Length], sn % 3 == 0 ? "m" : "f");
        var avatar = new SAvatarInfo { nick = nick, sex = sex, grade = 1 + sn % 12, exp = 900 * sn, fp = 70 * sn, e = sn, k = sn % 3, x = 34199991, v = 34099991 + sn % 9 };
        // Takes one part for each area of the body, from those for the dancer's sex, which must
        // therefore be set before. With 12 parts in an area, dancer 5 wears the one at index 35 %
        // 12 = 11.
        foreach (var place in AvatarDataTable.GetAllAvatarParts(EAVATAR_PARTS.ALL, avatar.isMale).GroupBy(AvatarDataTable.ConvertPartsIDToAreaEnum))
        {
            if (place.Key != EAVATAR_PARTS.SET)
                avatar.Replace(place.Key, place.ElementAt(sn * 7 % place.Count()));
        }
        return avatar;
    }

    /// <summary>
    /// Ratings fall as numbers rise: 4.87 for dancer 1 and 2.4 for dancer 20, the highest that the
    /// replies below use.
    /// </summary>
    private static SContestEntry Entry(int sn) => new() { sn = sn, avatar = Dancer(sn), comments = words[sn % words.Length], rating = 5 - sn * 0.13f, voteCnt = 12 };

    /// <summary>
    /// State 0 is a contest without an entry of the player: the entry stays empty, and leaders
    /// appear only for the ideal type. In any other state dancer 5 stands in for the player.
    /// </summary>
    private static SContestInfo Contest(int number, int type, int state) => new()
    {
        aNum = number,
        aId = type,
        aType = type,
        frTs = Now - 200_000,
        toTs = Now + 300_000,
        entryState = state,
        bonusVoteTs = state == 0 ? -1 : Now - 5,
        player = state == 0 ? new() : Entry(5),
        leaders = state == 0 && type == SContest.IdealType ? [Entry(4), Entry(9)] : [],
    };

    /// <summary>
    /// A question without a case of its own gets the list of all fifty dancers and no error, so a
    /// mistyped case shows up only as a reply of the wrong kind. In "mlStage/info" seasonMlp is the
    /// sum of the stars, 1 + 2 + 3 + 0 + 1 + 2 = 9; change them together.
    /// </summary>
    private FAck Answer(string question) => question switch
    {
        "ranks/top" => IsEmpty ? new FNetProtocol.GetTopRanker.Ack { wTs = Now + 90_000, sTs = Now + 1_200_000 } : new FNetProtocol.GetTopRanker.Ack
        {
            topRanker = new(3, 2, 4, 4, 5, 6),
            wTs = Now + 90_000,
            sTs = Now + 1_200_000,
            myRank = new(new(12, 24_400, 15), new(7, 700, 4), new(0, 0, 0), new(3, 900, 3), new(1234, 60, 0), new(12, 8, 13)),
        },
        "stage/ranks" => new FNetProtocol.PuzzleNormalRank.Ack
        {
            ranks = [new() { ranks = [.. Enumerable.Range(1, SPuzzleRank.Shown).Select(static sn => new SPuzzleRank { sn = sn, score = 400_000 / sn })] }],
        },
        "ranks/list" => new FNetProtocol.GetRankerList.Ack { list = IsEmpty ? [] : [.. Enumerable.Range(1, Page).Select(static rank => new SRanker(rank, rank, 1_250_000 / rank))] },
        "ranks/reward" => new FNetProtocol.RankReward.Ack
        {
            expD = new() { rank = 12, obtains = [new(1, 2700, 0), new(7, 45, 0)] },
            fpW = new() { rank = 1, obtains = [new(2, 108, 0), new(1, 10_800, 0), new(7, 180, 0)] },
        },
        "contest/list" => new FNetProtocol.ContestList.Ack { contestList = IsEmpty ? [] : [Contest(1, 1, 0), Contest(2, 2, IsNew ? 0 : 1)] },
        "contest/enter" => new FNetProtocol.ContestEnter.Ack { obtains = [new(8, 10, 0)] },
        "contest/players" => new FNetProtocol.ContestPlayers.Ack { entrant = Rounds(IsKnockOut ? 16 : 3) },
        "contest/vote" => new FNetProtocol.ContestVote.Ack { obtains = [new(1, 500, 0), new(8, 5, 0)] },
        "contest/reward" => new FNetProtocol.ContestReward.Ack { obtains = [new(2, 50, 0), new(1, 3000, 0)] },
        "contest/ranker" => new FNetProtocol.ContestRanker.Ack { entrant = [.. Enumerable.Range(1, 20).Select(Entry)] },
        "contest/hist" => new FNetProtocol.ContestHistroy.Ack
        {
            hist = [.. Enumerable.Range(0, 3).Select(static i => new SVoteHistPlayers { vOrder = i, players = [.. Enumerable.Range(3 * i + 3, 6).Select(Entry)] })],
        },
        "dailyMs/progress" => new FNetProtocol.AddDailyMissionCount.Ack { dms = Missions },
        "boss/curr" => new FNetProtocol.WorldBossState.Ack { bossInfo = new(1, 98_000, 12, 24.4f, 50) },
        "boss/begin" => new FNetProtocol.WorldBossPuzzleBegin.Ack { beginKey = "key" },
        "boss/done" => new FNetProtocol.WorldBossPuzzleDone.Ack { high = 171_300, bossInfo = new(1, 171_300, 3, 5.2f, 61) },
        "evTown/curr" => new FNetProtocol.EventStage.Ack { evt = 3, evStage = IsEmpty ? [] : [Stage(1, 0), Stage(2, 88_000), Stage(3, 0), Stage(10, 131_000)] },
        "mlStage/info" => new FNetProtocol.MasterChallengeInfo.Ack
        {
            mlBundle = 1,
            expireAt = Now + 1_000_000,
            seasonMlp = 9,
            mlStages = [.. Enumerable.Range(1, 6).Select(static i => new SMasterStage { mlsNo = i, stage = i + 5, chMode = (EChallengeRule)i, star = i % 4, score = i % 4 * 40_000 })],
        },
        _ => new FNetProtocol.GetOtherInfo.Ack { others = [.. Enumerable.Range(1, Dancers).Select(static sn => new SOtherInfo { sn = sn, avatar = Dancer(sn) })] },
    };

    /// <summary>
    /// With three in a round there are five rounds, and nobody appears twice: round 0 has dancers 1
    /// to 3, round 4 has 13 to 15. With sixteen there is a single round.
    /// </summary>
    private static List<SContestRound> Rounds(int ofOne) =>
        [.. Enumerable.Range(0, ofOne == 3 ? 5 : 1).Select(round => new SContestRound { round = round, players = [.. Enumerable.Range(1 + round * ofOne, ofOne).Select(Entry)] })];

    /// <summary>
    /// Stages end one after another: stage 1 at 40,000 from now, stage 10 at 400,000.
    /// </summary>
    private static SEventStage Stage(int number, int score) => new() { evNo = number, score = score, toTs = Now + 40_000 * number };
}
