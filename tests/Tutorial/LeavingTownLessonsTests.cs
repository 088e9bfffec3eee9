/*
 * Leads a new player through the town's lessons while trying to leave at every step, then proves
 * that sewing, buying and playing still work. Begin gives Prepare to the server before the player
 * enters, and gives Live to the beginner for the moments when no lesson highlights anything.
 * Follow then alternates the beginner's acts with the attempt to leave until three lessons are
 * stored and none is running. The closing checks need that state, so they come after Follow.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Players who try to leave the town's lessons at each of their steps can sew, buy and play afterwards.</summary>
public sealed class LeavingTownLessonsTests(ServerFixture server) : LeavingFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>Hair, jacket, trousers and shoes.</summary>
    private static readonly int[] outfit = [20200201, 20300301, 20400301, 20500301];

    /// <summary>More blueprints than the lessons use up: a player who quits while the lesson's garment is being sewn makes another one.</summary>
    private static readonly int[] blueprints = [70300202, 70300203, 70300411, 70300421];

    /// <summary>
    /// The test sets isDressing before Follow, since Dress reads it through Live. isSewing holds
    /// what slot 1 looked like after the previous attempt to leave. xUnit makes a new instance for
    /// each case, so both start as false.
    /// </summary>
    private bool isDressing, isSewing;

    [Theory]
    [InlineData(Way.BackKey, true)]
    [InlineData(Way.BackKey, false)]
    [InlineData(Way.BackButton, true)]
    [InlineData(Way.Restart, true)]
    public void TheTownsLessonsLeadOn(Way way, bool isDressed)
    {
        isDressing = isDressed;
        // The name is made of both arguments, so the cases, which share one server, sign up under
        // different names.
        var beginner = Begin($"{(isDressed ? "다입고" : "덜입고")}{(int)way}", Prepare, Live);
        KnowTheStories();
        Follow(beginner, static () => Has(ETutorialNumbering.DisassemblyReward) && Has(ETutorialNumbering.StylePackFreeOpen)
            && Has(ETutorialNumbering.ContestRegist) && !TutorialManager.isTutorialProgress,
            () =>
            {
                TryToLeave(beginner, way);
                var wasSewing = isSewing;
                // The clock is turned only when slot 1 goes from empty to filled, so once for a
                // garment and not in every frame. Six seconds are more than the three that the
                // lesson's sewing takes.
                isSewing = Player.inventory.GetSlotBpAssembly(1).bpId != 0;
                if (isSewing && !wasSewing) Clock.Turn(TimeSpan.FromSeconds(6));
            });
        AssertCanSew();
        AssertCanBuy();
        AssertCanPlay();
    }

    private void AssertCanSew()
    {
        Open(EMAIN_UI_TYPE.TAILOR_SHOP);
        Press(static () => ButtonOf("btnAssembly"));
        // The lesson's garment may not have been fetched yet.
        if (Player.inventory.GetSlotBpAssembly(1).bpId != 0) Press(static () => ButtonOf("btnAssemblyComplete_01"));
        Press(static () => ButtonOf("btnMaking_01"));
        Press(static () => ButtonOf("BpAssemblyScroll"));
        Press(static () => ButtonOf("btnAssemblyPossible"));
        // If the slot stays empty, Follow's patience runs out and fails the test.
        Answer(static () => Player.inventory.GetSlotBpAssembly(1).bpId != 0);
    }

    private static bool Has(ETutorialNumbering lesson) => Player.tutorial.isProceeded(lesson);

    private static void Prepare(Call call)
    {
        // The outfit has to be among these gifts, because Dress later puts on exactly these parts.
        ReachTheTailor(call);
        call.Give([
            new(EPresentType.DEN, 50_000), new(EPresentType.RANKOIN, 600), new(EPresentType.PARTS_REQUISITION, 9),
            new(EPresentType.FABRIC_RED, 900), new(EPresentType.FABRIC_BLUE, 900), new(EPresentType.FABRIC_GREEN, 900),
            .. outfit.Select(static part => new SObtain(EPresentType.PARTS, part)), .. blueprints.Select(static id => new SObtain(EPresentType.BLUE_PRINT, id)),
        ]);
    }

    /// <summary>What the player does while no lesson says what to do; returns false if there was nothing to do.</summary>
    private bool Live()
    {
        if (World.Find<DressingRoom>() is { } room)
        {
            if (room.wardrobe.Object.IsVisible) Dress(room.wardrobe);
            else if (room.contest.vote.Object.IsVisible) Vote(room.contest.vote.style);
            else if (TutorialPlaces.Find("EmotionViewer") is { } gestures) gestures.GetBelow<ItemSimpleMotion>()?.btnSelet.Click();
            else return false;
            return true;
        }
        // The pattern also rejects a missing menu: with no CanvasMain, or with a place open in it,
        // there is nothing to do here.
        if (CanvasMain.instance is not { loadSceneName: "" } || TutorialManager.isTutorialProgress) return false;
        var next = Has(ETutorialNumbering.StylePackFreeOpen) ? "town_contest" : "SUPPORT_PACK";
        // A button that is missing, unusable or covered leads to Escape instead, and that counts
        // as having done something too.
        if (ButtonOf(next) is { } way && TutorialPlaces.IsUsable(way.Object) && TutorialPlaces.IsOpen(way.Object)) way.Click();
        else PressEscape();
        return true;
    }

    private void Dress(MainUIWardrobe wardrobe)
    {
        // Shoes come last in the outfit, so wearing them means that all of it is on. The first
        // call dresses and a later one leaves; without isDressing the first call leaves at once.
        if (isDressing && !wardrobe.avatar.isWearParts(EAVATAR_PARTS.SHOES))
        {
            foreach (var part in outfit)
                wardrobe.avatar.Wear(EEnumsAvatar.enumParts[AvatarDataTable.GetAvatarParts(part).parts!], part);
        }
        else
        {
            wardrobe.OnExit();
        }
    }

    private static void Vote(ContestVoteStyle vote)
    {
        // The full button goes first. Without it, the first participant whose vote button is
        // visible gets the vote, and if there is none, nothing is clicked.
        if (vote.fullBtn.Object.IsVisible)
        {
            vote.fullBtn.Click();
        }
        else
        {
            vote.Object.AllBelow<ContestVoteStyleParticipant>().Find(static stand => stand.btnVote.Object.IsVisible)?.btnVote.Click();
        }
    }
}
