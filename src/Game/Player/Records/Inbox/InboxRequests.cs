/*
 * Adds the mail, friend refusal, coupon and gift requests to ANetManager as static extension
 * members, so callers write them as if that class declared them. A method only packs its arguments
 * into a request and sends it; the outcome reaches the caller through the callback.
 */
using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

/// <summary>The mail, and gifts that arrive by it.</summary>
public static class InboxRequests
{
    extension(ANetManager)
    {
        public static void GetMailInfo(string _category, Action<int, GetMailInfo.Ack?> _callback) => AskWithAllErrors(new GetMailInfo.Req(_category), _callback);

        public static void ObtainItem(string _categoty, List<SMailID> _mail_id_list, long _last_send_ts, Action<int, ObtainItem.Ack?> _callback) =>
            Ask(new ObtainItem.Req(_categoty, _mail_id_list, _last_send_ts), _callback);

        public static void FriendDecline(List<long> _sn_list, long _last_send_ts, Action<int, FriendReject.Ack?> _callback) =>
            Ask(new FriendReject.Req(_sn_list, _last_send_ts), _callback);

        // Only code 0 becomes true; the answer itself is dropped.
        public static void InputCoupon(string coupon, Action<bool> callback) => AskWithAllErrors(new InputCoupon.Req(coupon), (code, _) => callback(code == 0));

        public static void ReqTakingGmGift(Action<int>? callback) => Ask(new TakeGmGift.Req(), (code, _) => callback?.Invoke(code));
    }
}
