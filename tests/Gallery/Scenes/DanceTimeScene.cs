namespace GameLib.Gallery.Scenes;

/// <summary>Dance time in the middle of a play.</summary>
public sealed class DanceTimeScene : TestScene
{
    public override void Build()
    {
        PlayScene.OpenPuzzle();
        for (var i = 0; i < 7; i++) Step("the play begins", static () => { });
        Step("three cards are found", static () =>
        {
            var play = PuzzleManager.instance;
            play.danceActuator_.On();
            play.SetState(EPuzzleState.Play);
            foreach (var block in PzlBoardManager.instance.Tiles.Values.Select(static tile => tile.block).OfType<NormBlock>().Take(3).ToArray())
            {
                block.AttachDanceSoul();
                block.KillSelfSilently(true);
            }
        });
        Step("and fly to their places", static () => { });
        for (var i = 0; i < 11; i++) Step("the avatar dances", static () => { });
    }
}
