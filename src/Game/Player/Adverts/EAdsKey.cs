namespace GameLib;

/// <summary>What an advert can be watched for.</summary>
public enum EAdsKey
{
    NONE,
    FREE_STYLE_PACK,
    FREE_SUPPORT_PACK,
    FREE_BLACK_MARKET_RESET,
    FREE_STAGE_TRY_AGAIN,
    FREE_STAGE_BUY_MOVES,
    FREE_STREET_HEART,
    FREE_DUEL,
}
