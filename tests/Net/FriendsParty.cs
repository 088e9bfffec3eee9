namespace GameLib.Tests;

/// <summary>A fake connection to the party of a friend, who lets the player in at once.</summary>
internal sealed class FriendsParty : ISockLine
{
    private const long Friend = 99, Number = 5;

    private readonly Queue<IChatActPacket> said = new([new AckSession(0), new RcvNetRoomEntry((sbyte)ENetRoomType.BattleRoyal, Number, 1)]);

    public Task<bool> Connecting { get; } = Task.FromResult(true);

    public bool IsOver { get; private set; }

    /// <summary>The friend asks the player to come.</summary>
    public static void Invite()
    {
        World.Current.Single<SockLines>().Open = static (_, _, _) => new FriendsParty();
        CommonModulesInstance.instance.netChatClient.Receive(new NtfRoomInvitationArrvied(1, Friend, "친구", (sbyte)ENetRoomType.BattleRoyal, Number, 1, "127.0.0.1:1"));
    }

    public bool TryTake(out IChatActPacket packet) => said.TryDequeue(out packet!);

    /// <summary>Answers whatever the player sends with the state of the party.</summary>
    public void Send(byte[] frame, Action<bool>? done)
    {
        done?.Invoke(true);
        said.Enqueue(new RcvNetRoomTakeRoomInfo(Number, (sbyte)ENetRoomType.BattleRoyal, 0, [Friend, PlayerInfo.Instance.playerSN, 0, 0, 0], [9, 0, -1, -1, -1]));
    }

    public void HangUp() => IsOver = true;
}
