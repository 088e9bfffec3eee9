using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>The questions of a play. They keep the player's records up to date before they call back.</summary>
public partial class ANetManager
{
    /// <summary>Who speaks for the play that is about to run.</summary>
    public static IGameOperator GameOperator() => !Instance.isOnline ? OfflineGameOperator.instance : PlayerInfo.Instance.puzzle.gameType switch
    {
        EPuzzlePlayType.Normal => NormalGameOperator.instance,
        EPuzzlePlayType.License => LicenseGameOperator.instance,
        EPuzzlePlayType.Event => EventGameOperator.instance,
        EPuzzlePlayType.MasterChallenge => MasterGameOperator.instance,
        _ => OfflineGameOperator.instance,
    };

    /// <param name="_stage">The stage.</param>
    /// <param name="_adv">1 when a film was watched instead of paying with a heart.</param>
    /// <param name="_callback">Gets the error code, 0 for none, as everywhere here.</param>
    public static void PuzzleStart(int _stage, int _adv, Action<int> _callback) => _callback(noServer);

    public static void PuzzleClear(int _used_moves, int _score, Action<int, PuzzleNormalStageClear.Ack?> _callback) =>
        _callback(noServer, null);

    public static void PuzzleFail(Action<int, PuzzleNormalStageFail.Ack?> _callback) => _callback(noServer, null);

    /// <param name="_cnt">Which continue of the play it is.</param>
    /// <param name="_price">In rubies.</param>
    /// <param name="_adv">1 when a film was watched instead of paying.</param>
    /// <param name="_callback">Gets the code, what is added and the bonus bombs.</param>
    public static void BuyPuzzleMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) => _callback(noServer, 0, null);

    public static void PuzzleAbandon(Action<int> _callback) => _callback(noServer);

    public static void LicenseUpgradeStageBegin(Action<int> _callback) => _callback(noServer);

    public static void LicenseUpgradeStageClear(Action<int> _callback) => _callback(noServer);

    public static void LicenseUpgradeStageFail(Action<int, LicenseUpgradeStageFail.Ack?> _callback) => _callback(noServer, null);

    public static void LicenseUpgradeStageBuyMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) =>
        _callback(noServer, 0, null);

    public static void PuzzleEventGameClear(int _used_moves, int _score, Action<int, PuzzleEventGameClear.Ack?> _callback) =>
        _callback(noServer, null);

    public static void PuzzleEventGameFail(Action<int, PuzzleEventGameFail.Ack?> _callback) => _callback(noServer, null);

    public static void PuzzleEventGameBuyMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) =>
        _callback(noServer, 0, null);

    public static void PuzzleEventGameAbandon(Action<int> _callback) => _callback(noServer);

    /// <param name="_used_moves">Seconds in a play against time.</param>
    /// <param name="_score">The score.</param>
    /// <param name="_callback">Gets whether it went well.</param>
    public static void MasterStageClear(int _used_moves, int _score, Action<bool, MasterStageClear.Ack?> _callback) =>
        _callback(false, null);

    public static void MasterStageFail(Action<bool, MasterStageFail.Ack?> _callback) => _callback(false, null);

    public static void MasterStageBuyMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) =>
        _callback(noServer, 0, null);

    public static void MasterStageAbandon(Action<bool> _callback) => _callback(false);

    /// <param name="_game_type">The kind of play.</param>
    /// <param name="_s_no">Its stage, event, season or boss.</param>
    /// <param name="_begin_key">The play's key.</param>
    /// <param name="_item_type">The item.</param>
    /// <param name="_callback">Gets the code.</param>
    public static void UsePuzzleItem(
        EPuzzlePlayType _game_type, int _s_no, string _begin_key, EPuzzleItemType _item_type, Action<int> _callback) => _callback(noServer);

    /// <summary>Buys so many of an item. The player is told when it can't be done.</summary>
    public static void BuyPuzzleItem(EPuzzleItemType _item_type, int _qty, Action<int> _callback)
    {
        var message = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_CONNECT_FAIL").With(noServer);
        CommonUIInstance.instance.popup.SetPopup(message, () => _callback(noServer));
    }
}
