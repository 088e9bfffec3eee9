/*
 * Names the values kept on this machine; GameLocalDataKey holds the text each is saved under. A
 * new member needs an entry there too, or its key comes out as an empty string.
 */
namespace GameLib.Net;

/// <summary>The values that are kept on this machine.</summary>
public enum EGameLocalDataKey
{
    BgmVolume,
    SfxVolume,
    NewObtainParts,
    ConfirmTimeMission,
    ConfirmEvenTown,
    RecomFriendRefreshCount,
    BattleRoyalFirstHelpExplain,
    TailorShopSecondMaking,
    TailorShopThirdMaking,
    PackNewTack,
    PackPartsVoucherExchange,
    StarSquareFirstEnter,
    StarSquareHeartsGiven,
    StarSquareWorldBossDialog,
    MasterTokenObtainStage,
    SaleTagInfo,
    CollectionPartsCount,
    ShoppingBasketList,
    IAPToday,
    IAPPamphletDontView,
    FollowedLesson,
    SeenStory,
    ShowDue,
    GradeBeforeExam,
    ChapterEnd,
    ContestOutfit,
    SeenGoal,
    BlackMarketSeen,
}
