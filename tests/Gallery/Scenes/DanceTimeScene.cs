/*
 * Dresses a dancer with three dances, opens a play and drives it through dance time by changing
 * the puzzle's state directly. Build is sealed and fixes the order of steps, while OpenPlay is the
 * one point where a derived scene chooses another kind of play. Empty steps only let time pass, so
 * that what the step before them started can be seen.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Dance time in the middle of a play: three dances, each finer than the one before, and what can be won meanwhile.</summary>
public class DanceTimeScene : TestScene
{
    private const int Stage = 42;

    private static readonly int[] dances = [34100003, 34100002, 34100007];

    protected virtual void OpenPlay()
    {
        // The stage has to be set before the puzzle opens.
        OfflineGameOperator.instance.initialStageId = Stage;
        PlayScene.OpenPuzzle();
    }

    public sealed override void Build()
    {
        var dancer = new SAvatarInfo
        {
            sex = "f",
            h = 20200441,
            t = 22000441,
            s = 20500301,
            r = 30600301,
            n = 30900441,
            x = dances[0],
            y = dances[1],
            z = dances[2],
        };
        // The same dancer goes to the player and to the offline operator, both before the play is
        // opened.
        PlayerInfo.Instance.avatar.Setup(OfflineGameOperator.instance.initialAvatar = dancer);
        OpenPlay();
        for (var i = 0; i < 6; i++) Step("the play begins", static () => { });
        // The steps after this one force the state to Play, so they wait until the board has come
        // to rest.
        Step("and waits for a move", static () => { }, static () => PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle);
        Step("three cards are found", static () =>
        {
            var play = PuzzleManager.instance;
            play.danceActuator_.On();
            FindCards(3);
        });
        Step("and fly to their places", static () => { });
        Step("the avatar dances", static () => { });
        Step("a great turn ends", static () =>
        {
            var play = PuzzleManager.instance;
            // Combo and score change between Play and Idle, so that the return to Idle ends a turn
            // which has earned 24,125 points.
            play.SetState(EPuzzleState.Play);
            play.comboCnt.Value = 8;
            play.curScore.Value += 24_125;
            play.SetState(EPuzzleState.Idle);
        });
        Step("and is rated", static () => { });
        Step("one more card is found", static () => FindCards(1));
        Step("and scores", static () => { });
        Step("the dance goes on", static () => { });
        Step("a mirror ball goes off with a bomb", static () => BombsScene.GoOff(EBlockProductID.Rainbow, EBlockProductID.HCross4));
        for (var i = 0; i < 5; i++) Step("the dance goes on", static () => { });
    }

    private static void FindCards(int count)
    {
        PuzzleManager.instance.SetState(EPuzzleState.Play);
        // OfType passes over empty tiles and other kinds of block, and Take accepts fewer than
        // asked for. ToArray fixes the choice before the blocks are killed, as that may change the
        // tiles.
        foreach (var block in PzlBoardManager.instance.Tiles.Values.Select(static tile => tile.block).OfType<NormBlock>().Take(count).ToArray())
        {
            block.AttachDanceSoul();
            block.KillSelfSilently(true);
        }
    }
}

/// <summary>Dance time against the world boss.</summary>
public sealed class BossDanceScene : DanceTimeScene
{
    protected override void OpenPlay() => WorldBossScene.OpenFight();
}
