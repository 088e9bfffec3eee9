namespace GameLib.Pvp;

/// <summary>Asks a friend for a duel.</summary>
public sealed class PvpDuelFriendInvitation(PvpDuelRoom room) : PvpFriendInvitation(new PvpDuelAccessingFriend(room));
