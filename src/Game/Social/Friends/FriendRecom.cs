using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>Finds new friends: whom the server suggests, or by name.</summary>
public sealed class FriendRecom(MainUIFriend main) : UiPart
{
    private const int RestSeconds = 3;

    private TextField txtSearch = null!;
    private Button btnRefresh = null!, btnAllRequest = null!;

    private static SFriend Friends => PlayerInfo.Instance.friend;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>
    /// The key under which the end of the pause between two lists of suggestions is stored, so that the pause goes on after leaving the
    /// screen.
    /// </summary>
    private static string RestKey => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.RecomFriendRefreshCount);

    public void Refresh() => btnAllRequest.IsInteractable = PlayerInfo.Instance.isFollowFriendSendPossible;

    protected override void Build()
    {
        txtSearch = this.AddTextField(LanguageDataTable.GetUILanguage("chat_find_hint")).At(Anchor.Left).Size(240, 60).OnSubmit(_ => Search());
        txtSearch.Limit = 20;
        this.AddIconButton("search").Named("Search").At(Anchor.Left, 246, 0).Size(62, 62).OnTap(Search, rest: 60);
        btnRefresh = this.AddSecondary(" ").Named("Refresh").At(Anchor.Right, -262, 0).Size(200, 72).OnTap(Renew, rest: 30);
        btnAllRequest = this.AddPrimary("friend_ask_all").Named("Ask all").At(Anchor.Right).Size(250, 72).OnTap(AskAll, rest: 30);
    }

    protected override void OnShow() => RefreshCoolDown();

    private static void AskAll()
    {
        NetHelper.AskToBeFriends([.. Friends.SnList], "SYS_POPUP_FRINEND_REQUEST_ALL_USER");
        PlayerInfo.Instance.isRecomFriendRefresh = true;
    }

    private void RefreshCoolDown()
    {
        var (until, now) = (Store.GetInt(RestKey), ANetManager.Instance.unixTimeStamp);
        // An end that is too far away was stored while the clock was ahead, and doesn't count.
        btnRefresh.IsInteractable = until <= now || until > now + RestSeconds;
        if (btnRefresh.IsInteractable) btnRefresh.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REFRESH");
        else btnRefresh.Label!.CountDownTo(until, RefreshCoolDown, static left => ((int)left.TotalSeconds).ToString(CultureInfo.InvariantCulture));
    }

    private void Renew() => PlayerInfo.Instance.SetFriendInfo(SFriend.RECOM_FRIEND_FLAG, "", () =>
    {
        if (!IsAlive || !Object.IsVisible) return;
        Friends.SortOtherInfoForFlag(SFriend.RECOM_FRIEND_FLAG);
        Store.Set(RestKey, (int)ANetManager.Instance.unixTimeStamp + RestSeconds);
        RefreshCoolDown();
        main.ScrollRefill();
    });

    private void Search()
    {
        var name = txtSearch.Text.Trim();
        if (name.Length == 0)
        {
            main.ShowNewFriends();
            return;
        }
        PlayerInfo.Instance.SetFriendInfo(SFriend.NICK_SEARCH_FRIEND_FLAG, name, () =>
        {
            // The player may have gone back to the friends meanwhile.
            if (!IsAlive || !Object.IsVisible) return;
            Friends.SortOtherInfoForFlag(SFriend.NICK_SEARCH_FRIEND_FLAG);
            main.ScrollRefill();
        });
    }
}
