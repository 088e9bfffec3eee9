using GameLib.Net;
using GameLib.Player;

namespace GameLib.Pvp;

/// <summary>The friends whom the player can ask into a match, those who are here first.</summary>
public class PvpAccessingFriend
{
    /// <summary>How long the player has to wait before inviting the same friend again, in seconds.</summary>
    private const int FRIEND_INVITATION_REMAIN_TIME = 20;

    private readonly Dictionary<long, long> invitationTimeDirector_ = [];
    private List<long> accessingFriendList_ = [];

    public int accessingFriendCount => accessingFriendList_.Count;

    /// <summary>How many of the friends who can be asked are online.</summary>
    public int accessingJoinFriendCount { get; private set; }

    /// <summary>The seat that the invitation is for; -1 in a duel.</summary>
    protected sbyte selectSlot_ { get; private set; }

    private static long Now => ANetManager.Instance.unixTimeStamp;

    public void SetAccessingFriend(sbyte _slot, Action _callback)
    {
        selectSlot_ = _slot;
        ANetManager.GetFriendInfo(SFriend.GAME_FRIEND_FLAG, "", (_, answer) =>
        {
            var friends = PlayerInfo.Instance.friend;
            if (answer != null) friends.friendSNs = answer.friends;
            OtherInfo.instance.RequestUnconditionalLoadOtherInfos(friends.friendSNs, false, () =>
            {
                // A time of 0 means that the friend is online.
                accessingFriendList_ = [.. FilterAccessingFriendSn(friends.friendSNs).OrderBy(static sn => OtherInfo.instance.GetDirectOtherInfo(sn).lastTs)];
                accessingJoinFriendCount = accessingFriendList_.Count(static sn => OtherInfo.instance.GetDirectOtherInfo(sn).lastTs == 0);
                _callback();
            });
        });
    }

    public long GetAccessingFriendSn(int _idx) => accessingFriendList_[_idx];

    /// <summary>When somebody can be asked again; 0 for now.</summary>
    public long GetInvitationTime(long _sn)
    {
        if (!invitationTimeDirector_.TryGetValue(_sn, out var end)) return 0;
        if (end > Now) return end;
        invitationTimeDirector_.Remove(_sn);
        return 0;
    }

    public virtual void SendInvitation(long _sn) => invitationTimeDirector_.TryAdd(_sn, Now + FRIEND_INVITATION_REMAIN_TIME);

    public virtual bool IsAlreadyInTheRoom(long _sn) => false;

    protected virtual List<long> FilterAccessingFriendSn(List<long> _sns) => [.. _sns];
}
