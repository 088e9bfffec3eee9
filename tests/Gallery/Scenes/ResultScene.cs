/*
 * Lays the panel for a play's result, the daily mission panel and two event panels on one canvas,
 * then queues steps that fill them. The scores come from the star thresholds of level 3, so they
 * follow the data table. The steps share PuzzleManager: the local Show puts a score there before
 * it asks ClearedPlay.OfPlay(), and a level id or game type set by one step stays for those after
 * it.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The result of a play, as good and as bad as it can be.</summary>
public sealed class ResultScene : UiScene
{
    protected override void Compose()
    {
        _ = CommonUIInstance.instance;
        _ = CommonModulesInstance.instance;
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        var play = PuzzleManager.instance;
        play.levelId.Value = 3;
        var (one, two, three) = PuzzleDataTable.GetPuzzleLevelScore(3);
        PlayerInfo.Instance.avatar.SetExp(220);
        var result = Canvas.AddPart(new UIPuzzleResult()).Fill();
        var missions = Canvas.AddPart(new DailyMissionPuzzleResult()).At(Anchor.TopLeft, 14, -10);
        // The second number of each entry (50, 53, 57, 58, 51) comes back as the kind in the first
        // step, so the two lists must change together.
        PlayerInfo.Instance.dailyQuest.Take([new(1, 50, 84, 100, 0, 0), new(7, 53, 17, 15, 0, 1), new(11, 57, 1, 1, 0, 1), new(12, 58, 4, 10, 0, 0), new(13, 51, 61, 100, 0, 0)]);
        Step("three stars at first try", () =>
        {
            Show(three + 25_340, 0, 0);
            foreach (var (kind, count) in new[] { (50, 46), (53, 6), (57, 1), (58, 3), (51, 40) }) missions.AddDailyMissionResult((EMissionType)kind, count);
            missions.ShowDailyMissionResult();
        });
        Step("and they stay", static () => { });
        Step("two stars, once there were three", () => Show(two, 3, three));
        Step("and they stay", static () => { });
        Step("one star", () => Show(one, 0, 0));
        Step("and it stays", static () => { });
        // One point below the first threshold, with that threshold itself as the earlier score.
        Step("no star", () => Show(one - 1, 1, one));
        Step("a license", () =>
        {
            PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.License;
            play.levelId.Value = 100_302;
            Show(48_250, 0, 0);
        });
        Step("and it stays", static () => { });
        Step("the show stage", () =>
        {
            play.levelId.Value = 700_000;
            Show(12_480, 0, 0);
        });
        Step("and it stays", static () => { });
        var eventResult = Canvas.AddPart(new UIEventPuzzleResult()).Fill().Hidden();
        var eventObtain = Canvas.AddPart(new UIEventPuzzleObtain()).Fill().Hidden();
        Step("an event stage", () =>
        {
            result.ShowResult(false);
            play.levelId.Value = 200_001;
            // Show isn't called here, so curScore still holds the 12,480 of the show stage; the
            // score of 84,300 is laid over the copy instead.
            eventResult.UpdateResultValues(ClearedPlay.OfPlay() with { Score = 84_300, Exp = 10, Den = 30, ExtraDen = 5 });
        });
        Step("and it stays", static () => { });
        Step("its reward", () => eventObtain.Set(new SObtain { giftType = 2, giftValue = 5 }, true));
        Step("is taken", static () => { });

        void Show(int score, int starsBefore, int scoreBefore)
        {
            // Must come before OfPlay(), as the score isn't among the values overridden below.
            play.curScore.Value = score;
            result.UpdateResultValues(ClearedPlay.OfPlay() with { StarsBefore = starsBefore, ScoreBefore = scoreBefore, Exp = 10, ExtraExp = 5, Den = 11, ExtraDen = 12 });
        }
    }
}
