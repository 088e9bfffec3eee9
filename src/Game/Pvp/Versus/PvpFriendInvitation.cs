/*
 * Shows a window with the friends who can be asked into a match, or says why there are none. Set
 * opens it and calls SetScroll, which clears the view and has PvpAccessingFriend fetch and sort
 * the friends; ScrollRefill then shows the outcome. The rows read the same PvpAccessingFriend by
 * index, so the row count has to follow its list.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>Lets the player ask a friend into a match.</summary>
public class PvpFriendInvitation(PvpAccessingFriend friends) : UiPart
{
    private ListView<ItemPvpAccessingFriend> scroll = null!;
    private Label txtAccessingCount = null!, neighbours = null!;
    private UiBox scrollEmpty = null!, nobodyLeft = null!;
    private WindowFrame panel = null!;

    public void Set(sbyte _slot)
    {
        Object.IsShown = true;
        panel.SpringOpen();
        SetScroll(_slot);
    }

    public void SetScroll(sbyte _slot)
    {
        // The rows go before the fetch, since their indices belong to the list that its answer
        // replaces.
        scroll.Count = 0;
        scrollEmpty.Hidden();
        nobodyLeft.Hidden();
        txtAccessingCount.Text = "";
        neighbours.Hidden();
        friends.SetAccessingFriend(_slot, () =>
        {
            // The window may be gone by the time the answer comes.
            if (IsAlive) ScrollRefill();
        });
    }

    public void ScrollRefill()
    {
        var (isEmpty, hasFriends) = (friends.accessingFriendCount == 0, PlayerInfo.Instance.friend.friendSNs.Count > 0);
        // An empty list has two causes: the player has no friends at all, or has some, but
        // FilterAccessingFriendSn left none of them.
        scrollEmpty.Shown(isEmpty && !hasFriends);
        nobodyLeft.Shown(isEmpty && hasFriends);
        // Who has come already isn't counted.
        txtAccessingCount.Text = isEmpty ? "" : LanguageDataTable.GetSystemLanguage("SYS_TEXT_ACCESSING_FRIEND_COUNT").With(friends.accessingJoinFriendCount);
        // Says that the game's invented players can't be invited. A player without other friends would wait for one of them.
        var isNobodyHere = !isEmpty && friends.accessingJoinFriendCount == 0;
        neighbours.Shown(isNobodyHere);
        // The line of neighbours spans 94 to 128 from the top, so the list then starts at 134;
        // without it, 102 is enough to clear the count, which ends at 96.
        scroll.Fill(new Margins(34, isNobodyHere ? 134 : 102, 34, 34));
        scroll.Count = friends.accessingFriendCount;
    }

    public void OnExit() => Object.IsShown = false;

    protected override void Build()
    {
        this.AddBlocker();
        // It ends above the strip with the chat.
        panel = this.AddWindow("duel_invite", 720, 500).At(0, -24).OnClose(OnExit);
        txtAccessingCount = panel.AddLabel("", Styles.Small).Along(Edge.Top, 34, new Margins(40, 62, 40, 0));
        neighbours = panel.AddLabel("", Styles.Small).Along(Edge.Top, 34, new Margins(40, 94, 40, 0)).Say("duel_neighbours");
        scroll = panel.AddList(
            ItemPvpAccessingFriend.Height, parent => parent.AddPart(new ItemPvpAccessingFriend(friends)),
            static (cell, at) => cell.ScrollCellIndex(at), spacing: 8, padding: new Margins(6, 6, 16, 6));
        scroll.View.AddScrollBar();
        scrollEmpty = panel.AddNothingHere("friends", "duel_no_friends").Hidden();
        nobodyLeft = panel.AddNothingHere("friends", "duel_nobody_left").Hidden();
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
