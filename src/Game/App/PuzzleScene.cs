/*
 * Sets up a puzzle in steps that the caller drives by enumerating Build. Build opens the picture
 * bundles and reads the dance motions in a background task, and once that task has ended it has
 * Compose create all scene objects in one go. Compose creates the view first, because its cameras
 * serve the HUD, the windows and the presenters, and then picks the presenter by the game type in
 * PlayerInfo. Leave is registered there as the way out of the play.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Missions;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Puzzle;
using GameLib.Pvp;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Builds the scene of the puzzle: the stage, the board, the counters and the play itself.</summary>
public static class PuzzleScene
{
    /// <summary>Above the highest order that parts of the HUD normally use, so that collected blocks fly over them.</summary>
    private const int AboveHud = 500;

    /// <summary>Windows are drawn over the HUD.</summary>
    private const int WindowOrder = 1;

    /// <summary>
    /// The bundles that Build opens and prepares before anything else.
    /// </summary>
    private static readonly string[] pictures = [BoardArt.BundleName, FxArt.BundleName, "img_icon"];

    /// <summary>
    /// As an iterator it does nothing until it is enumerated, and Compose runs only if the caller
    /// goes on to the end. The yielded numbers rise from 0.2 to 0.5 and then stay at 0.6 for as
    /// long as the dances are being read.
    /// </summary>
    public static IEnumerable<float> Build()
    {
        // A bundle for which Open gives null is passed over, so it doesn't stop the others.
        foreach (var name in pictures) _ = ResourcesLoader.Open(name, BundlePriority.Kept)?.Prepare();
        // Reading all dances takes as long as a frame.
        var dances = ResourcesLoader.Open(PuzzleAvatarController.MIDDLE_ASSET_NAME, BundlePriority.Timed);
        // Runs beside the game, so the steps go on meanwhile. Without a bundle the task ends at
        // once with null.
        var reading = Task.Run(() => dances?.LoadAll<MotionClip>());
        yield return 0.2f;
        // Both art classes get their bundles before Compose runs, so that parts built there find
        // them set.
        BoardArt.bundle = ResourcesLoader.Open(BoardArt.BundleName, BundlePriority.Kept);
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        yield return 0.5f;
        // If reading the dances fails, they are read again when they are needed.
        while (!World.Current.HasEnded(reading)) yield return 0.6f;
        Compose();
    }

    /// <summary>Asks whether to leave the play. A match with other players can't be paused for that question.</summary>
    internal static void Leave()
    {
        // Versus play ends here with a notice, so the connection below is not cut in the middle of
        // a match.
        if (PlayerInfo.Instance.puzzle.kind.IsVersus)
        {
            CommonUIInstance.instance.noticeWindow.Set(ENoticeType.Hint, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_BATTLE_GOES_ON"));
            return;
        }
        CommonModulesInstance.instance.netDuelConnector.Disconnect();
        WayOut.AskForMain();
    }

    /// <summary>
    /// Handed only to the presenter of the default case. The window gets its stage first and is
    /// then told to follow the result.
    /// </summary>
    private static void OfferStage(int stage)
    {
        var window = CommonUIInstance.instance.gameStart;
        window.Set(stage, 0, EChallengeRule.None);
        window.FollowResult();
    }

    /// <summary>
    /// The order matters: view, HUD, effects and films each have to exist before the later steps
    /// that refer to them.
    /// </summary>
    private static void Compose()
    {
        WayOut.Is(Leave);
        var view = new SceneObject("View").Add<PuzzleView>();
        new SceneObject("World").Add<PuzzleWorld>();
        new SceneObject("Looks").Add<PuzzleLooks>();
        new SceneObject("Puzzle").Add<PuzzleManager>();
        ItemEffects.Compose();
        var canvas = new SceneObject("HUD").Add(new Canvas { Camera = view.hudCamera });
        var hud = canvas.AddPart(new UIPuzzleCommonHud()).Fill();
        hud.chatPlace.AddPart(new PlayChat()).Fill();
        // The view needs the HUD's board place before its update, and PlaceSpots is subscribed
        // first so that a move raised by that update reaches the HUD, too.
        view.boardPlace = hud.boardCenterPos;
        view.Moved += hud.PlaceSpots;
        // Called by hand, so that the view has been updated once before the presenters are built.
        view.LateUpdate();
        FxManager.instance.OrderOverHud = canvas.FirstOrder + AboveHud;
        foreach (var flying in (ReadOnlySpan<SceneObject>)[MsnBlockFactory.instance.Object, DanceSoulFactory.instance.Object])
        {
            // Reuses a group that the factory's object already has. With a first order of 10, both
            // groups would get 510, the same as the effects over the HUD.
            var flights = flying.GetOrAdd<DrawGroup>();
            (flights.Layers, flights.Order) = (PuzzleLayers.Hud, canvas.FirstOrder + AboveHud);
        }

        var films = new SceneObject("Films").Add<PuzzleFxLoader>();
        var windows = new SceneObject("Game", null, false).Add(new Canvas { Camera = view.hudCamera, Order = WindowOrder });
        // Duels and battle royals are given the film loader itself. The world boss and all other
        // types get a dance time part instead, which is added to the HUD only when their case
        // runs.
        switch (PlayerInfo.Instance.puzzle.gameType)
        {
            case EPuzzlePlayType.PvP1_1:
                windows.AddPart(new DuelGamePresenter { HUD = hud, puzzleCamera = view.puzzleCamera, fxLoader = films }).Fill();
                break;
            case EPuzzlePlayType.BattleRoyal:
                windows.AddPart(new BattleRoyalPresenter { HUD = hud, puzzleCamera = view.puzzleCamera, fxLoader = films }).Fill();
                break;
            case EPuzzlePlayType.WorldBoss:
                windows.AddPart(new WorldBossPresenter { HUD = hud, puzzleCamera = view.puzzleCamera, danceTimeFx = AddDanceTime() }).Fill();
                break;
            default:
                windows.AddPart(new PuzzleGamePresenter
                {
                    HUD = hud,
                    puzzleCamera = view.puzzleCamera,
                    danceTimeFx = AddDanceTime(),
                    offerAgain = static declined => CommonUIInstance.instance.gameStart.SetAgain(declined),
                    offerStage = OfferStage,
                    resulted = static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General, isAside: true, height: 45),
                }).Fill();
                break;
        }
        // Takes the windows' object rather than a presenter, so it is built the same way whichever
        // case ran above.
        new SceneObject("Controller").Add(new PuzzlePresenterController
        {
            gamePresenter = windows.Object,
            fxLoder = films,
            dailyMissionPuzzleResult = windows.AddPart(new DailyMissionPuzzleResult()).At(Anchor.TopLeft, 14, -10),
        });

        PuzzleDanceTimeFx AddDanceTime() => hud.dancerPlace.AddPart(new PuzzleDanceTimeFx { fxLoader_ = films, makeRoom = hud.MakeRoom }).Fill();
    }
}
