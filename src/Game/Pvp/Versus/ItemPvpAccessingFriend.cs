/*
 * Shows one friend in the invitation list, with a button to ask them or the seconds until they can
 * be asked again. ScrollCellIndex binds the cell to a friend and hides its parts until Show gets
 * the friend's data. For a friend who is online, RefreshInvitationState then chooses between
 * button and countdown. The end of the wait is kept in PvpAccessingFriend, so it outlasts the
 * cell's change to another friend.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A friend who can be asked into a match, if they are here and weren't asked a moment ago.</summary>
public sealed class ItemPvpAccessingFriend(PvpAccessingFriend friends) : UiPart
{
    public const float Height = 84;

    private LevelBadge_UI level = null!;
    private AGradeMark_UI grade = null!;
    private Label txtNick = null!, txtReinvitationRemainTime = null!, offline = null!;
    private Button btnInvitation = null!;
    private Routine? counting;
    private long sn_;

    public void ScrollCellIndex(int _idx)
    {
        sn_ = friends.GetAccessingFriendSn(_idx);
        counting?.Stop();
        foreach (var part in (ReadOnlySpan<IUi>)[level, grade, txtNick, offline, btnInvitation, txtReinvitationRemainTime]) part.Hidden();
        // The number is given as a function, so that whoever calls it later reads the friend whom
        // the cell shows by then.
        OtherInfo.instance.GetOtherInfo(this, () => sn_, Show);
    }

    public void RefreshInvitationState()
    {
        var end = friends.GetInvitationTime(sn_);
        // Somebody already in the room gets neither button nor countdown once the wait is over.
        btnInvitation.Shown(end == 0 && !friends.IsAlreadyInTheRoom(sn_));
        txtReinvitationRemainTime.Shown(end != 0);
        counting?.Stop();
        // A party's list has closed with the invitation, and needs no countdown.
        if (end != 0 && Object.IsVisible) counting = Start(RemainCoolDown());
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        level = this.AddPart(new LevelBadge_UI()).At(Anchor.Left, 10, 0).Scale(0.7f);
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.Left, 70, 0).Scale(0.6f);
        txtNick = this.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.Left, 152, 0).Size(270, 50).AsName();
        offline = this.AddLabel("", Styles.Small, Anchor.Right).At(Anchor.Right, -28, 0).Size(170, 40).Say("duel_offline");
        txtReinvitationRemainTime = this.AddLabel("", Styles.Heading with { Size = 28 }).At(Anchor.Right, -20, 0).Size(160, 50);
        btnInvitation = this.AddPrimary("duel_ask").At(Anchor.Right, -14, 0).Size(170, 62).OnTap(() =>
        {
            // The invitation goes first, as RefreshInvitationState reads the time noted with it to
            // swap the button for the countdown.
            friends.SendInvitation(sn_);
            RefreshInvitationState();
        }, rest: 30);
    }

    private void Show(SOtherInfo friend)
    {
        level.Shown(true).Set(LevelDataTable.GetUserLevelFromExp(friend.avatar.exp));
        grade.Set(friend.avatar.grade);
        txtNick.Shown(true).Text = friend.avatar.nick;
        offline.Shown(friend.lastTs != 0);
        if (friend.lastTs == 0) RefreshInvitationState();
    }

    private IEnumerator<Wait> RemainCoolDown()
    {
        // With a wait of 20 seconds, an invitation at 1000 ends at 1020: the label starts at 20,
        // and from 1020 on GetInvitationTime gives 0, which ends the loop and brings the button
        // back.
        while (friends.GetInvitationTime(sn_) is > 0 and var end)
        {
            txtReinvitationRemainTime.Text = "{0}".With(end - ANetManager.Instance.unixTimeStamp);
            yield return Wait.RealSeconds(1);
        }
        RefreshInvitationState();
    }
}
