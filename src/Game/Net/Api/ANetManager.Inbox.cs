/*
 * Sends the requests for costume collections, mail and declined friend requests, and keeps no
 * state here. Each method builds a request and hands it to the shared Ask or Await, which return
 * before the answer arrives, so results come only through the callback.
 */
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>Costume collections and the mail.</summary>
public partial class ANetManager
{
    /// <summary>
    /// After an error that is passed on, the callback gets a default summary and no result code.
    /// </summary>
    public static void GetCollectionCount(Action<SCollectionPartsCount> _callback) =>
        Ask(new CollectionCount.Req(), (_, answer) => _callback(answer?.summary ?? default));

    public static void GetCollectionState(Action<List<SCollectionState>?> _callback) =>
        Ask(new CollectionState.Req(), (_, answer) => _callback(answer?.state));

    public static void CollectionReward(Action<CollectionReward.Ack?> _callback) => Ask(new CollectionReward.Req(), (_, answer) => _callback(answer));

    public static void GetMailInfo(string _category, Action<int, GetMailInfo.Ack?> _callback) => Await(new GetMailInfo.Req(_category), _callback);

    public static void ObtainItem(string _categoty, List<SMailID> _mail_id_list, long _last_send_ts, Action<int, ObtainItem.Ack?> _callback) =>
        Ask(new ObtainItem.Req(_categoty, _mail_id_list, _last_send_ts), _callback);

    public static void FriendDecline(List<long> _sn_list, long _last_send_ts, Action<int, FriendReject.Ack?> _callback) =>
        Ask(new FriendReject.Req(_sn_list, _last_send_ts), _callback);
}
