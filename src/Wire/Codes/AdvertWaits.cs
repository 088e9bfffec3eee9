namespace GameLib.Wire;

/// <summary>How long a player must wait before the next advert of each kind, in seconds.</summary>
public static class AdvertWaits
{
    public static IReadOnlyDictionary<EAdsKey, int> All { get; } = new Dictionary<EAdsKey, int>
    {
        [EAdsKey.FREE_STYLE_PACK] = 345_600,
        [EAdsKey.FREE_SUPPORT_PACK] = 86_400,
        [EAdsKey.FREE_BLACK_MARKET_RESET] = 7200,
        [EAdsKey.FREE_STAGE_TRY_AGAIN] = 1200,
        [EAdsKey.FREE_STAGE_BUY_MOVES] = 3600,
        [EAdsKey.FREE_STREET_HEART] = 7200,
        [EAdsKey.FREE_DUEL] = 1800,
    };
}
