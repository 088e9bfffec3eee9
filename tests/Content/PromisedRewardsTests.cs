/*
 * Brings players into the state in which a reward is due, claims it with the same kind of request
 * the game sends, and compares what was booked with the table row. Join makes a player, server.As
 * changes the server's data on that player's behalf, Ask sends the request and Kept compares.
 * Missions have to be begun before Fulfil, which only updates rows that are there, and Fulfil has
 * to come before the claim. The tests share one server with its store and clock, so each player
 * needs a nick of their own and time only moves forward.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>What the game shows as a reward is what its server books, in every row of every table.</summary>
public sealed class PromisedRewardsTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    [Fact]
    public void EveryMissionPaysWhatItsCardSays()
    {
        using var player = Join("임무완수");
        foreach (var quest in QuestMissionDataTable.instance.tableQuest)
        {
            // Puts the quest's missions into the store, where Fulfil can mark them. The quest
            // itself is claimed only after all its missions.
            server.As(player, call => call.BeginQuest(quest.questID));
            Fulfil(player);
            foreach (var mission in quest.missions.Split(',').Select(int.Parse))
            {
                var row = QuestMissionDataTable.GetQuestMission(mission);
                Kept($"mission {mission}", [new(row.rewardType, row.rewardValue)], Ask(player, new FNetProtocol.MissionClear.Req(quest.questID, mission)).obtains);
            }
            Kept($"quest {quest.questID}", [new(quest.questReward, quest.rewardValue)], Ask(player, new FNetProtocol.QuestClear.Req(quest.questID)).obtains);
        }
        foreach (var row in DailyMissionDataTable.instance.tableDailyMission)
        {
            // The row's own mission is begun last, after the day has been renewed and its missions
            // ended, so the claim doesn't depend on which missions the day had.
            server.As(player, call =>
            {
                DailyMissionRequests.Renew(call);
                call.EndMissions(Counting.Daily);
                call.BeginMission(Counting.Daily, row.dailyMission, 0, row.missionType, row.missionValue);
            });
            Fulfil(player);
            Kept($"day {row.dailyMission}", [new(row.rewardType, row.rewardValue)], Ask(player, new FNetProtocol.DailyMissionClear.Req(row.dailyMission)).obtains);
        }
        // Sent for its effect on the server, before Fulfil. The answer isn't needed.
        Ask(player, new FNetProtocol.GetTimeMission.Req());
        Fulfil(player);
        foreach (var row in TimeMissionDataTable.instance.tableTimeMissionInfo)
        {
            // A row has room for four rewards. Kept passes over those whose type or value is 0.
            Kept($"week {row.index} {row.count}", [new(row.rewardType1, row.rewardValue1), new(row.rewardType2, row.rewardValue2),
                new(row.rewardType3, row.rewardValue3), new(row.rewardType4, row.rewardValue4)],
                Ask(player, new FNetProtocol.TimeMissionReward.Req(row.index, row.count)).obtains);
        }
        // The pass has to be there before the loop claims the rewards with pass 1; those with pass
        // 0 are the free ones.
        server.As(player, SeasonPathRequests.GivePass);
        Fulfil(player);
        foreach (var row in SeasonPathDataTable.instance.tableSeasonPath)
        {
            for (var pass = 0; pass < 2; pass++)
            {
                Kept($"path {row.pathOrder} {pass}", [Parse(pass == 0 ? row.rewardFree : row.rewardPass)],
                    Ask(player, new FNetProtocol.GetSeasonPathReward.Req(row.pathId, row.pathOrder, pass)).obtains);
            }
        }
    }

    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    public void EveryCollectionBringsItsPrize(string sex)
    {
        using var player = Join("수집" + sex, sex);
        server.As(player, static call =>
        {
            // Each stage gets a play on record, so that every booty below can be claimed.
            foreach (var stage in call.Rules.Stages.Keys) Plays.Record(call, PlayMode.Stage, stage, 3, 1_000_000);
        });
        foreach (var row in QuestMissionDataTable.instance.tableQuestBooty)
            Kept($"booty {row.bootyStage}", [new(EPresentType.PARTS, sex == "m" ? row.mReward : row.fReward)], Ask(player, new FNetProtocol.BootyObtain.Req(row.bootyStage)).obtains);
        var sets = EventPackDataTable.instance.tableEventPackSet.FindAll(row => row.gender == sex);
        server.As(player, call =>
        {
            // Gives all parts but the prizes of these sets, so that only the claims below bring
            // those.
            foreach (var part in call.Rules.Parts.Keys.Except(sets.Select(static row => row.rewardValue))) call.Own(part);
        });
        foreach (var row in sets)
            Kept($"set {row.setId}", [new(row.rewardType, row.rewardValue)], Ask(player, new FNetProtocol.EventPackSetReward.Req(row.setId)).obtains);
        // Rows with gender "p" count for both sexes.
        var collections = CollectionDataTable.instance.tableCollection.Where(row => row.gender == "p" || row.gender == sex).ToArray();
        // One request claims all collections together, so ids and rewards are compared as a whole,
        // whatever their order.
        var answer = Ask(player, new FNetProtocol.CollectionReward.Req());
        Assert.Equal(collections.Select(static row => row.id).Order(), answer.colIds.Order());
        Kept("collections", [.. collections.Select(static row => new SObtain(row.bonusType, row.bonusValue))], answer.obtains);
    }

    [Fact]
    public void EveryPackageHoldsWhatItsCardShows()
    {
        using var player = Join("큰손손님");
        server.As(player, static call => call.Give(EPresentType.RUBY, 100_000));
        // Relay packages are bought in the order of cond2. The others get 0 and, as the sort is
        // stable, keep their table order: cond2 of 3 and 1 beside an ordinary package gives
        // ordinary, 1, 3.
        foreach (var row in InAppDataTable.instance.tableInAppInfo.OrderBy(static row => row.cond1 == PackageKind.Relay ? row.cond2 : 0))
            Kept($"package {row.packageId}", InAppDataTable.GetPackageReward(row.packageId), Ask(player, new FNetProtocol.InAppBuyAsRuby.Req(row.packageId)).obtains);
    }

    /// <summary>The week's prize changes with the month.</summary>
    [Fact]
    public void EveryDayOfAttendanceBringsWhatTheBoardShows()
    {
        using var player = Join("개근상");
        var table = AttendanceDataTable.instance;
        foreach (var day in table.tableDayAttendance)
        {
            // Worked out anew for each day, since the clock moves on in the loop and may pass the
            // end of a month.
            var month = server.Clock.GetUtcNow().ToOffset(server.Clock.LocalTimeZone.BaseUtcOffset).ToString("yyyyMM", System.Globalization.CultureInfo.InvariantCulture);
            // Week 2 pays on day 14. On days that end no week, Find gives an empty row, whose type
            // 0 Kept passes over.
            var week = table.tableWeekAttendance.Find(row => row.ym == month && row.week * 7 == day.day);
            Kept($"day {day.day}", [new(day.type, day.reward), new(week.type, week.rewardFemale)], Ask(player, new FNetProtocol.Attendance.Req()).obtains);
            server.Clock.Turn(TimeSpan.FromDays(1));
        }
    }

    /// <summary>Puts the player on the first place of each row in the table, behind as many competitors as that takes.</summary>
    [Theory]
    [InlineData("d", 1)]
    [InlineData("w", 7)]
    [InlineData("s", 31)]
    public void EveryPlaceInARankingPaysWhatItsTableSays(string period, int days)
    {
        // All three periods are walked with the same number of bands.
        var rows = Enumerable.Range(0, RankRewardDataTable.dayRewardCount).Select(band => period switch
        {
            "d" => RankRewardDataTable.GetDayReward(band),
            "w" => RankRewardDataTable.GetWeekReward(band),
            _ => RankRewardDataTable.GetSeasonReward(band),
        });
        foreach (var row in rows)
        {
            using var player = Join($"등수{period}{row.fr}");
            server.As(player, call =>
            {
                // More points than any of the server's invented players has. The reward for a day depends on the place in the season.
                const int points = 1_000_000;
                var (kind, since) = period == "w" ? ("fpw", call.World.Clock.Since('w', call.Now)) : ("fps", call.World.Clock.Since('s', call.Now));
                // Clears the scores that earlier rows and tests have left in the shared store,
                // which would otherwise shift the place.
                call.Store.Run($"DELETE FROM score WHERE kind LIKE 'fp%'");
                call.Score("fp", points);
                // For place 4 this adds three competitors, -1 to -3, with one point more than the
                // player. For place 1 it adds none.
                for (var ahead = 1; ahead < row.fr; ahead++) call.Store.Run($"INSERT INTO score VALUES ({kind}, {since}, {-ahead}, {points + 1})");
            });
            // A reward is due only once its period is over.
            server.Clock.Turn(TimeSpan.FromDays(days));
            var answer = Ask(player, new FNetProtocol.RankReward.Req());
            var reward = period switch
            {
                "d" => answer.fpD,
                "w" => answer.fpW,
                _ => answer.fpS,
            };
            // Checked apart from the reward, so that a wrong place isn't mistaken for a wrong
            // payment.
            Assert.Equal(row.fr, reward.rank);
            Kept($"place {row.fr} {period}", [new(EPresentType.RUBY, row.aToken), new(EPresentType.DEN, row.den), new(EPresentType.RANKOIN, row.rsc)], reward.obtains);
        }
    }

    /// <summary>The reward depends on how large a share of the players has done better.</summary>
    [Fact]
    public void EveryGradeAgainstTheBossPaysWhatItsTableSays()
    {
        var grades = new HashSet<EWorldBossGradeType>();
        foreach (var share in (int[])[0, 15, 25, 40, 70, 99])
        {
            using var player = Join($"보스{share}");
            server.As(player, call =>
            {
                // The server's invented players are few beside so many strangers, and none comes close to the best of them.
                const int strangers = 1000;
                var week = call.Week().DayNumber;
                // With a share of 15, the first 150 strangers get one point more than the player
                // and the other 850 get a single point.
                for (var i = 1; i <= strangers; i++) call.Store.Run($"INSERT OR REPLACE INTO score VALUES ('boss', {week}, {-i}, {(i <= strangers * share / 100 ? 1_000_000_001 : 1)})");
                call.Store.Run($"INSERT INTO score VALUES ('boss', {week}, {call.Player}, 1_000_000_000)");
            });
            server.Clock.Turn(TimeSpan.FromDays(7));
            var reward = Assert.Single(Ask(player, new FNetProtocol.WorldBossReward.Req()).reward);
            // The grade is taken from the server's answer, not from the share. The count at the
            // end therefore has to prove that the six shares reached every grade.
            var grade = WorldBossDataTable.ConvertPercentageToGradeType(reward.bossInfo.rankGrade);
            grades.Add(grade);
            Kept($"{grade}", WorldBossDataTable.GetWorldBossGradeReward(reward.bossInfo.bossId, grade), reward.obtains);
        }
        Assert.Equal(Enum.GetValues<EWorldBossGradeType>().Length, grades.Count);
    }

    /// <summary>A stage of the event tower is open on its day, and its second prize comes as often as its card says.</summary>
    [Fact]
    public void EveryEventStageGivesItsPrizes()
    {
        using var player = Join("이벤트탑");
        var card = new SceneObject("Tower").Add(new Canvas()).AddPart(new ItemEventStage());
        var open = new HashSet<int>();
        for (var day = 0; day < 7; day++)
        {
            server.As(player, static call => call.Give(EPresentType.EVENT_TICKET, 100));
            // Add returns false for a stage seen on an earlier day, so each is played only on the
            // first day it is listed.
            foreach (var stage in Ask(player, new FNetProtocol.EventStage.Req()).evStage.Where(stage => open.Add(stage.evNo)))
            {
                var row = EventStageDataTable.GetStageInfoFromIdx(stage.evNo);
                SObtain[] first = [new(row.firstClearT, row.firstClearV)], second = [new(row.rewardType, row.rewardValue)];
                var odds = OddsOn(card, stage);
                Assert.Equal(row.rewardOdds, odds);
                var hasCome = false;
                for (var win = 1; !hasCome; win++)
                {
                    // A certain prize has to come with the first win, any other within 30.
                    Assert.True(win <= (odds == 100 ? 1 : 30), $"event {stage.evNo}: the second prize never comes");
                    var key = Ask(player, new FNetProtocol.PuzzleEventGameBegin.Req(stage.evNo)).beginKey;
                    var obtains = Ask(player, new FNetProtocol.PuzzleEventGameClear.Req(stage.evNo, key, 10, 1000)).obtains;
                    // Only the first win brings the first prize. Anything beyond what is expected
                    // counts as the second one, so two rewards on win 1 end the loop at once.
                    var expected = win == 1 ? first : [];
                    // Has to be read before Kept, which takes the matched rewards out of the list.
                    hasCome = obtains.Count > expected.Length;
                    Kept($"event {stage.evNo}, win {win}", hasCome ? [.. expected, .. second] : expected, obtains);
                }
            }
            server.Clock.Turn(TimeSpan.FromDays(1));
        }
        Assert.Equal(EventStageDataTable.instance.tableEventStage.Count, open.Count);
    }

    /// <summary>The chance of the prize that the card shows, in percent. Without any number, the prize is certain.</summary>
    private static int OddsOn(ItemEventStage card, SEventStage stage)
    {
        var tower = ContentInfo.Instance.eventTower;
        tower.eventStages = [stage];
        // Tries each tab, as the stage shows up only under those it belongs to, and lets the card
        // draw it there.
        foreach (var tab in Enum.GetValues<SEventTower.EEventTownType>())
        {
            tower.ResortEventStage(tab);
            if (tower.EventStageCount() > 0) card.ScrollCellIndex(0);
        }
        var labels = card.Object.AllBelow<Label>();
        // Takes the digits of the first label with a percent sign: "30%" gives 30.
        return labels.Find(static label => label.Text.Contains('%')) is { } chance ? int.Parse(string.Concat(chance.Text.Where(char.IsDigit))) : 100;
    }

    /// <summary>
    /// Players are female unless told otherwise, which the attendance test relies on when it
    /// expects rewardFemale.
    /// </summary>
    private ServerPlayer Join(string nick, string sex = "f") => server.Join(nick, sex).GetAwaiter().GetResult();

    /// <summary>Sends a request, and waits for the answer on this thread: the game's tables are only there on the test's own one.</summary>
    private static T Ask<T>(ServerPlayer player, FReq<T> request) where T : FAck => player.Ask(request).GetAwaiter().GetResult();

    /// <summary>
    /// "1:500" becomes type 1 with value 500. Text without exactly two parts becomes an empty
    /// reward, which Kept passes over.
    /// </summary>
    private static SObtain Parse(string reward) => reward.Split(':') is [var code, var value] ? new SObtain(int.Parse(code), int.Parse(value)) : default;

    /// <summary>Checks that the server has booked the rewards that were shown. A box with random contents only promises how many things it brings.</summary>
    private static void Kept(string what, SObtain[] shown, List<SObtain> booked)
    {
        // Put together before the loop, because that removes entries from booked and the message
        // would lack them.
        var told = $"{what}: {string.Join(", ", shown.Select(static reward => $"{reward.Kind} {reward.giftValue}"))} became {string.Join(", ", booked.Select(static reward => $"{reward.Kind} {reward.giftValue}"))}";
        var drawn = 0;
        foreach (var reward in shown.Where(static reward => reward is { giftType: not 0, giftValue: not 0 }))
        {
            // Each match is removed, so a reward shown twice has to be booked twice.
            if (Draws.PoolOf(reward.Kind) != null) drawn += reward.giftValue;
            else Assert.True(booked.Remove(booked.Find(one => one.giftType == reward.giftType && one.giftValue == reward.giftValue)), told);
        }
        // What is left has to be exactly the drawn things. A box of 3 beside 100 rubies needs four
        // entries: the rubies are removed and three remain. Any surplus fails as well.
        Assert.True(booked.Count == drawn, told);
    }

    /// <summary>Marks all missions of a player as done, whatever they measure.</summary>
    private void Fulfil(ServerPlayer player) =>
        server.As(player, static call => call.Store.Run($"UPDATE mission SET curr = goal, kind = {(int)EMissionType.UseDen} WHERE sn = {call.Player}"));
}
