/*
 * Opens a stage, adds the developer's panel to its HUD, and shows the debug drawing while blocks
 * move in slow motion. It then puts everything back and plays the cymbals by touching them where
 * they are. The steps share the puzzle's singletons and the world's clock, so the one that ends
 * the debug view must run before the cymbals.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The developer's view of a board, and the game of the cymbals.</summary>
public sealed class DeveloperScene : TestScene
{
    public override void Build()
    {
        OfflineGameOperator.instance.initialStageId = 51;
        PlayScene.OpenPuzzle();
        // The HUD belongs to the puzzle's scene, so it can be found only after OpenPuzzle.
        var info = World.Current.Scenes.Active.Find("HUD")!.Get<Canvas>()!.AddPart(new PuzzleDevPresenter());
        for (var i = 0; i < 3; i++) Step("the stage is ready", static () => { });
        Step("what blocks do", static () =>
        {
            PuzzleDebug.instance.debug.Value = true;
            PuzzleDebug.instance.DrawLinks();
            // Resting blocks have nothing to show, and moving ones can only be read in slow motion.
            var board = PzlBoardManager.instance;
            // Hits the lowest row, from a copied list, since a hit may change the tiles.
            foreach (var tile in board.Tiles.Values.Where(tile => tile.LocalPlace.Y == board.yPosMin).ToArray()) tile.Hit(new HitSourceData(EBlockType.None, HitType.ByItem, 1));
            PuzzleManager.instance.SetState(EPuzzleState.Play);
            // At this pace one second of play takes nearly seven.
            World.Current.Clock.Pace = 0.15f;
        });
        Step("what is known of the play", () =>
        {
            info.Shown(true);
            info.PrintInfo(PuzzleDevPresenter.PuzzleInfo.PuzzleState, $"{PuzzleManager.instance.state.CurrentValue}");
        });
        Step("neither", () =>
        {
            // The clock is shared, and the cymbals would otherwise come in slow motion.
            World.Current.Clock.Pace = 1;
            PuzzleDebug.instance.debug.Value = false;
            info.Hidden();
        });
        Step("three cymbals", static () => CymbalManager.instance.Start(CymbalManager.instance.Play()));
        Step("come", static () => { });
        Step("one is struck", static () => CymbalManager.instance.OnScreenTouched(CymbalManager.instance.cymbals[0].Object.Position));
        Step("the next", static () => CymbalManager.instance.OnScreenTouched(CymbalManager.instance.cymbals[1].Object.Position));
    }
}
