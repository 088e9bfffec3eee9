using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>The boss that all players fight, and the items used in any play.</summary>
public partial class ANetManager
{
    /// <summary>The callback gets zeros without an answer.</summary>
    public static void GetWorldBossState(Action<SNetWorldBossInfo> _callback) =>
        Ask(new WorldBossState.Req(), (_, answer) => _callback(answer?.bossInfo ?? default));

    public static void WorldBossPuzzleBegin(Action<bool> _callback) => Ask(new WorldBossPuzzleBegin.Req(), (code, answer) =>
    {
        if (code == 0 && answer != null)
        {
            TakeHeart();
            (Play.gameType, Play.beginKey) = (EPuzzlePlayType.WorldBoss, answer.beginKey);
        }
        _callback(code == 0);
    });

    /// <summary>The callback gets the result, the best score and how the player stands.</summary>
    public static void WorldBossPuzzleDone(int _score, Action<int, int, SNetWorldBossInfo> _callback) => Win(
        new WorldBossPuzzleDone.Req(ContentInfo.Instance.worldBoss.currBossID, _score, Play.beginKey),
        (code, answer) => _callback(code, answer?.high ?? 0, answer?.bossInfo ?? default));

    public static void WorldBossReward(Action<List<SNetWorldBossReward>?> _callback) =>
        Ask(new WorldBossReward.Req(), (_, answer) => _callback(answer?.reward));

    public static void WorldBossRanker(Action<List<SNetWorldBossRanker>?> _callback) =>
        Ask(new WorldBossRanker.Req(ContentInfo.Instance.worldBoss.currBossID), (_, answer) => _callback(answer?.bossRank));

    /// <summary>Uses an item. Kinds of play without items ask nobody and call nobody back.</summary>
    /// <param name="_game_type">The kind of play.</param>
    /// <param name="_s_no">Its stage, event, season or boss.</param>
    /// <param name="_begin_key">The play's key.</param>
    /// <param name="_item_type">The item.</param>
    /// <param name="_callback">Gets the result.</param>
    public static void UsePuzzleItem(
        EPuzzlePlayType _game_type, int _s_no, string _begin_key, EPuzzleItemType _item_type, Action<int> _callback)
    {
        var (kind, item) = (GetGameTypeId(_game_type), GetItemId(_item_type));
        if (kind > 0 && item > 0) Ask(new UsePuzzleItem.Req(kind, _s_no, _begin_key, item), (code, _) => _callback(code));
    }

    /// <summary>The server's code of a board item; -1 for none.</summary>
    public static int GetItemId(EPuzzleItemType _item_type) =>
        Enum.IsDefined(_item_type) ? (int)EnumHelper.ConvertPuzzleItemToGameEnum(_item_type) : -1;

    /// <summary>The server's number of a kind of play for one; -1 for others.</summary>
    public static int GetGameTypeId(EPuzzlePlayType _game_type) =>
        _game_type is >= EPuzzlePlayType.Normal and <= EPuzzlePlayType.MasterChallenge ? _game_type - EPuzzlePlayType.Normal + 1 : -1;
}
