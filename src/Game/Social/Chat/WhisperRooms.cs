namespace GameLib.Social;

/// <summary>A room for each player with whom this one has whispered. One of them is open.</summary>
public sealed class WhisperRooms
{
    private readonly List<WhisperRoom> rooms = [];

    /// <summary>Raised when a room comes, goes, opens or has news.</summary>
    public event Action? Changed;

    public IReadOnlyList<WhisperRoom> All => rooms;

    /// <summary>The open room, whose player gets the whispers that are written.</summary>
    public WhisperRoom? Active { get; private set; }

    /// <summary>Whether a whisper waits in any of the rooms.</summary>
    public bool HasNews => rooms.Exists(static room => room.HasNews);

    /// <summary>Whether the player sees the open room, and the names of the others, at present.</summary>
    public bool IsLookedAt
    {
        get;
        set
        {
            field = value;
            Look();
        }
    }

    /// <summary>The room of a player, made if there is none yet. The first one opens by itself.</summary>
    public WhisperRoom AddRoom(STargetTalkerInfo talker)
    {
        if (rooms.Find(room => room.Talker.sn == talker.sn) is { } known) return known;
        var made = new WhisperRoom(talker);
        rooms.Add(made);
        if (rooms.Count == 1) Active = made;
        Changed?.Invoke();
        return made;
    }

    public void SelectActiveRoom(WhisperRoom room)
    {
        Active = room;
        Look();
    }

    /// <summary>Adds a whisper to its talker's room, or a system message to the open one.</summary>
    public void OnWhispRecieved(SChatMsgInfo line)
    {
        if (line.uid < 0 || line.uid == 0 && Active == null) return;
        var room = line.uid == 0 ? Active! : AddRoom(new STargetTalkerInfo(line.uid, line.nickname, line.grade));
        // The server's answer names the other player, but the line is the player's own.
        room.Lines.PushMsgInQueue(line.msgType == SChatMsgInfo.MsgType.Private_Me ? SChatMsgInfo.MyPrivateMsg(line.msg, line.emoticon) : line);
        if (line.msgType != SChatMsgInfo.MsgType.Private_Me) room.HasNews = room != Active || !IsLookedAt;
        Changed?.Invoke();
    }

    public void Reset()
    {
        rooms.Clear();
        Active = null;
        Changed?.Invoke();
    }

    /// <summary>Marks the open room as read, if the player sees it.</summary>
    private void Look()
    {
        if (IsLookedAt) Active?.HasNews = false;
        Changed?.Invoke();
    }
}
