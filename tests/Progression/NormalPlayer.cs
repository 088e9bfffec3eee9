using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>Comes by every day for some plays, takes what is given, and spends what is left over.</summary>
internal sealed class NormalPlayer(ServerFixture server, ServerPlayer wire)
{
    private const int Plays = 6, Den = 1, Ruby = 2, SupportPack = 100, StylePack = 101;

    /// <summary>How often a stage is won that is as hard as the player is good.</summary>
    private const double Skill = 0.75;

    /// <summary>The progress of the day's missions in one play: measured over all stages.</summary>
    private static readonly (EMissionType Kind, double Mean)[] habits =
    [
        (EMissionType.RemoveRedBlock, 45), (EMissionType.RemoveBlueBlock, 45), (EMissionType.RemoveGreenBlock, 45), (EMissionType.UseRocketBomb, 6.5),
        (EMissionType.UseHoriBomb, 3.3), (EMissionType.UseVertBomb, 3.8), (EMissionType.UseBigBomb, 2.6), (EMissionType.UseRainbow, 0.5), (EMissionType.MixBomb, 0.8),
    ];

    private readonly Random luck = new(7);
    private readonly int stages = PuzzleStages(server);

    public Ledger Book { get; } = new();

    /// <summary>The quest that the player is on.</summary>
    public int Quest { get; private set; }

    public async Task<SMonetary> Balance() => (await wire.Ask(new GetPlayerBalance.Req(["balance"]))).balance;

    /// <summary>A day, at the end of which the clock stands a day later.</summary>
    public async Task Live()
    {
        Book.Day++;
        Book.Gain("attendance", (await wire.Ask(new Attendance.Req())).obtains);
        for (var i = 0; i < Plays; i++)
        {
            await Play();
            await TakeMissions();
            server.Clock.Turn(TimeSpan.FromHours(1.5));
        }
        await RaiseGrade();
        await OpenPacks();
        await GoWhereTheQuestLeads();
        await TakeMissions();
        server.Clock.Turn(TimeSpan.FromHours(24 - Plays * 1.5));
    }

    private static int PuzzleStages(ServerFixture server) => server.Server.World.Rules.Stages.Keys.Max();

    private async Task Play()
    {
        var chapters = (await wire.Ask(new PuzzleChapterInfo.Req(0))).chapters;
        var next = chapters.SelectMany(static chapter => chapter.stages!).Max(static stage => stage.stage);
        // A player who has won all stages plays for stars.
        var stage = Math.Min(next, stages);
        var key = (await wire.Ask(new PuzzleNormalStageBegin.Req(stage, 0))).beginKey;
        if (luck.NextDouble() < Skill)
        {
            var row = server.Server.World.Rules.Stages[stage];
            int[] scores = [row.score_1, row.score_2, row.score_3];
            var end = await wire.Ask(new PuzzleNormalStageClear.Req(stage, key, 12, scores[luck.Next(scores.Length)]));
            Book.Gain("play", [new(Den, end.den + end.denM + end.denG, 0), .. end.obtains]);
        }
        else
        {
            await wire.Ask(new PuzzleNormalStageFail.Req(stage));
            Book.Gain("play", (await wire.Ask(new PuzzleNormalStageAbandon.Req(stage, key))).obtains);
        }
        Book.Gain("level", (await wire.Ask(new LevelInquiry.Req())).obtains);
        Book.Gain("level", (await wire.Ask(new FashionLevelInquiry.Req())).obtains);
        var done = habits.Select(habit => new SDailyMissionProgress((int)habit.Kind, (int)(habit.Mean * 2 * luck.NextDouble() + 0.5))).Where(static count => count.cnt > 0);
        await wire.Ask(new AddDailyMissionCount.Req([.. done]));
        foreach (var chapter in chapters.Where(static chapter => chapter.starReward == 1))
            Book.Gain("stars", (await wire.Ask(new PuzzleStageStarReward.Req(chapter.chapter))).obtains);
        foreach (var booty in (await wire.Ask(new BootyState.Req())).bossState.Where(static booty => booty.state == 1))
            Book.Gain("booty", await Once(new BootyObtain.Req(booty.stage), static answer => answer.obtains));
    }

