using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Packs;

/// <summary>Opened packs fill a gauge that is exchanged for clothes vouchers.</summary>
public static class PackMileage
{
    private const int Full = GameConfiguration.PACK_MILEAGE_MAX;

    private static string NoticeKey => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.PackPartsVoucherExchange);

    private static LocalStore Store => World.Current.Single<LocalStore>();

    public static float ShareOf(float mileage) => Math.Clamp(mileage / Full, 0, 1);

    public static string TextOf(float mileage) => MathF.Round(ShareOf(mileage) * 100, 2).ToString(CultureInfo.InvariantCulture) + "%";

    /// <summary>Tells the player once for each full gauge.</summary>
    public static void TellIfFull()
    {
        var times = PlayerInfo.Instance.monetary.mileage / Full;
        if (times <= 0 || times == Store.GetInt(NoticeKey, 0)) return;
        Store.Set(NoticeKey, times);
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_STYLE_PACK_MILEAGE_FULL"));
    }

    /// <summary>Called after an exchange, so that the player is told of the next full gauge again.</summary>
    public static void Exchanged() => Store.Set(NoticeKey, 0);
}
