using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>The player's friends and those who could become some, beside a stage where they dance together.</summary>
public sealed class MainUIFriend : MenuScreen
{
    private const float StageWidth = 440;

    private SOtherInfo select_ = new();
    private List<long> listed = [];
    private TabBar tabs = null!;
    private string flag_ = SFriend.GAME_FRIEND_FLAG;
    private FriendAvatar avatar = null!;
    private FriendGame game = null!;
    private FriendRecom recom = null!;
    private ListView<ItemFriend> scroll = null!;
    private UiBox friendEmpty = null!;

    /// <summary>The friend on the stage; an empty record when only the player is.</summary>
    public SOtherInfo select
    {
        get => select_;
        set
        {
            if (value.sn == select_.sn) return;
            select_ = value;
            ShowOnStage();
            ScrollRefresh();
        }
    }

    private static SFriend Friends => PlayerInfo.Instance.friend;

    private bool IsFriends => flag_ == SFriend.GAME_FRIEND_FLAG;

    /// <summary>Shows the list from its start, and its first player on the stage.</summary>
    public void ScrollRefill() => Sort(() =>
    {
        scroll.View.JumpTo(default);
        Refresh();
        var first = PlayerInfo.Instance.GetSnListFirstOtherInfo();
        if (first.sn != select_.sn) select = first;
        else if (first.sn == 0) ShowOnStage();
    });

    /// <summary>Updates the list without scrolling it.</summary>
    public void ScrollRefresh() => Sort(Refresh);

    public void ShowNewFriends()
    {
        tabs.Selected = 1;
        OpenTab(1);
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Friends);
        AddHeader("menu_friend");
        avatar = Content.AddPart(new FriendAvatar()).Along(Edge.Left, StageWidth, new Margins(0, -88, 0, 100));
        var panel = Content.AddBox("Players").Fill(new Margins(StageWidth + 8, 0, 24, 16));
        var well = panel.AddWell().Fill(new Margins(0, 56, 0, 92));
        tabs = panel.AddTabs(OpenTab).Along(Edge.Top, 62, new Margins(24, 0, 220, 0)).Tab("friend_tab_friends", "friends").Tab("friend_tab_new", "search");
        tabs.LeadsBack = true;
        scroll = well.AddSideList(ItemFriend.Width, parent => parent.AddPart(new ItemFriend(this)), (cell, at) => cell.Set(listed[at]), 10, 14).Fill(4);
        friendEmpty = well.AddNothingHere("friends", "friend_none", ("friend_tab_new", ShowNewFriends)).Hidden();
        game = panel.AddPart(new FriendGame(this)).Along(Edge.Bottom, 80);
        recom = panel.AddPart(new FriendRecom(this)).Along(Edge.Bottom, 80).Hidden();
    }

    protected override void OnStart()
    {
        Friends.refreshFriend = FriendsChanged;
        avatar.SetPlayerSolo(PlayerInfo.Instance.avatar.GetAvatarInfo());
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        Friends.SortOtherInfoForFlag(flag_);
        PlayerInfo.Instance.isRecomFriendRefresh = true;
        // Who is online changes at any time, so all friends are fetched anew.
        OtherInfo.instance.RequestUnconditionalLoadOtherInfos(Friends.friendSNs, false, () =>
        {
            if (!IsAlive) return;
            Ready();
            ScrollRefill();
            // A player without friends is here to find some.
            if (Friends.friendSNs.Count == 0) PlayerInfo.Instance.SetFriendInfo(SFriend.RECOM_FRIEND_FLAG, "", Suggest);
        });
    }

    protected override void OnDestroy() => Friends.refreshFriend = null;

    /// <summary>Opens the page of new friends, if any are suggested and the player hasn't gone on.</summary>
    private void Suggest()
    {
        if (!IsAlive || !IsFriends || Friends.friendSNs.Count > 0 || Friends.recomFriendSNs.Count == 0) return;
        ShowNewFriends();
    }

    /// <summary>A lost friend leaves the stage, and a player's first friend enters it.</summary>
    private void FriendsChanged()
    {
        if (IsFriends && select_.sn != 0 && !Friends.IsFriend(select_.sn)) select = new SOtherInfo();
        else if (IsFriends && listed.Count == 0) ScrollRefill();
        else ScrollRefresh();
    }

    private void OpenTab(int tab)
    {
        flag_ = tab == 0 ? SFriend.GAME_FRIEND_FLAG : SFriend.RECOM_FRIEND_FLAG;
        game.Shown(IsFriends);
        recom.Shown(!IsFriends);
        Friends.SortOtherInfoForFlag(flag_);
        // When everybody here has been asked, one by one, others are suggested.
        if (!IsFriends && !PlayerInfo.Instance.isFollowFriendSendPossible) PlayerInfo.Instance.isRecomFriendRefresh = true;
        if (IsFriends || !PlayerInfo.Instance.isRecomFriendRefresh) ScrollRefill();
        if (IsFriends)
        {
            FetchFriends();
        }
        else if (PlayerInfo.Instance.isRecomFriendRefresh)
        {
            PlayerInfo.Instance.SetFriendInfo(flag_, "", () =>
            {
                if (IsAlive && !IsFriends) ScrollRefill();
            });
        }
    }

    /// <summary>Fetches the friends again, since somebody may have accepted meanwhile.</summary>
    private void FetchFriends()
    {
        var known = Friends.friendSNs.Order().ToArray();
        PlayerInfo.Instance.SetFriendInfo(SFriend.GAME_FRIEND_FLAG, "", () =>
        {
            if (!IsAlive || !IsFriends || Friends.friendSNs.Order().SequenceEqual(known)) return;
            Friends.SortOtherInfoForFlag(flag_);
            ScrollRefill();
        });
    }

    private void Sort(Action then)
    {
        var wanted = IsFriends;
        if (wanted) Friends.SortFriendInfoForDropdown(game.Order, Go);
        // The records of players who were suggested some time ago may be gone.
        else OtherInfo.instance.RequestPreloadOtherInfos(Friends.SnList, false, Go);

        void Go()
        {
            if (IsAlive && IsFriends == wanted) then();
        }
    }

    private void Refresh()
    {
        listed = Friends.SnList;
        scroll.Count = listed.Count;
        friendEmpty.Shown(IsFriends && Friends.SnList.Count == 0);
        if (IsFriends) game.Refresh();
        else recom.Refresh();
    }

    private void ShowOnStage()
    {
        var isNobody = select_.sn == 0 || select_.avatar.nick.Length == 0;
        if (isNobody) avatar.SetPlayerSolo(PlayerInfo.Instance.avatar.GetAvatarInfo());
        else if (IsFriends) avatar.SetFriendDuo(select_.avatar);
        else avatar.SetFriendSolo(select_.avatar);
        if (!isNobody || IsFriends) return;
        CommonUIInstance.instance.popup.SetPopup(Friends.IsSearch
            ? LanguageDataTable.GetUILanguage(WhyNobody(Friends.foundSNs))
            : LanguageDataTable.GetSystemLanguage("SYS_POPUP_NOT_RECOMMEND_FRIEND"));
    }

    /// <summary>The message for a search that lists nobody. Friends and the player may have the name, but aren't listed.</summary>
    private static string WhyNobody(List<long> found) =>
        found.Exists(Friends.IsFriend) ? "friend_already" : found.Exists(PlayerInfo.Instance.IsMe) ? "chat_find_only_me" : "chat_find_nobody";
}
