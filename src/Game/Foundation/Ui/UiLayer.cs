namespace GameLib.Foundation;

/// <summary>
/// Everything in the interface that every scene shares, from the lowest to the highest. A question must be seen and
/// answered whatever else covers the screen.
/// </summary>
public enum UiLayer
{
    topMenu,
    chatPresenter,
    gameStart,
    option,
    help,
    userDetailInfo,
    fashionRankInfo,
    fashionPoint,
    vipBenefit,
    inApp,
    clothBuy,
    eventTicketBuy,
    heartBuyWindow,
    denBuyWindow,
    itemObtainPath,
    levelUp,
    obtainWindow,
    collectionPop,
    prototype,
    webPage,
    roomInvitation,
    lesson,
    noticeWindow,
    imgFade,
    fadeLoading,
    sceneLoading,
    serverLoading,
    touchBlocking,
    generalNoticePopup,
    urgentNoticePopup,
    popup,
    systemPopup,
}
