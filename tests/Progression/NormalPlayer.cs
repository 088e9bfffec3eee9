using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>A player who comes by every day for some plays, takes what is given, and spends what is left over.</summary>
/// <param name="server">The player's server.</param>
/// <param name="wire">The player's connection.</param>
/// <param name="plays">How many stages the player plays in a day.</param>
internal sealed partial class NormalPlayer(ServerFixture server, ServerPlayer wire, int plays = 6)
{
    private const int Den = 1, Ruby = 2, PlaysAtOnce = 6;

    /// <summary>How often the player wins a stage.</summary>
    private const double Skill = 0.75;

    /// <summary>How much one play adds to the missions of the day on average, as measured over all stages.</summary>
    private static readonly (EMissionType Kind, double Mean)[] habits =
    [
        (EMissionType.RemoveRedBlock, 45), (EMissionType.RemoveBlueBlock, 45), (EMissionType.RemoveGreenBlock, 45), (EMissionType.UseRocketBomb, 6.5),
        (EMissionType.UseHoriBomb, 3.3), (EMissionType.UseVertBomb, 3.8), (EMissionType.UseBigBomb, 2.6), (EMissionType.UseRainbow, 0.5), (EMissionType.MixBomb, 0.8),
    ];

    private readonly Random luck = new(7);
    private int stage = 1;

    public Ledger Book { get; } = new();

    /// <summary>The quest that the player is on.</summary>
    public int Quest { get; private set; }

    private LocalServer.GameRules Rules => server.Server.World.Rules;

    public async Task<SMonetary> Balance() => (await wire.Ask(new GetPlayerBalance.Req(["balance"]))).balance;

    /// <summary>Lives through a day. Afterwards the clock stands a day later.</summary>
    public async Task Live()
    {
        Book.Day++;
        var end = server.Clock.Seconds + (long)TimeSpan.FromDays(1).TotalSeconds;
        Book.Gain("attendance", (await wire.Ask(new Attendance.Req())).obtains);
        await VisitTheTown();
        for (var i = 0; i < plays; i++)
        {
            await Play();
            // Whoever plays little comes by several times a day, and trades hearts each time.
            server.Clock.Set(plays > PlaysAtOnce ? TimeSpan.FromMinutes(3.5) : TimeSpan.FromHours(1.5));
            if (plays <= PlaysAtOnce) await WalkThePlaza();
            if (i % PlaysAtOnce == PlaysAtOnce - 1 || plays <= PlaysAtOnce) await TakeMissions();
        }
        await TakeLevels();
        await RaiseGrade();
        await Shop();
        await GoWhereTheQuestLeads();
        await TakeMissions();
        server.Clock.Turn(TimeSpan.FromSeconds(end - server.Clock.Seconds));
    }

    private async Task Play()
    {
        // A player who has won all stages plays for stars.
        var key = (await wire.Ask(new PuzzleNormalStageBegin.Req(stage, 0))).beginKey;
        if (luck.NextDouble() < Skill)
        {
            var row = Rules.Stages[stage];
            int[] scores = [row.score_1, row.score_2, row.score_3];
            var end = await wire.Ask(new PuzzleNormalStageClear.Req(stage, key, 12, scores[luck.Next(scores.Length)]));
            Book.Gain("play", [new(Den, end.den + end.denM + end.denG, 0), .. end.obtains]);
            if (Rules.Stages.ContainsKey(stage + 1)) stage++;
            else stage = luck.Next(stage) + 1;
        }
        else
        {
            await wire.Ask(new PuzzleNormalStageFail.Req(stage));
            Book.Gain("play", (await wire.Ask(new PuzzleNormalStageAbandon.Req(stage, key))).obtains);
        }
        var done = habits.Select(habit => new SDailyMissionProgress((int)habit.Kind, (int)(habit.Mean * 2 * luck.NextDouble() + 0.5))).Where(static count => count.cnt > 0);
        await wire.Ask(new AddDailyMissionCount.Req([.. done]));
    }

    private async Task TakeLevels()
    {
        Book.Gain("level", (await wire.Ask(new LevelInquiry.Req())).obtains);
        Book.Gain("level", (await wire.Ask(new FashionLevelInquiry.Req())).obtains);
        foreach (var chapter in (await wire.Ask(new PuzzleChapterInfo.Req(0))).chapters.Where(static chapter => chapter.starReward == 1))
            Book.Gain("stars", (await wire.Ask(new PuzzleStageStarReward.Req(chapter.chapter))).obtains);
        foreach (var booty in (await wire.Ask(new BootyState.Req())).bossState.Where(static booty => booty.state == 1))
            Book.Gain("booty", await Once(new BootyObtain.Req(booty.stage), static answer => answer.obtains));
    }

    private async Task TakeMissions()
    {
        while ((await wire.Ask(new GetDailyMissionState.Req())).dmsCurr.Find(static mission => mission.state == 1) is { dmsId: > 0 } mission)
            Book.Gain("daily", await Once(new DailyMissionClear.Req(mission.dmsId), static answer => answer.obtains));
        foreach (var set in (await wire.Ask(new GetTimeMission.Req())).tmsCurr)
        {
            foreach (var step in set.tmsState.Where(static step => step.state == 1))
                Book.Gain("time", await Once(new TimeMissionReward.Req(set.tmsId, step.tmsOrder), static answer => answer.obtains));
        }
        while (true)
        {
            var quest = await wire.Ask(new GetQuestInfo.Req());
            Quest = quest.quest.qId;
            foreach (var mission in quest.ms.Where(static mission => mission.state == 1))
                Book.Gain("quest", await Once(new MissionClear.Req(Quest, mission.msId), static answer => answer.obtains));
            if (quest.ms.Count == 0 || quest.ms.Exists(static mission => mission.state == 0)) return;
            Book.Gain("quest", await Once(new QuestClear.Req(Quest), static answer => answer.obtains));
        }
    }

    private async Task GoWhereTheQuestLeads()
    {
        var rows = Rules.Rows<SQuestMission>("questmission.tableQuestMission");
        foreach (var mission in (await wire.Ask(new GetQuestInfo.Req())).ms.Where(static mission => mission.state == 0))
        {
            switch ((EMissionType)rows.Find(row => row.missionID == mission.msId).missionType)
            {
                // Whoever wants clothes opens packs that are full of them.
                case EMissionType.ObtainParts:
                    for (var tries = 0; tries < 2 && (await Balance()).t >= PriceOf(StylePack); tries++) await Buy(StylePack, Ruby, PriceOf(StylePack));
                    break;
                case EMissionType.UseToken when (await Balance()).t >= PriceOf(StylePack):
                    await Buy(StylePack, Ruby, PriceOf(StylePack));
                    break;
            }
        }
    }

    /// <summary>Takes a reward, and tries to take it again.</summary>
    private async Task<List<SObtain>> Once<TAck>(FReq<TAck> request, Func<TAck, List<SObtain>> gains) where TAck : FAck
    {
        var taken = gains(await wire.Ask(request));
        await wire.Refused(request);
        return taken;
    }
}
