/*
 * Turns the server's clock forwards and back, or moves it to another time zone, and checks what
 * players then receive, keep or are refused. The tests share one server and therefore one clock,
 * while each joins players of its own. Some end with the clock where they found it, others leave
 * it a minute, an hour or two days ahead, so a new test can't count on a certain date at its
 * start. Whoever changes the time zone has to set it back to UTC for the tests that follow.
 */
namespace GameLib.Tests;

/// <summary>The clock of the machine is turned, by accident or to gain something.</summary>
public sealed class ClockTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task ClockThatWasAheadHoldsNothingUp()
    {
        // The blueprint's number is 70300201, and finishing it has to yield the jacket, 50,000,000
        // below.
        const int jacket = 20300201, blueprint = jacket + 50_000_000;
        using var player = await server.Join("미래에서");
        server.Give(player, 2, 100);
        server.Give(player, 11, blueprint);
        // What is begun from here on bears times 400 days ahead. Once the clock is back, none of
        // it may keep the player waiting that long.
        server.Clock.Turn(TimeSpan.FromDays(400));
        await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, blueprint));
        await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
        await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 1));
        await player.Ask(new FNetProtocol.BlackMarketList.Req());
        var neighbour = (await player.Ask(new FNetProtocol.GetStreetPlayers.Req())).street[0].ranker[0];
        await player.Ask(new FNetProtocol.StreetHeartReq.Req(neighbour));
        server.Clock.Turn(TimeSpan.FromDays(-400));

        Assert.Equal(jacket, (await player.Ask(new FNetProtocol.BlueprintAssemblyComplete.Req(1))).obtains[0].giftValue);
        // A list kept from the wrong time would end some 400 days from now, so an end within a day
        // (86400 seconds) shows that a new one was made.
        Assert.True((await player.Ask(new FNetProtocol.BlackMarketList.Req())).bmk.toTs < server.Clock.Seconds + 86400);
        await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 1));
        await player.Ask(new FNetProtocol.StreetHeartReq.Req(neighbour));
        // Read before the stage begins, because the value has to be the same again an hour after
        // that.
        var before = (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.h;
        await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
        server.Clock.Turn(TimeSpan.FromHours(1));
        Assert.Equal(before, (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.h);
    }

    [Fact]
    public async Task DatesOfAClockThatWasAheadComeAgain()
    {
        using var player = await server.Join("두번의그날");
        var week = TimeSpan.FromDays(7);
        await player.Ask(new FNetProtocol.Attendance.Req());
        server.Clock.Turn(week);
        await player.Ask(new FNetProtocol.Attendance.Req());
        using var other = await server.Join("한번왔던이");
        // This leads back to one minute after the start, on a date that the player has already
        // attended.
        server.Clock.Turn(TimeSpan.FromMinutes(1) - week);
        await player.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        // The other player joined when the clock showed almost a week more than it does at this
        // sign-in. The player who really came last has to be found all the same, so comparing
        // times alone wouldn't do.
        Assert.Equal(player.GuestId, server.Server.FindAccount(1));
        Assert.Empty((await player.Ask(new FNetProtocol.Attendance.Req())).obtains);
        server.Clock.Turn(week);
        // The player has attended on this date before, while the clock was ahead, and still gets
        // its gifts now. A turn of a single day is treated differently, as
        // EachDateBringsItsGiftsOnce shows.
        Assert.NotEmpty((await player.Ask(new FNetProtocol.Attendance.Req())).obtains);
        server.Clock.Turn(-week);
    }

    [Fact]
    public async Task ClockThatIsAheadForAMomentDeletesNothing()
    {
        const int part7Days = 91, hairband = 30600001;
        using var player = await server.Join("선물그대로");
        using var leaving = await server.Join("일주일고민");
        server.Give(player, part7Days, hairband);
        await leaving.Ask(new FNetProtocol.AccountDelete.Req());
        server.Clock.Turn(TimeSpan.FromDays(40));
        // Requests of somebody else at the later time give the server an occasion to clear away
        // what seems to have expired.
        using (var other = await server.Join("그사이에")) await other.Ask(new FNetProtocol.FollowFriend.Req([player.Number], 0));
        // Mail and rented part are hidden while the clock is ahead, but must be there again
        // afterwards. Expiry therefore has to be judged when they are read, not made final by
        // deleting them at once.
        Assert.DoesNotContain((await player.Ask(new FNetProtocol.GetMailInfo.Req("a"))).mails, static mail => mail.titleCode == "inbox_welcome");
        Assert.Empty((await player.Ask(new FNetProtocol.GetParts.Req())).rents);
        server.Clock.Turn(TimeSpan.FromDays(-40));

        Assert.Contains((await player.Ask(new FNetProtocol.GetMailInfo.Req("a"))).mails, static mail => mail.titleCode == "inbox_welcome");
        Assert.Equal(hairband, Assert.Single((await player.Ask(new FNetProtocol.GetParts.Req())).rents).clothId);
        // The deletion was requested before the 40 days went by. Both requests can only be
        // answered if the account has outlived them.
        await leaving.Ask(new FNetProtocol.AccountDeleteCancel.Req(1, leaving.GuestId));
        await leaving.Ask(new FNetProtocol.SignIn.Req(1, leaving.GuestId, 31, "", ""));
    }

    [Fact]
    public async Task MasterStageCountsForTheSeasonInWhichItBegan()
    {
        using var player = await server.Join("월말공연");
        var season = (await player.Ask(new FNetProtocol.MasterChallengeInfo.Req())).mlBundle;
        var key = (await player.Ask(new FNetProtocol.MasterStageBegin.Req(season, 1))).beginKey;
        // From any date, 31 days lead into another calendar month. The season has to be a
        // different one by then, or the rest would prove nothing.
        server.Clock.Turn(TimeSpan.FromDays(31));
        Assert.NotEqual(season, (await player.Ask(new FNetProtocol.MasterChallengeInfo.Req())).mlBundle);
        // The key from the beginning still earns the gifts of the old season, whereas beginning
        // another stage in that season is refused.
        Assert.NotEmpty((await player.Ask(new FNetProtocol.MasterStageClear.Req(season, 1, key, 9, 90_000))).obtains);
        await player.Refused(new FNetProtocol.MasterStageBegin.Req(season, 1));
        server.Clock.Turn(TimeSpan.FromDays(-31));
    }

    /// <summary>In many countries a Sunday in autumn has 25 hours. What goes on until midnight goes on in the last one, too.</summary>
    [Theory]
    [InlineData("긴주시작", -7 * 24 - 0.5)]
    [InlineData("긴일요일", -0.5)]
    public async Task TheLongestDayIsWhole(string nick, double hours)
    {
        // The clocks go back on Sunday, 25 October 2026, so that week has 169 hours. With -168.5
        // hours the test starts at 0:30 on Monday the 19th, in summer time, and with -0.5 at 23:30
        // on the long Sunday. Counting seven days of 24 hours from the week's start would end it
        // an hour early.
        using var player = await server.Join(nick);
        // In a floating rule, week 5 stands for the last such weekday of the month.
        var (march, october) = (TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, 2, 0, 0), 3, 5, DayOfWeek.Sunday),
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, 3, 0, 0), 10, 5, DayOfWeek.Sunday));
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), march, october);
        var midnight = new DateTimeOffset(2026, 10, 26, 0, 0, 0, TimeSpan.FromHours(1));
        // Kept as a difference from whatever the clock shows, so that the same amount can be taken
        // back at the end.
        var way = midnight.AddHours(hours) - server.Clock.GetUtcNow();
        server.Clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(1), "", "", "", [summer]));
        server.Clock.Turn(way);

        var end = midnight.ToUnixTimeSeconds();
        Assert.Equal(end, (await player.Ask(new FNetProtocol.Bedges.Req())).bossSchedule.to);
        Assert.Equal(end, (await player.Ask(new FNetProtocol.GetTopRanker.Req())).wTs);
        Assert.All((await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList, contest => Assert.Equal(end, contest.toTs));
        // All stages of the event tower are still open: the week's challenge, the stage of the day, and two that last for the season.
        Assert.Equal(4, (await player.Ask(new FNetProtocol.EventStage.Req())).evStage.Count);
        server.Clock.SetLocalTimeZone(TimeZoneInfo.Utc);
        server.Clock.Turn(-way);
    }

    [Fact]
    public async Task EachDateBringsItsGiftsOnce()
    {
        using var player = await server.Join("시간여행자");
        Assert.Equal(1, await Stamp());
        var missions = await Missions();
        server.Clock.Turn(TimeSpan.FromDays(1));
        Assert.Equal(2, await Stamp());
        missions = await Missions();
        for (var i = 0; i < 3; i++)
        {
            // The clock goes a day back, forth and back again. On both dates the stamp stays at 2
            // and the missions stay those of the later date.
            server.Clock.Turn(TimeSpan.FromDays(i % 2 == 0 ? -1 : 1));
            Assert.Equal((2, missions), (await Stamp(), await Missions()));
        }
        // Five hours to the east can move the local date by one day at most, to the second date,
        // which has been counted already.
        server.Clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("near", TimeSpan.FromHours(5), "", ""));
        Assert.Equal((2, missions), (await Stamp(), await Missions()));
        server.Clock.SetLocalTimeZone(TimeZoneInfo.Utc);
        // The loop ended on the first date, so two days lead to the third, the first one that is
        // new.
        server.Clock.Turn(TimeSpan.FromDays(2));
        Assert.Equal(3, await Stamp());

        async Task<int> Stamp() => (await player.Ask(new FNetProtocol.Attendance.Req())).day;
        async Task<string> Missions() => string.Join(' ', (await player.Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr.Select(static mission => mission.dmsId));
    }
}
