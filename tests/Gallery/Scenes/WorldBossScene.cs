namespace GameLib.Gallery.Scenes;

/// <summary>The fight against the world boss: they meet, it strikes, and the target is passed before the time is up.</summary>
public class WorldBossScene : TestScene
{
    protected virtual int Score => 171_300;

    public override void Build()
    {
        PlayerInfo.Instance.avatar.Setup(BusyCity.Dancer(7));
        OpenFight();
        var board = PuzzleManager.instance;
        for (var i = 0; i < 9; i++) Step("they meet", static () => { });
        Step("the fight is on", static () => { }, () => board.worldBossActuator_.IsOn);
        for (var i = 0; i < 16; i++) Step("the boss strikes", static () => { });
        Step("the score stands", () => board.curScore.Value = Score);
        Step("and the time is up", () => board.SetState(EPuzzleState.GameOver));
        for (var i = 0; i < 7; i++) Step("this is how it went", static () => { });
    }

    internal static void OpenFight()
    {
        ANetManager.Instance.transport = new BusyCity();
        ContentInfo.Instance.worldBoss.SetWorldBossInfo(static () => { });
        var puzzle = PlayerInfo.Instance.puzzle;
        puzzle.gameType = EPuzzlePlayType.WorldBoss;
        puzzle.worldBoss.stage = WorldBossDataTable.GetWorldBossStage(1);
        PlayScene.OpenPuzzle();
    }
}

/// <summary>The fight against the world boss is lost.</summary>
public sealed class LostBossScene : WorldBossScene
{
    protected override int Score => 48_200;
}
