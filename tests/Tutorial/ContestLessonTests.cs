/*
 * Follows a beginner through the lessons about packs and contests. Each test has Begin set up a
 * player through a callback on the server's data, marks the stories as known, opens a screen and
 * lets Follow run until a condition holds. What the beginner has seen by then, or which packs were
 * selected, is checked afterwards. The last test has no such check: there, reaching the condition
 * is the proof.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class ContestLessonTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>The clothes for the first contest come out of the first packs.</summary>
    [Fact]
    public void WhoGoesToTheContestsFirstIsLedToThePacks()
    {
        var beginner = Begin("구경먼저", Prepare);
        KnowTheStories();
        Open(EMAIN_UI_TYPE.CONTEST);
        // Something has to be lit before the beginner acts, or it would begin to play freely on
        // the contest screen.
        Until(static () => TutorialGuide.instance?.Lit != null, "the way back");
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.StylePackFreeOpen), static () => { });
        Assert.Equal(["lesson_1040_1", "lesson_1040_2"], beginner.Seen.Take(2));
    }

    /// <summary>The lesson begins with a support pack, so that it can lead from there to the pack with clothes.</summary>
    [Fact]
    public void TheFirstPackIsASupportPack()
    {
        var beginner = Begin("팩부터", Prepare);
        KnowTheStories();
        Open(EMAIN_UI_TYPE.SUPPORT_PACK);
        var opened = new List<EPresentType>();
        Follow(beginner, static () => Player.tutorial.isProceeded(ETutorialNumbering.StylePackFreeOpen), () =>
        {
            // This runs again and again during the lesson, so a pack is noted only when it differs
            // from the last one noted. Two packs in a row give two entries, however long each
            // stays selected.
            if (beginner.Seen.LastOrDefault() is "lesson_1040_3" or "lesson_1040_5" && opened.LastOrDefault() != SupportPackMain.SelectedPack) opened.Add(SupportPackMain.SelectedPack);
        });
        Assert.Equal(2, opened.Count);
        Assert.Equal(EPresentType.SUPPORT_PACK, opened[0]);
        Assert.InRange(opened[1], EPresentType.EVENT_PACK_01, EPresentType.EVENT_PACK_03);
    }

    /// <summary>The question whether to save covers everything else that the lesson lights up, so the lesson has to point at the answer.</summary>
    [Fact]
    public void WhoIsAskedToSaveTheNewOutfitIsToldTo()
    {
        int[] outfit = [20200201, 20300301, 20400301, 20500301];
        var beginner = Begin("차려입고", call =>
        {
            Prepare(call);
            // Marks as done the very step at which the other two tests end, so this player starts
            // beyond the packs. The bitwise OR keeps the steps that Prepare has set.
            call.Store.Run($"UPDATE player SET tutorial = tutorial | {(int)ETutorialNumbering.StylePackFreeOpen} WHERE sn = {call.Player}");
            call.Give([.. outfit.Select(static part => new SObtain(EPresentType.PARTS, part))]);
        }, () =>
        {
            // Returning false tells the beginner that there was nothing to do here, so it goes on
            // with its other ways until the wardrobe is visible.
            if (World.Find<DressingRoom>() is not { wardrobe: { Object.IsVisible: true } wardrobe }) return false;
            foreach (var part in outfit) wardrobe.avatar.Wear(EEnumsAvatar.enumParts[AvatarDataTable.GetAvatarParts(part).parts!], part);
            wardrobe.OnExit();
            return true;
        });
        KnowTheStories();
        Open(EMAIN_UI_TYPE.CONTEST);
        // Ends as soon as the guide's words are visible within the popup itself.
        Follow(beginner, static () => CommonUIInstance.instance.popup.Object.GetBelow<TutorialNPCTalk>() is { Object.IsVisible: true }, static () => { });
    }

    /// <summary>
    /// Brings the player as far as the tailor and then marks the tailor's three steps as done, so
    /// that they don't come before the lessons tested here.
    /// </summary>
    private static void Prepare(Call call)
    {
        const ETutorialNumbering tailor = ETutorialNumbering.AssemblyBlueprint | ETutorialNumbering.AssemblyCompleteReward | ETutorialNumbering.DisassemblyReward;
        ReachTheTailor(call);
        call.Store.Run($"UPDATE player SET tutorial = tutorial | {(int)tailor} WHERE sn = {call.Player}");
    }
}
