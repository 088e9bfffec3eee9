using System.Numerics;
using R3;

namespace GameLib.Gallery.Scenes;

/// <summary>
/// The game, and somebody who tells on the output where a hand should go next, in pixels of the window from its upper
/// left corner: "swipe" with two places, or "click" with one. Whoever follows gets from stage to stage.
/// </summary>
public sealed class GuidedPlayScene : TestScene
{
    public override void Build()
    {
        // The player must not run out of moves: after a lost play the guide would have nothing to say.
        OfflineGameOperator.instance.extraMoves = 40;
        PlayScene.OpenPuzzle();
        new SceneObject("Guide").Add<Guide>();
        Step("the guide speaks", static () => { });
    }

    private sealed class Guide : Component
    {
        private const float TimeoutSeconds = 3;

        /// <summary>How much faster than usual the game runs. The hand is quick, and nobody needs to watch the effects of its moves.</summary>
        private const float Pace = 4;

        protected override void OnStart() => Start(Lead());

        private IEnumerator<Wait> Lead()
        {
            var play = PuzzleManager.instance;
            play.state.Subscribe(static state => Console.WriteLine($"now {state}")).AddTo(this);
            while (true)
            {
                yield return Wait.Until(() => play.state.CurrentValue is EPuzzleState.Idle || FindButton() != null);
                if (World.Clock.Scale == 1) World.Clock.Scale = Pace;
                var asked = World.Clock.RealTime;
                var before = (play.levelId.Value, play.accumUsedMoves.Value, FindButton());
                if (FindButton() is { } button) Say("click", button.Camera.ToScreen(button.Place));
                else if (PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) SaySwipe(place - direction, place);
                // If nothing changes for a while, the hand has missed, and is told again.
                yield return Wait.Until(() => before != (play.levelId.Value, play.accumUsedMoves.Value, FindButton()) || World.Clock.RealTime > asked + TimeoutSeconds);
            }
        }

        private void SaySwipe(Cell from, Cell to)
        {
            var camera = World.Single<Cameras>().Find("PuzzleCamera")!;
            var board = PzlBoardManager.instance;
            Say($"stage {PuzzleManager.instance.levelId.Value} swipe", camera.ToScreen(board.CellToWorld(from)), camera.ToScreen(board.CellToWorld(to)));
        }

        /// <summary>Finds the button that leads on: past the bonus, then to the next stage. The last one lies on top.</summary>
        private (Camera Camera, Vector3 Place)? FindButton()
        {
            var buttons = World.Scenes.Active.Roots.AllBelow<Button>();
            return buttons.FindLast(static button => button.IsRunning && button.IsInteractable && button.Object.Name is "Skip bonus" or "Next stage" or "Start stage") is { } found
                ? (found.Object.GetAbove<Canvas>()!.Camera, found.Object.Position) : null;
        }

        private void Say(string what, params ReadOnlySpan<Vector2> places)
        {
            var height = World.Single<Display>().Size.Y;
            foreach (var place in places) what += $" {(int)place.X} {(int)(height - place.Y)}";
            Console.WriteLine(what);
        }
    }
}
