/*
 * Counts what a player shares with friends, partly by polling and partly by listening. Look
 * samples the game's state for walks, duels, parties and battles, and keeps the time at which the
 * player was last busy. It also hooks handlers to the current chat client, which count
 * invitations, refusals and whispers. The invitation handler relies on that busy time, so Look has
 * to run regularly for its verdict to mean anything.
 */
namespace GameLib.Tests;

/// <summary>Notes what a player hears from friends, and checks that friends are only refused for true reasons.</summary>
internal sealed class Witness(Surroundings life)
{
    /// <summary>How long the player must have been free already, since something may just be closing.</summary>
    private const double SettledSeconds = 2;

    private NetChatClient? chat;
    private double busyAt;
    private bool wasOnPlaza;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static UIGameRoomInvitation Question => CommonUIInstance.instance.roomInvitation;

    /// <summary>Whether the player is doing nothing that an invitation would spoil.</summary>
    private static bool IsFree => Root.sceneType is ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY && !CommonUIInstance.instance.isSceneLoading
        && !UIGameRoomInvitation.isInvitationAutoReject && Celebrations.instance.Films == 0 && !TutorialManager.isTutorialProgress && StoryManager.instance == null && !Question.IsOpened()
        && !Root.netDuelConnector.IsProcessing() && !Root.pvpDuel.isRankQueueRegist && Root.pvpBattleRoyal.sameRoomUsers.Count < 2;

    public void Look()
    {
        // Moves along while the player is busy, then stands still. Busy until 10.0, an invitation
        // at 11.5 may be refused without a note, but one at 12.1 may not.
        if (!IsFree) busyAt = life.Played;
        // Handlers belong to one client, so a replaced client needs them anew, while the same one
        // must not get them twice.
        if (Root.netChatClient != chat) Listen(chat = Root.netChatClient);
        var isOnPlaza = StarSquareManager.instance is { isLoadComplete: true };
        // Counts only the arrival, so a long stay is one walk.
        if (isOnPlaza && !wasOnPlaza) life.Count("walks");
        wasOnPlaza = isOnPlaza;
        if (Root.pvpDuel is { duelState.Value: EDuelConnectState.PuzzlePlay } duel && duel.dualOtherSnList.Any(life.Friends.Contains)) life.Count("duels", Root.netDuelConnector.connInfo.roomID);
        var party = Root.pvpBattleRoyal.sameRoomUsers;
        if (Root.netRoomConnector.IsProcessing() && party.Count > 1) life.Count("parties", Root.netRoomConnector.connInfo.roomID);
        if (Root.pvpBattleRoyal.battleRoyalState.Value == EBattleRoyalConnectState.PuzzlePlay && party.Count > 1) life.Count("battles", Root.pvpBattleRoyal.battleRoyalNo);
    }

    private void Listen(NetChatClient from)
    {
        from.On<NtfRoomInvitationArrvied>(invitation =>
        {
            if (invitation.InviteType == 0 || !life.Friends.Contains(invitation.FrSn)) return;
            life.Count("invitations");
            // By now, the game has reacted to the invitation.
            var isTaken = Question.IsOpened() || UIGameRoomInvitation.isEntering || Root.netRoomConnector.waitingRoom == null && Root.netRoomConnector.IsProcessing();
            // IsFree is asked again because busyAt is only as fresh as the last look.
            if (!isTaken && IsFree && life.Played - busyAt > SettledSeconds)
                life.Note($"{PlayerInfo.Instance.avatar.GetNickname()} refused an invitation to {(ENetRoomType)invitation.RoomType} in {Root.sceneType}, where nothing forbids it.");
        });
        from.On<RcvDeclineRoomInvitation>(no => life.Count(no.RejectCode == InvitationAgent.DeclinedByPlayer ? "refusals" : "friends without time"));
        from.On<RecvWhisp>(line =>
        {
            if (life.Friends.Contains(line.Sn)) life.Count("whispers");
        });
    }
}
