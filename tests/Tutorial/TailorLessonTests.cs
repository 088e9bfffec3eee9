using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>The tailor's lesson, which is due with the next visit to the menu from level 5 on.</summary>
public sealed class TailorLessonTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private const int Socks = 31000001, CJacket = 20300202, AJacket = 20300101, SJacket = 20300301;

    [Theory]
    [InlineData("양말", Socks, false, AJacket, Socks, CJacket)]
    [InlineData("낮은등급", CJacket, false, SJacket, CJacket, AJacket)]
    [InlineData("좋은것만", AJacket, true, SJacket, AJacket)]
    public void OneVisitIsEnoughAndNothingDearIsTakenUnasked(string nick, int taken, bool isAsked, params int[] owned)
    {
        var beginner = Begin(nick, call => Own(call, owned));
        var (visits, last) = (0, "");
        var hidden = new HashSet<string>();
        Follow(beginner, () => Player.tutorial.isProceeded(ETutorialNumbering.DisassemblyReward) && !Player.inventory.IsOwnParts(taken), () =>
        {
            var place = CanvasMain.instance?.loadSceneName ?? "";
            if (place != last && place == "TailorShop") visits++;
            last = place;
            if (CommonUIInstance.instance.lesson is { finger: var finger } lesson)
            {
                hidden.UnionWith(TutorialPlaces.Words()
                    .Where(word => finger.IsTappingAt(lesson.Here(TutorialPlaces.PixelsOf(word.Box, word.Written)).Center)).Select(static word => word.Text));
            }
        });
        Assert.Empty(hidden);
        Assert.Equal(1, visits);
        Assert.All(owned.Where(part => part != taken), static part => Assert.True(Player.inventory.IsOwnParts(part)));
        Assert.Equal(isAsked, beginner.Agreed.Exists(question => question.Contains(LanguageDataTable.GetObjectLanguage($"{taken}"), StringComparison.Ordinal)));
    }

    /// <summary>A player who wants to make clothes after a play gets the lesson first, and can't spoil anything while its garment is being sewn.</summary>
    [Fact]
    public void TheWayFromAPlayLeadsToTheLesson()
    {
        CommonModulesInstance.instance.isPuzzleAtGotoTailorShop = true;
        var beginner = Begin("새옷입자", ReachTheTailor);
        var visits = 0;
        var seconds = 0f;
        var last = "";
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.AssemblyCompleteReward), () =>
        {
            var place = CanvasMain.instance?.loadSceneName ?? "";
            if (place != last && place == "TailorShop") visits++;
            last = place;
            if (CommonUIInstance.instance.IsBusy || Player.inventory.GetSlotBpAssembly(1).doneTs == 0) return;
            Assert.True(TutorialGuide.IsHolding, $"free after {seconds} s");
            Clock.Turn(TimeSpan.FromSeconds(1 / 30f));
            seconds += 1 / 30f;
        });
        Assert.Equal(1, visits);
        // Sewing takes three seconds. The clocks only count whole ones, so it can take longer here, or no time at all if an answer took as long.
        Assert.InRange(seconds, 0, 6);
    }

    /// <summary>A pack may have brought the garment that the lesson would make.</summary>
    [Fact]
    public void ThereIsNothingToSewForWhoOwnsItAlready()
    {
        var beginner = Begin("벌써있음", static call =>
        {
            ReachTheTailor(call);
            call.Give(new SObtain(EPresentType.PARTS, SInventory.ASSEMBLY_TUTORIAL_FEMALE_BLUEPRINT_ID - ItemNumber.BlueprintOffset));
        });
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.DisassemblyReward), static () => { });
        Assert.DoesNotContain("lesson_1050_1", beginner.Seen);
    }

    /// <summary>The game was closed while the lesson's garment was being sewn, perhaps before that step of the lesson was stored.</summary>
    [Theory]
    [InlineData("바늘", ETutorialNumbering.None)]
    [InlineData("실패", ETutorialNumbering.AssemblyBlueprint)]
    public void WhatTheLessonHasSewnIsTakenAfterTheNextStart(string nick, ETutorialNumbering known)
    {
        var beginner = Begin(nick, call =>
        {
            ReachTheTailor(call);
            Assert.True(call.Claim("tailor lesson", 1));
            Tailor.Add(call, new Tailor.Making(1, SInventory.ASSEMBLY_TUTORIAL_FEMALE_BLUEPRINT_ID, call.Now, Lesson: true));
            call.Store.Run($"UPDATE player SET tutorial = tutorial | {(int)known} WHERE sn = {call.Player}");
        });
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.DisassemblyReward), static () => { });
        Assert.Equal(0, Player.inventory.GetSlotBpAssembly(1).bpId);
    }

    /// <summary>One of the menu's leaflets, which advertise something, may lead to the tailor before the lesson.</summary>
    [Fact]
    public void NobodyIsHeldForWhatWasBegunWithoutTheLesson()
    {
        var beginner = Begin("혼자먼저", static call =>
        {
            ReachTheTailor(call);
            Tailor.Add(call, new Tailor.Making(1, SInventory.ASSEMBLY_TUTORIAL_FEMALE_BLUEPRINT_ID, call.Now + 1800, Lesson: false));
        });
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.DisassemblyReward), static () => { });
        Assert.NotEqual(0, Player.inventory.GetSlotBpAssembly(1).bpId);
    }

    /// <summary>
    /// A player who follows one of the menu's leaflets, which advertise something, isn't held up by the lesson where it leads, and has the
    /// lesson afterwards.
    /// </summary>
    [Fact]
    public void ALeafletsWayIsFree()
    {
        var beginner = Begin("전단지", ReachTheTailor);
        Until(static () =>
        {
            // The rewards for the new level lie over the leaflet.
            TakeNote();
            return ButtonOf("Go") is { } way && TutorialPlaces.IsUsable(way.Object) && TutorialPlaces.IsOpen(way.Object);
        }, "the leaflet is there");
        Touch(ButtonOf("Go")!.Box);
        Until(static () => CanvasMain.instance!.loadSceneName.Length > 0 && !CommonUIInstance.instance.IsCovered, "the leaflet leads on");
        for (var i = 0; i < 60; i++) Frame();
        Assert.False(TutorialManager.isTutorialProgress);
        PressEscape();
        Follow(beginner, static () => CanvasMain.instance!.loadSceneName == "TailorShop", static () => { });
    }

    /// <summary>Leaves the player only with these clothes and what is worn. The lesson's steps of sewing are done.</summary>
    private static void Own(Call call, int[] parts)
    {
        ReachTheTailor(call);
        call.Store.Run($"UPDATE player SET tutorial = tutorial | {(int)(ETutorialNumbering.AssemblyBlueprint | ETutorialNumbering.AssemblyCompleteReward)} WHERE sn = {call.Player}");
        var look = call.Avatar(call.Player);
        int[] worn = [look.f, look.h, look.j, look.p, look.s, look.c, look.t];
        foreach (var id in call.Store.Rows($"SELECT id FROM belonging WHERE sn = {call.Player}", static row => row.GetInt32(0)))
        {
            if (ItemNumber.IsPart(id) && !worn.Contains(id))
                call.Store.Run($"DELETE FROM belonging WHERE sn = {call.Player} AND id = {id}");
        }
        call.Give([.. parts.Select(static part => new SObtain(EPresentType.PARTS, part))]);
    }
}