    private async Task TakeMissions()
    {
        while ((await wire.Ask(new GetDailyMissionState.Req())).dmsCurr.Find(static mission => mission.state == 1) is { dmsId: > 0 } mission)
            Book.Gain("daily", await Once(new DailyMissionClear.Req(mission.dmsId), static answer => answer.obtains));
        foreach (var set in (await wire.Ask(new GetTimeMission.Req())).tmsCurr)
            foreach (var step in set.tmsState.Where(static step => step.state == 1))
                Book.Gain("time", await Once(new TimeMissionReward.Req(set.tmsId, step.tmsOrder), static answer => answer.obtains));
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
        var rows = server.Server.World.Rules.Rows<SQuestMission>("questmission.tableQuestMission");
        await Sew(begin: false);
        foreach (var mission in (await wire.Ask(new GetQuestInfo.Req())).ms.Where(static mission => mission.state == 0))
        {
            switch ((EMissionType)rows.Find(row => row.missionID == mission.msId).missionType)
            {
                case EMissionType.FriendCount:
                    await wire.Ask(new FollowFriend.Req([.. (await wire.Ask(new GetFriendInfo.Req("r", ""))).friends.Take(3)], 0));
                    break;
                case EMissionType.FriendPresent:
                    await wire.Ask(new SendPresent.Req((await wire.Ask(new GetFriendInfo.Req("f", ""))).friends));
                    Book.Gain("mail", (await wire.Ask(new ObtainItem.Req("g", [new("g", 0)], long.MaxValue))).obtains);
                    break;
                case EMissionType.ObtainHeart or EMissionType.Trade:
                    await WalkThePlaza();
                    break;
                case EMissionType.ContestRegistration:
                    foreach (var contest in (await wire.Ask(new ContestList.Req(0))).contestList.Where(static contest => contest.entryState == 0).Take(1))
                        Book.Gain("contest", (await wire.Ask(new ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0))).obtains);
                    break;
                case EMissionType.AssemblyBlueprint:
                    await Sew(begin: true);
                    break;
                case EMissionType.ChallengeEventStage or EMissionType.ClearEventStage:
                    await VisitTheEventTown();
                    break;
                // Whoever wants clothes sews them, and opens packs that are full of them.
                case EMissionType.ObtainParts:
                    await Sew(begin: true);
                    for (var tries = 0; tries < 2 && (await Balance()).t >= PriceOf(StylePack); tries++) await Buy(StylePack, Ruby, PriceOf(StylePack));
                    break;
                case EMissionType.UseToken when (await Balance()).t >= PriceOf(StylePack):
                    await Buy(StylePack, Ruby, PriceOf(StylePack));
                    break;
            }
        }
    }

    private async Task WalkThePlaza()
    {
        var gauge = await wire.Ask(new GetHeartInfo.Req());
        var dancers = (await wire.Ask(new GetStreetPlayers.Req())).street.SelectMany(static street => (long[])[.. street.ranker, .. street.contest, .. street.recommend]);
        foreach (var dancer in dancers.Take((100 - gauge.pt) / server.Server.World.Rules.Economy.PlazaHeart)) await wire.Ask(new StreetHeartReq.Req(dancer));
        Book.Gain("plaza", (await wire.Ask(new HeartPointTrade.Req())).obtains);
    }

    private async Task VisitTheEventTown()
    {
        var town = await wire.Ask(new EventStage.Req());
        for (var tickets = town.evt; tickets > 0; tickets--)
        {
            var stage = town.evStage[0].evNo;
            var key = (await wire.Ask(new PuzzleEventGameBegin.Req(stage))).beginKey;
            var end = await wire.Ask(new PuzzleEventGameClear.Req(stage, key, 12, 50_000));
            Book.Gain("event", [new(Den, end.den + end.denM + end.denG, 0), .. end.obtains]);
        }
    }

    /// <summary>Fetches what has been sewn, and may begin with the first blueprint that there is enough fabric for.</summary>
    private async Task Sew(bool begin)
    {
        var shop = await wire.Ask(new GetStyleShopInfo.Req());
        foreach (var slot in shop.slots.Where(static slot => slot.state == 2)) Book.Gain("tailor", (await wire.Ask(new BlueprintAssemblyComplete.Req(slot.slot))).obtains);
        if (!begin || shop.slots.Exists(static slot => slot.state == 1)) return;
        foreach (var blueprint in shop.blueprint.Where(static blueprint => blueprint.hasCloth == 0))
        {
            var request = new BlueprintAssembly.Req(1, blueprint.bpId);
            var answer = await wire.Send(request.cmd, WireJson.Write<object>(request));
            if (wire.Code != 0) continue;
            foreach (var paid in WireJson.Read<BlueprintAssembly.Ack>(answer).paid.Where(static paid => paid.giftType == Den)) Book.Spend("tailor", Den, paid.giftValue);
            return;
        }
    }

    private async Task RaiseGrade()
    {
        var way = await wire.Ask(new LicenseCurrent.Req());
        if (way.possible == 0) return;
        var fee = server.Server.World.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == way.target).gstageDen;
        if (way.paid == 0)
        {
            if ((await Balance()).d < fee) return;
            Book.Spend("license", Den, fee);
            await wire.Ask(new LicenseUpgradePayment.Req(fee));
        }
        for (var target = way.target; way.target == target;)
        {
            var key = (await wire.Ask(new LicenseUpgradeStageBegin.Req(way.target, way.phase, way.stage))).beginKey;
            var state = await wire.Ask(new LicenseUpgradeStageClear.Req(way.target, way.phase, way.stage, key));
            (way.target, way.phase, way.stage) = (state.target, state.phase, state.stage);
        }
    }

    /// <summary>Films first, then tickets, then whatever money is more than enough.</summary>
    private async Task OpenPacks()
    {
        const int denToKeep = 1000, rubiesToKeep = 100, mileageGoal = 500;
        var eventPack = (await wire.Ask(new EventPackSchedule.Req())).curr.FirstOrDefault().id;
        foreach (var (film, pack) in ((int, int)[])[(1, eventPack), (2, SupportPack)])
            if (pack != 0 && (await wire.Ask(new GetAdvState.Req())).adv.Exists(state => state.advNo == film && state.nextTs <= server.Clock.Seconds))
                await Open(pack);
        while (await Balance() is var now)
        {
            if (now.sp > 0) await Buy(SupportPack, SupportPack, 1);
            else if (now.fs > 0 && eventPack != 0) await Buy(eventPack, StylePack, 1);
            else if (now.d >= PriceOf(SupportPack) + denToKeep) await Buy(SupportPack, Den, PriceOf(SupportPack));
            else break;
        }
        while ((await Balance()).t >= PriceOf(StylePack) + rubiesToKeep) await Buy(StylePack, Ruby, PriceOf(StylePack));
        if ((await Balance()).mileage >= mileageGoal) Book.Gain("mileage", (await wire.Ask(new PackMileageExchange.Req(mileageGoal))).obtains);
    }

    private async Task Buy(int pack, int currency, int price)
    {
        Book.Spend("packs", currency, price);
        await Open(pack, price);
    }

    private async Task Open(int pack, int price = 0) =>
        Book.Gain("packs", (await wire.Ask(new SupportPackOpen.Req(pack, 1, price == 0 ? 1 : 0, price))).packObtains.Select(static card => card.obtain));

    private int PriceOf(int pack) => server.Server.World.Rules.Rows<SPriceInfo>("server.tablePrice").Find(row => row.id == pack && row.qty == 1).price;

    /// <summary>Takes a reward, and tries to take it again.</summary>
    private async Task<List<SObtain>> Once<TAck>(FReq<TAck> request, Func<TAck, List<SObtain>> gains) where TAck : FAck
    {
        var taken = gains(await wire.Ask(request));
        await wire.Refused(request);
        return taken;
    }
}
