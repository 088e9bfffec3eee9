/*
 * Plays a puzzle stage under a constant load of explosions while FrameTimes measures the frames.
 * Build loads the stage, opens the puzzle and adds the Fireworks component, whose coroutine lays
 * bombs and hits them in an endless loop. The steps don't drive the explosions: the first waits
 * for HaveBegun, which the coroutine sets, and the ten empty ones after it only let the loop run
 * on.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>
/// More going on than any player will ever see: bombs of all kinds come and go off without a pause. When the window
/// closes, its log says how long the frames took; those of the first seconds don't count.
/// </summary>
public sealed class BusyPlayScene : TestScene
{
    private const int Stage = 4;
    private const int Endless = 100_000;
    private const int Seconds = 10;

    public override void Build()
    {
        var level = MyPuzzleLevel.instance;
        level.LoadStage(Stage);
        // Goal and moves get the same huge number, so that neither is used up while the bombs go
        // off.
        level.missionValue = level.moves = Endless;
        OfflineGameOperator.instance.initialStageId = Stage;
        PlayScene.OpenPuzzle();
        var fireworks = new SceneObject("Fireworks").Add<Fireworks>();
        Step("the first bombs are laid", static () => { }, () => fireworks.HaveBegun);
        for (var i = 0; i < Seconds; i++) Step("everything explodes", static () => { });
    }

    private sealed class Fireworks : Component
    {
        private const float Warmup = 5, Pause = 0.4f;

        private static readonly EBlockType[] bombs =
            [EBlockType.BombSquare, EBlockType.BombHori, EBlockType.BombVert, EBlockType.BombFiveMatch, EBlockType.SbombRainbow];

        public bool HaveBegun { get; private set; }

        protected override void OnStart()
        {
            Start(Explode());
            // The time counts from OnStart, not from HaveBegun. FrameTimes is looked up now and
            // only its Reset runs five seconds later.
            Object.After(Warmup, World.Single<FrameTimes>().Reset);
        }

        private IEnumerator<Wait> Explode()
        {
            var play = PuzzleManager.instance;
            yield return Wait.Until(() => play.state.CurrentValue == EPuzzleState.Idle);
            HaveBegun = true;
            while (true)
            {
                var board = PzlBoardManager.instance;
                foreach (var bomb in bombs) board.PlaceContinueBenefitBomb(bomb);
                yield return Wait.Seconds(Pause);
                // Only an idle puzzle is set to Play; in another state it is left to finish what
                // it does.
                if (play.state.CurrentValue == EPuzzleState.Idle) play.SetState(EPuzzleState.Play);
                // The tiles are copied first, since a hit may change the board during the loop.
                // The block is looked at when its tile's turn comes, so a bomb that an earlier hit
                // removed is passed over.
                foreach (var tile in board.Tiles.Values.ToArray())
                {
                    if (tile.block is BombBlock or RainbowBomb)
                        tile.Hit(new HitSourceData(EBlockType.None, HitType.ByItem, 1));
                }
            }
        }
    }
}
