using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.PlayScreen;

/// <summary>The requests that plays of every kind make.</summary>
public static class PlayRequests
{
    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    /// <summary>The operators that speak with the server, by kind of play. Kinds without one are played offline. <c>Wiring</c> fills it.</summary>
    public static Dictionary<EPuzzlePlayType, Func<IGameOperator>> operators { get; } = [];

    extension(ANetManager)
    {
        /// <summary>The operator of the play that is about to run.</summary>
        public static IGameOperator GameOperator() => Instance.isOnline && operators.TryGetValue(Play.gameType, out var find) ? find() : OfflineGameOperator.instance;

        /// <summary>Uses an item. For kinds of play without items, nothing is sent and the callback doesn't run.</summary>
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

        /// <summary>Buys a number of one item. Without a session the player is told that it can't be done.</summary>
        public static void BuyPuzzleItem(EPuzzleItemType _item_type, int _qty, int _price, Action<int> _callback)
        {
            if (ANetManager.GetItemId(_item_type) is not (> 0 and var item)) return;
            if (Instance.isOnline) Ask(new BuyPuzzleItem.Req(item, _qty, _price), (code, _) => _callback(code));
            else Instance.NetCommunicatingError(ApiError.Refused, () => _callback(ApiError.Refused));
        }

        /// <summary>The server's code of a board item; -1 for none.</summary>
        public static int GetItemId(EPuzzleItemType _item_type) =>
            Enum.IsDefined(_item_type) ? (int)EnumHelper.ConvertPuzzleItemToGameEnum(_item_type) : -1;

        /// <summary>The server's number for a kind of play without other players; -1 for others.</summary>
        public static int GetGameTypeId(EPuzzlePlayType _game_type) =>
            _game_type is >= EPuzzlePlayType.Normal and <= EPuzzlePlayType.MasterChallenge ? _game_type - EPuzzlePlayType.Normal + 1 : -1;
    }

    /// <summary>Books the heart that a play costs, and counts the play for the missions. Hearts that are spent otherwise don't count there.</summary>
    internal static void TakeHeart()
    {
        Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.HEART, 1)));
        PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.PuzzleChallenge, 1, true);
    }

    internal static void BookWin(int den, int exp, List<SObtain>? rewards) =>
        Possessions.Instance.Book([new(EPresentType.DEN, den), new(EPresentType.EXP, exp), .. rewards ?? []]);
}
