using GameLib.Avatar;
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Inbox;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Packs;
using GameLib.Player;
using GameLib.Plaza;
using GameLib.Shops;
using GameLib.Tutorial;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The front page's news: asks the server for them and shows them.</summary>
public partial class FrontPage
{
    /// <summary>Whether the first request since entering the menu, or since midnight, has been answered or has failed.</summary>
    internal bool isInformed { get; set; }

    /// <summary>How often the server was asked for news.</summary>
    private int questions;

    /// <summary>The number of the last request that was answered. Answers to earlier ones are out of date.</summary>
    private int answered;

    /// <summary>Whether the leaflets and messages that open with the front page are over. Only then is the player told of a missed match.</summary>
    private bool isGreeted;

    /// <summary>Whether the server has seen a time mission done.</summary>
    private bool isTimeMissionDone;

    /// <summary>The second in which the news were last shown, and whether a lesson led the player then.</summary>
    private (int Second, bool IsLed) shown;

    private (int Second, bool IsLed) Now => ((int)World.Clock.RealTime, TutorialGuide.IsTeaching);

    /// <summary>
    /// Asks the server for news. The callback waits for the first answer of a visit; later it runs at once. Without an answer the known state
    /// stays.
    /// </summary>
    public void SetBedges(Action? callback)
    {
        if (!ANetManager.Instance.isOnline)
        {
            isInformed = true;
        }
        else
        {
            var (stamps, question) = (menu.attendanceCount, ++questions);
            ANetManager.GetBadges((_, news) =>
            {
                if (!IsAlive || question < answered) return;
                answered = question;
                if (news == null) isInformed = true;
                else Apply(news);
                // If a stamp was taken after this request was sent, the answer may still count it as due.
                if (stamps != menu.attendanceCount) menu.isAttendance = false;
            });
        }
        menu.Start(WaitForNews(callback));
    }

    public void LateUpdate()
    {
        if (shown != Now) ShowNews();
    }

    /// <summary>Shows mail that has just been sent to the player: in the open inbox, or as a red dot.</summary>
    public static void MailCame()
    {
        MainUIInbox.Renew();
        instance?.SetBedges(null);
    }

    /// <summary>Lets the menu open even after a failed request, since some errors run no callback.</summary>
    private void GoOn(string path, int code) => isInformed = true;

    private IEnumerator<Wait> WaitForNews(Action? callback)
    {
        yield return Wait.Until(() => isInformed);
        callback?.Invoke();
    }

    private void Apply(FNetProtocol.Bedges.Ack news)
    {
        var (player, content) = (PlayerInfo.Instance, ContentInfo.Instance);
        isTimeMissionDone = news.tms > 0;
        // The prices come first, since the menu stays covered until they are there, whatever becomes of the rest.
        content.itemShop.RenewRankoinShop(news.scShop, () => GamePriceInfo.Renew(news.priceV, () => isInformed = true));
        menu.isAttendance = news.a == 1;
        player.isRequestInbox = news.g == 1 || news.h == 1 || news.f == 1;
        content.supportPack.RenewSets(ShowNews);
        // The records of who can still get a present don't outlast a play, so they are fetched again.
        player.friend.RequestPlayerFriendInfoPreloading(ShowNews);
        player.FetchWhatHasEnded(ShowNews);
        content.ranking.isRankingReward = news.rank == 1;
        (content.worldBoss.isWorldBossReward, content.worldBoss.schedule) = (news.bossReward == 1, news.bossSchedule);
        content.vendor.disappearTime = news.vg;
        CommonModulesInstance.instance.pvpBattleRoyal.schedule = news.brSchedule;
        town.BpAssemblyCoolDown(news.t);
        ShowNews();
        NoteMasterToken(news.stageMaster);
        RenewFriends(news.fLast);
    }

    private void ShowNews()
    {
        shown = Now;
        buttons.ShowNews(town, isTimeMissionDone);
    }

    private void TellOfMissedMatch()
    {
        if (isGreeted) PlayerInfo.Instance.missedMatch.Tell();
    }

    private void RenewFriends(long changed)
    {
        var player = PlayerInfo.Instance;
        if (player.friend.lastRenewalTs == changed) return;
        if (player.friend.lastRenewalTs == null)
        {
            player.friend.lastRenewalTs = changed;
        }
        else
        {
            player.SetFriendInfo(SFriend.GAME_FRIEND_FLAG, "", () =>
            {
                player.friend.lastRenewalTs = changed;
                player.friend.OthersHaveChangedIt();
                ShowNews();
            });
        }
    }

    private void ShowFrontPage()
    {
        if (isMasterTokenExtort_)
        {
            isMasterTokenExtort_ = false;
            menu.SetUIActive(EMAIN_UI_TYPE.MASTER_TOKEN_EXTORT, this.Stay);
            return;
        }
        if (menu.isAttendance && PlayerInfo.Instance.playerLv >= OpeningLevels.Attendance)
        {
            menu.SetUIActive(EMAIN_UI_TYPE.ATTENDANCE, this.Stay);
            return;
        }
        PlayerInfo.Instance.puzzle.beginKey = "";
        // The avatar faces the player again, and wears what was bought meanwhile.
        MainAvatar.Instance?.ShowPlayerAvatar();
        // The front page may still be fading out for a window.
        Object.CancelTweens();
        this.Shown(true).Group().FadeTo(1, CommonModulesInstance.tweenTime);
        ShowNews();
        var top = CommonUIInstance.instance.topMenu;
        top.Show(EMonetaryViewType.Heart, _den_token: true, _help: true, _option: true, _is_inventory: true, EHelpTabType.ItemShop);
        top.BuyButtonsActive(true);
        PlayerLevelManager.LevelUpCheck(null);
        PlayerLevelManager.FashionLevelUpCheck(null);
        if (ANetManager.Instance.isOnline) PlayerInfo.Instance.collection.IsCollectionComplete();
        var stay = this.Stay;
        Celebrations.WhenOver(stay.Then(() => pamphlets.Set(ContentInfo.Instance.inApp.isPamphletView, () =>
        {
            SpeakOfMasterToken();
            // Lessons start after the leaflets, since they block the touches that close a leaflet.
            TutorialManager.ForceTutorial();
            isGreeted = true;
            TellOfMissedMatch();
        })));
        CommonUIInstance.instance.WhenComplete(stay.Then(() =>
        {
            MainManager.LoadComplete();
            CommonUIInstance.instance.SetFadeInOut(false, stay.Then(() => menu.SceneEnter()));
        }));
    }
}
