using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>
/// The base of the operators that ask a server. Each kind of play overrides only the requests that it has. The others do nothing, and their
/// callbacks don't run.
/// </summary>
public abstract class OnlineGameOperator : IGameOperator
{
    /// <summary>The limit for bombs of a kind in a server's answer.</summary>
    private const int MostBombs = 50;

    protected static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    /// <summary>The used moves for the server; in plays against time the used seconds.</summary>
    protected static int UsedMoves => PuzzleManager.instance.result.Used;

    protected static int Score => PuzzleManager.instance.result.Score;

    /// <summary>The lowest score that a play won now can have after its bonus.</summary>
    protected static int SureScore => Score + PuzzleManager.instance.SureBonus;

    /// <summary>The request that reports the play as won with its present state; null if the server isn't told.</summary>
    protected virtual FReq? WinReport => null;

    public virtual void PlayGame() { }

    public virtual void GameNext(Action? callback) { }

    public virtual void GameWon()
    {
        if (WinReport is { } report) ANetManager.KeepWin(report);
    }

    public virtual void GameClear(GameClearCallback? callback) { }

    public virtual void GameFail(GameFailCallback? callback) { }

    public virtual void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) { }

    public virtual void GameAbandon(Action? callback) { }

    public virtual void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) { }

    /// <summary>Hands the chosen skill to the play.</summary>
    protected static void ChooseSkill()
    {
        var skill = PerfSkillDataTable.GetPerfomanceSkillInfo(Record.skillIdx);
        if (skill.skillIndex != 0) PuzzleManager.instance.perfSkillActuator_.SetPerfSkill(skill);
    }

    protected static void Start(int level) =>
        PuzzleManager.instance.StartGame(level, Record.TryGetCurrGradeInfo(out var grade) ? grade.addMoves : 0);

    /// <summary>Leaves a play that can't go on after an error, once the player has read the message.</summary>
    protected static void Leave()
    {
        if (World.Current.Find<PuzzleManager>() is { } play) CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, play.Stay);
    }

    protected static Action<int, int, int[]?> Continue(GameContinueCallback? callback) => (code, add, bombs) =>
    {
        if (code != 0) Leave();
        else callback?.Invoke(add, bombs == null ? null : Array.ConvertAll(bombs, Bounded));
    };

    /// <summary>Passes on the server's offer to continue a failed play.</summary>
    protected static void Offer(GameFailCallback? callback, int count, int price, int add, int sale, List<int>? bombs) =>
        callback?.Invoke(count, price, add, sale, bombs?.ConvertAll(Bounded));

    protected static void UseItem(int number, EPuzzleItemType item, Action<bool>? callback) =>
        ANetManager.UsePuzzleItem(Record.gameType, number, Record.beginKey, item, code => callback?.Invoke(code == 0));

    private static int Bounded(int bombs) => Math.Clamp(bombs, 0, MostBombs);
}
