/*
 * Opens the game's start screen for a player with a made-up record and goes through the map, the
 * ranking, the chapter list, the stage window and a lesson. Build writes the record and sets the
 * transport before the scene opens, because the map reads them when it appears. The steps reach
 * the screen through Screen and Map, which look it up anew on each use. The last steps pretend
 * that a stage was just won, to see the avatar walk on.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The chapter map of a player who has come to the third chapter, and what opens from it.</summary>
public sealed class ChapterMapScene : TestScene
{
    public override void Build()
    {
        var player = PlayerInfo.Instance;
        ANetManager.Instance.transport = new BusyCity();
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, fp = 900 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, h = 4, hMax = 5, hRemain = 600 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.PUZZLE_ENTRY);
        // Takes the second stage of chapter 3 as the one reached, so the map has two finished
        // chapters and a third that has just begun.
        Reach(PuzzleDataTable.GetPuzzleChapterStageInfo(3)[1]);
        var scenes = World.Current.Scenes;
        // The value is dropped; the property is read only for what reading it sets up before the
        // scene opens.
        _ = CommonUIInstance.instance;
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        GameScenes.Define(scenes);
        scenes.Open("GameStart");
        Step("the map of the chapter", static () => { }, static () => Map.CenterChapter == 3);
        Step("is there", static () => { });
        // The ranking counts as open only when it shows player 1, the one that was asked for.
        Step("who is best", static () => Map.ViewRanker(1), static () => Screen.GetBelow<GameStartRanker>()!.Sn == 1);
        Step("at a stage", static () => EscapeManager.instance.EscapePop());
        Step("all chapters", static () => Screen.GetBelow<GameStartChapterViewer>()!.OnEnter(3));
        Step("are in a list", static () => { });
        Step("down to the last", static () => Screen.GetBelow<ListView<ItemPuzzleChapter>>()!.ScrollTo(PuzzleDataTable.normalPuzzleChapterCount - 1));
        Step("which is left", static () => EscapeManager.instance.EscapePop());
        // The arrow only starts the move; the next step waits until chapter 2 is in the centre.
        Step("the chapter before", static () => Map.SetArrowMove(true));
        Step("is won", static () => { }, static () => Map.CenterChapter == 2);
        Step("a stage", static () => CommonUIInstance.instance.gameStart.Set(23, 0, EChallengeRule.None));
        Step("can begin", static () => { }, static () => CommonUIInstance.instance.gameStart.btnPlay.Object.IsVisible);
        // The index ^1 takes the last stage of the first chapter.
        Step("a rival", static () => CommonUIInstance.instance.gameStart.Set(PuzzleDataTable.GetPuzzleChapterStageInfo(1)[^1], 0, EChallengeRule.None));
        Step("waits", static () => { });
        Step("a stage of the event town", static () => CommonUIInstance.instance.gameStart.Set(200001, 1, EChallengeRule.None));
        Step("tells its story again", static () => CommonUIInstance.instance.gameStart.btnEventTownShowDialog.Click());
        Step("is left", static () => CommonUIInstance.instance.gameStart.Set(23, 0, EChallengeRule.None));
        Step("the skills", static () => CommonUIInstance.instance.gameStart.btnPerfSkill.Click());
        Step("can be chosen", static () => CommonUIInstance.instance.gameStart.ForceExit());
        for (var chapter = 1; chapter <= PuzzleDataTable.normalPuzzleChapterCount; chapter++)
        {
            // The loop has a single counter for all its rounds, and the steps run after the loop
            // has ended. Without this copy they would all ask for the chapter after the last.
            var shown = chapter;
            Step($"the face of chapter {chapter}", () => Map.SetCenterChapter(shown));
        }
        Step("the first chapter again", static () => Map.SetCenterChapter(1));
        Step("is explained, and stays in sight", static () => Explain("TutorialChapterPivot", TutorialDataTable.GetTutorial(1001)[1]));
        Step("until it is seen", static () => World.Current.Single<TutorialView>().Hidden());
        // Setting the last cleared stage one behind the last stage makes it look as if the player
        // has just moved up by one. Open then makes the map compare the two and send the avatar on
        // its way.
        Step("a stage was won", static () =>
        {
            PlayerInfo.Instance.puzzle.previousLastClearStage = PlayerInfo.Instance.puzzle.lastStage - 1;
            Map.Open();
        });
        Step("the avatar goes on", static () => { });
        Step("to the next", static () => { });
        Step("and stands there", static () => { }, static () => !Map.IsWalking);
    }

    /// <summary>
    /// Goes through all loaded scenes, since the name of the object is known but not which scene
    /// holds it. First throws when none has it, so the result is not null, but it must not be used
    /// before the scene is loaded.
    /// </summary>
    private static SceneObject Screen => World.Current.Scenes.Loaded.Select(static scene => scene.Find("GameStart")).First(static found => found != null)!;

    private static GameStartChapterController Map => Screen.GetBelow<GameStartChapterController>()!;

    /// <summary>
    /// Lays a lesson over the map with a hole around the named place. The canvas order of 1000
    /// keeps it above the other windows, and it stays until a later step hides it.
    /// </summary>
    private static void Explain(string place, STutorial line)
    {
        var box = Screen.GetBelow<GameStartMain>()!.Object.Find(place)!.Get<UiBox>()!;
        // Offset is taken as the middle of the box, so half the size is taken off to get the
        // corner: an offset of (100, 40) and a size of (60, 20) give a corner at (70, 30).
        var lit = new Rect(box.Offset - box.Size / 2, box.Size);
        var view = new SceneObject("Lesson").Add(new Canvas { Order = 1000 }).AddPart(new TutorialView()).Fill();
        view.hole.Set(lit, default);
        view.talk.Set(line, lit, view.Box.Area, isWaiting: true);
    }

    /// <summary>Sets the stage that the player has reached. All stages before it are won, with different numbers of stars.</summary>
    private static void Reach(int stage)
    {
        var records = PlayerInfo.Instance.puzzle.chapterInfoContainer;
        for (var chapter = 1; chapter <= PuzzleDataTable.ConvertPuzzleStageToChapter(stage); chapter++)
        {
            var ids = PuzzleDataTable.GetPuzzleChapterStageInfo(chapter);
            // Stages beyond the one reached are left out, and that one itself has neither stars
            // nor score. The others get one to three stars by their number: 10 gives 2, 11 gives 3
            // and 12 gives 1.
            var stages = ids.Where(id => id <= stage).Select(id => id == stage
                ? new SPuzzleStage { stage = id }
                : new SPuzzleStage { stage = id, star = id % 3 + 1, score = 90000 }).ToList();
            // maxStar counts all stages of the chapter, also those not yet reached, while sumStar
            // adds only what the list holds. A chapter of ten stages has a maxStar of 30 even when
            // only two of them are listed.
            records[chapter] = new SChapters { chapter = chapter, stages = stages, maxStar = ids.Length * 3, sumStar = stages.Sum(static row => row.star), starReward = chapter == 1 ? 2 : 0 };
        }
    }
}
