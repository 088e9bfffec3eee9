/*
 * Holds the controls that act on the whole friends list or on the friend picked in it. A new
 * choice in the dropdown makes main sort again by Order, and once sorted, main calls Refresh here
 * while the friends tab is open. Refresh sets the buttons and the count from PlayerInfo and
 * main.select, so nothing here keeps a copy of that state.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Social;

/// <summary>The bar below the friends: their order, a present for all, and ending a friendship.</summary>
public sealed class FriendGame(MainUIFriend main) : UiPart
{
    /// <summary>
    /// The position of a key is the number that Order hands to the sorting, so moving an entry
    /// gives its label another order.
    /// </summary>
    private static readonly string[] orders = ["SYS_TEXT_DANCER_GRADE_ORDER", "SYS_TEXT_LEVEL_ORDER", "SYS_TEXT_CONNECT_TIME_LOW_ORDER", "SYS_TEXT_ALPHABETICAL_ORDER"];

    private Dropdown dropdown = null!;
    private Label txtFriendCount = null!;
    private Button btnAllSendPresent = null!, btnUnfollow = null!;

    /// <summary>The chosen order of <see cref="SFriend.SortFriendInfoForDropdown"/>.</summary>
    public int Order => dropdown.Index;

    private static SFriend Friends => PlayerInfo.Instance.friend;

    public void Refresh()
    {
        btnAllSendPresent.IsInteractable = PlayerInfo.Instance.isFriendPresentSendPossible;
        btnUnfollow.IsInteractable = main.select.sn != 0;
        txtFriendCount.Text = "{0}/{1}".With(Friends.friendSNs.Count, FNetProtocol.FollowFriend.MostFriends);
    }

    protected override void Build()
    {
        dropdown = this.AddChoices([.. orders.Select(LanguageDataTable.GetSystemLanguage)]).At(Anchor.Left).Size(190, 56);
        // Friends who are online come first.
        dropdown.Index = 2;
        // The first index to arrive is skipped; each later one sorts the list again without
        // scrolling it.
        dropdown.Indexes.Skip(1).Subscribe(_ => main.ScrollRefresh()).AddTo(this);
        txtFriendCount = this.AddLabel("", Styles.Heading with { Size = 26 }).At(Anchor.Left, 200, 0).Size(100, 40);
        btnUnfollow = this.AddSecondary("friend_part").Named("Part").At(Anchor.Right, -262, 0).Size(200, 72).OnTap(Unfollow, rest: 30);
        btnAllSendPresent = this.AddPrimary("friend_present_all").Named("Present all").At(Anchor.Right).Size(250, 72).OnTap(SendToAll, rest: 30);
    }

    private static string Text(string key) => LanguageDataTable.GetSystemLanguage(key);

    /// <summary>
    /// Passes on a copy of the list. With no friends, neither a request nor a popup follows.
    /// </summary>
    private static void SendToAll() =>
        NetHelper.SendFriendPresent([.. Friends.friendSNs], static () => CommonUIInstance.instance.popup.SetPopup(Text("SYS_POPUP_PRESENT_SEND_ALL_FRIEND")));

    private void Unfollow()
    {
        // Keeps the friend chosen at the tap, so the popup's answer concerns that one even if the
        // selection changes meanwhile.
        var (popup, leaving) = (CommonUIInstance.instance.popup, main.select);
        if (leaving.sn == 0) return;
        // Counts what is left for today; NetHelper.UnfollowFriend lowers it only when the server
        // agrees.
        if (Friends.unfollowCount <= 0)
        {
            popup.SetPopup(Text("SYS_POPUP_TODAY_NOT_DELETED_FRIEND"));
            return;
        }
        popup.SetPopup(Text("SYS_POPUP_TODAY_DELETED_FRIEND").With(leaving.avatar.nick, Friends.unfollowCount), () =>
        {
            popup.CloseWindow();
            NetHelper.UnfollowFriend(leaving.sn);
            // A record with sn 0 leaves the player alone on the stage, and the refresh that
            // follows disables the button.
            main.select = new SOtherInfo();
        }, popup.CloseWindow);
    }
}
