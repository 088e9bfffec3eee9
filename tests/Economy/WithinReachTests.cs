using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Nothing lies in the game that nobody can have.</summary>
public sealed class WithinReachTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    /// <summary>What nobody owns: clothes that stand in for missing ones, and the poses that everybody may take in a contest.</summary>
    private const int NotForKeeps = 3;

    /// <summary>Missions for things that players can only do a few times a day or a week.</summary>
    private static readonly EMissionType[] rare = [EMissionType.Attendance, EMissionType.FriendPresent, EMissionType.ContestRegistration, EMissionType.ObtainHeart, EMissionType.Trade];

    [Fact]
    public void EverythingCanBeHad()
    {
        HashSet<(EPresentType Kind, int Id)> given = [.. GivenTo("f"), .. GivenTo("m")];
        // Whoever has a blueprint can sew the garment.
        given.UnionWith([.. given.Where(static thing => thing.Kind == EPresentType.BLUE_PRINT).Select(static thing => (EPresentType.PARTS, TailorShopDataTable.ConvertBpIdToPartsId(thing.Id)))]);

        string[] missing =
        [
            .. from row in AvatarDataTable.instance.tableAvatar where row.dpType != NotForKeeps && !given.Contains((EPresentType.PARTS, row.partsID)) select $"garment {row.partsID}",
            .. from row in AvatarMotionDataTable.instance.tableAvatarMotion
                where row.dpType != NotForKeeps && !given.Contains((EPresentType.MOTION, row.partsID)) select $"{row.partsName} {row.partsID}",
            .. from row in GameDataTable.instance.tableItemObtainPath where !given.Any(thing => (int)thing.Kind == row.itemId) select $"item {row.itemId}",
            .. Achievements(),
        ];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    /// <summary>Only wins against rivals give their garments, and these can't be taken apart.</summary>
    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    public async Task NothingElseGivesTheGarmentsOfRivals(string sex)
    {
        using var player = await server.Join("라이벌" + sex, sex);
        HashSet<(EPresentType Kind, int Id)> prizes = [], given = [];
        var chapters = 0;
        server.As(player, call =>
        {
            chapters = call.Rules.Stages.Values.DistinctBy(static stage => stage.chapter).Count();
            prizes = [.. PrizesOf(call)];
            given = [.. GivenTo(call)];
            foreach (var (_, prize) in prizes) call.Own(prize);
        });
        Assert.Equal(chapters, prizes.Count);
        Assert.Empty(prizes.Intersect(given));
        Assert.Empty(prizes.Select(static prize => (EPresentType.BLUE_PRINT, prize.Id + ItemNumber.BlueprintOffset)).Intersect(given));
        foreach (var (_, prize) in prizes) await player.Refused(new FNetProtocol.PartsDisassembly.Req([prize]));
    }

    /// <summary>The number doesn't depend on what newcomers wear, or on the event pack that the first lesson opens.</summary>
    [Fact]
    public async Task WhoBeatsAllRivalsTakesSixGarments()
    {
        const int weeks = 3, week = 7;
        for (var i = 0; i < weeks; i++, server.Clock.Turn(TimeSpan.FromDays(week)))
        {
            for (var look = 0; look < StarterLooks.Count; look++)
            {
                using var player = new ServerPlayer(server.Server.Address);
                var guest = (await player.Ask(new FNetProtocol.IssueGuestId.Req())).guestId;
                await player.Ask(new FNetProtocol.SignUp.Req(1, guest, 31, 0, "", "", $"여섯벌{i}{look}", "f", 0, look));
                server.As(player, static call =>
                {
                    call.Give(EPresentType.EXP, 1000);
                    foreach (var stage in call.Rules.Stages.Keys) Plays.Record(call, PlayMode.Stage, stage, 3, 1_000_000);
                });
                var pack = (await player.Ask(new FNetProtocol.EventPackSchedule.Req())).curr[0].id;
                foreach (var count in (int[])[1, 10]) await player.Ask(new FNetProtocol.TutorialSupportPackOpen.Req(pack, count));
                foreach (var rival in (await player.Ask(new FNetProtocol.BootyState.Req())).bossState)
                    Assert.Equal(EPresentType.PARTS, Assert.Single((await player.Ask(new FNetProtocol.BootyObtain.Req(rival.stage))).obtains).Kind);
            }
        }
    }

    /// <summary>Nobody is given an item that stays locked in the next stage.</summary>
    [Fact]
    public void ItemsComeWhenTheyCanBeUsed()
    {
        var items = Enum.GetValues<EPuzzleItemType>().ToDictionary(static item => (int)EnumHelper.ConvertPuzzleItemToGameEnum(item), UIPuzzleItem.OpensAt);
        var gifts = server.Server.World.Rules.Rows<FirstClearRow>("server.tableFirstClear").FindAll(row => items.ContainsKey(row.type));
        Assert.Equal(items.Keys.Order(), gifts.Select(static row => row.type).Distinct().Order());
        Assert.DoesNotContain(gifts, row => row.first + 1 < items[row.type]);
        // Players who quit on the first evening are shown the reward for the second day. It must not be an item that is still locked.
        Assert.DoesNotContain(server.Server.World.Rules.Rows<SDayAttendance>("attendance.tableDayAttendance"), row => row.day == 2 && items.ContainsKey(row.type));
    }

    /// <summary>Whoever is led to the item shop for something finds it on the shelf that opens.</summary>
    [Fact]
    public void TheShopThatIsNamedHasTheThing()
    {
        var sold = RewardTables.Read("server.tableRankoinShop").Select(static row => (int)row.What.Kind);
        var led = GameDataTable.instance.tableItemObtainPath.FindAll(static row =>
            GameDataTable.ConvertStringToIntArray(row.sceneId).Any(static place => GameDataTable.GetObtainPathUIType(place) == EMAIN_UI_TYPE.ITEM_SHOP));
        Assert.NotEmpty(led);
        Assert.Empty(led.Select(static row => row.itemId).Except(sold));
    }

    /// <summary>Begins each quest for a player who has already done everything that is possible only a few times on that day and in that week.</summary>
    [Fact]
    public async Task NoQuestWaitsLongerThanUntilTomorrow()
    {
        using var player = await server.Join("부지런이");
        server.As(player, static call =>
        {
            call.Give(new SObtain(EPresentType.EXP, 750));
            Friends.Follow(call, call.Store.Number($"SELECT min(sn) FROM player WHERE resident = 1"));
        });
        await LiveADay(player);
        List<string> late = [];
        foreach (var quest in server.Server.World.Rules.Rows<SQuestData>("questmission.tableQuest").ConvertAll(static row => row.questID))
        {
            server.As(player, call => call.BeginQuest(quest));
            server.Clock.Turn(TimeSpan.FromDays(1));
            await LiveADay(player);
            server.As(player, call => late.AddRange(call.Missions(Counting.Quest)
                .Where(static mission => rare.Contains(mission.Kind) && mission.Count < mission.Goal).Select(mission => $"{quest}: {mission}")));
        }
        Assert.Empty(late);
        server.Clock.Turn(TimeSpan.FromDays(7));
        server.As(player, static call => Assert.All(rare, kind => Assert.Equal(0, call.DoneLately(kind))));
    }

    /// <summary>A player takes the stamp and the presents, enters the contests, and collects and trades all hearts of the plaza.</summary>
    private async Task LiveADay(ServerPlayer player)
    {
        const int full = 100;
        await player.Ask(new FNetProtocol.Attendance.Req());
        foreach (var contest in (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList.Where(static contest => contest.bonusVoteTs < 0))
            await player.Ask(new FNetProtocol.ContestEnter.Req(contest.aNum, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        await player.Ask(new FNetProtocol.SendPresent.Req((await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""))).friends));
        if ((await player.Ask(new FNetProtocol.GetMailInfo.Req(MailKind.Gift))).mails.Count > 0)
            await player.Ask(new FNetProtocol.ObtainItem.Req(MailKind.Gift, [new SMailID(MailKind.Gift, 0)], long.MaxValue));
        foreach (var dancer in (await player.Ask(new FNetProtocol.GetStreetPlayers.Req())).street.SelectMany(static street =>
            street.ranker.Concat(street.contest).Concat(street.friends).Concat(street.recommend)))
        {
            if ((await player.Ask(new FNetProtocol.StreetHeartReq.Req(dancer))).pt < full) continue;
            await player.Ask(new FNetProtocol.HeartPointTrade.Req());
            server.Clock.Turn(TimeSpan.FromHours(1));
        }
    }

    private List<(EPresentType Kind, int Id)> GivenTo(string sex)
    {
        using var player = server.Join("뭐든갖기" + sex, sex).GetAwaiter().GetResult();
        List<(EPresentType, int)> given = [];
        server.As(player, call => given.AddRange([.. GivenTo(call), .. PrizesOf(call)]));
        return given;
    }

    private static IEnumerable<(EPresentType Kind, int Id)> PrizesOf(Call call) =>
        call.Rules.Rows<SQuestBooty>("questmission.tableQuestBooty").Select(row => (EPresentType.PARTS, call.Sex() == "m" ? row.mReward : row.fReward));

    /// <summary>What is given, drawn or sold, but for the prizes of rivals.</summary>
    private static IEnumerable<(EPresentType Kind, int Id)> GivenTo(Call call)
    {
        foreach (var (what, grade) in RewardTables.Names.SelectMany(RewardTables.Read))
        {
            var kind = LocalServer.PackSets.IsEventPack(what.Kind) ? EPresentType.PARTS : what.Kind;
            if (what.giftValue != 0)
            {
                yield return (kind, what.giftValue);
            }
            else
            {
                foreach (var id in Draws.Choices(call, what.Kind, grade))
                    yield return (kind, id);
            }
        }
        for (var look = 0; look < StarterLooks.Count; look++)
        {
            foreach (var part in StarterLooks.Of(call.Sex() == "m", look))
                yield return (EPresentType.PARTS, part);
        }
        foreach (var row in call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp"))
            yield return (EPresentType.PARTS, call.Sex() == "m" ? row.rewardMale : row.rewardFemale);
        foreach (var part in call.Rules.Parts.Values.Where(static part => part is { dpType: 1, price_ruby: > 0 }))
            yield return (EPresentType.PARTS, part.partsID);
    }

    /// <summary>The skills and grades that the game shows but nobody reaches.</summary>
    private static IEnumerable<string> Achievements()
    {
        var grades = GradeDataTable.instance.tableGradeUpgrade.FindAll(static row => PuzzleDataTable.CanReachGrade(row.index));
        foreach (var row in grades.Where(static row => row.needStage > PuzzleDataTable.GetPuzzleMaxStage()
            || row.needLv > LevelDataTable.instance.tableLevelExp[^1].level || row.needFLv > LevelDataTable.instance.tableLevelFp[^1].level))
        {
            yield return $"grade {row.index}";
        }
        var best = PerfSkillDataTable.instance.tablePuzzlePerfSkillLv.Find(row => row.skillLv == grades.Max(static grade => grade.skillLv));
        foreach (var skill in PerfSkillDataTable.instance.tablePuzzlePerfSkill.Select(static row => row.skillIndex).Except([best.skill_1, best.skill_2, best.skill_3, best.skill_4, best.skill_5]))
            yield return $"skill {skill}";
    }
}
