/*
 * Thin requests for attendance, badges, coupons, prices, gifts and the billboard text. Most
 * callbacks get only the part of the result that their callers need.
 */
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>Attendance, the badges of the menu, prices and the billboard.</summary>
public partial class ANetManager
{
    public static void Attendance(Action<int, Attendance.Ack?> callback) => Await(new Attendance.Req(), callback);

    public static void GetBadges(Action<int, Bedges.Ack?> callback) => Ask(new Bedges.Req(), callback);

    /// <summary>
    /// False means an error that is passed on. After one that the network code handles itself, such
    /// as an expired session, the callback doesn't run at all.
    /// </summary>
    public static void InputCoupon(string coupon, Action<bool> callback) => Ask(new InputCoupon.Req(coupon), (code, _) => callback(code == 0));

    public static void GetPriceInfo(Action<GetPriceInfo.Ack?> callback) => Ask(new GetPriceInfo.Req(), (_, answer) => callback(answer));

    public static void ReqTakingGmGift(Action<int>? callback) => Ask(new TakeGmGift.Req(), (code, _) => callback?.Invoke(code));

    public static void PostDisplayText(SDisplayTextInfo info, Action<int> callback) =>
        Ask(new PostDisplayText.Req(info.textColorIdx, info.text), (code, _) => callback(code));
}
