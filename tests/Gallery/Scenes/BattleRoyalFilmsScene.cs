/*
 * Opens a puzzle, loads the effects for both films and plays the intro and then the winner's film
 * on the same puzzle world. Empty steps between them leave each film time to run.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>How a battle among many begins and ends.</summary>
public sealed class BattleRoyalFilmsScene : TestScene
{
    public override void Build()
    {
        PlayScene.OpenPuzzle();
        for (var i = 0; i < 5; i++) Step("the play begins", static () => { });
        Step("all meet", static () =>
        {
            var loader = PuzzlePresenterController.instance.fxLoder!;
            // Both effects are loaded here, because the later step only plays its film.
            loader.Load(EPuzzleFxType.BattleRoyalIntro);
            loader.Load(EPuzzleFxType.BattleRoyalWinner);
            // The intro has no winner, so it gets a default avatar.
            Show(EPuzzleVideoType.Intro, default);
        });
        for (var i = 0; i < 5; i++) Step("it goes on", static () => { });
        Step("one has won", static () => Show(EPuzzleVideoType.Winner, NPCDataTable.GetNpcAvatarInfo(1)));
        for (var i = 0; i < 5; i++) Step("it goes on", static () => { });
    }

    private static void Show(EPuzzleVideoType film, SAvatarInfo winner)
    {
        PuzzleWorld.instance.LoadBattleRoyalVideo(film, winner);
        PuzzleWorld.instance.PlayBattleRoaylVideo(static () => { });
    }
}
