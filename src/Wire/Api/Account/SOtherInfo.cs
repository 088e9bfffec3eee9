namespace GameLib.Wire;

/// <summary>Another player.</summary>
public sealed record SOtherInfo
{
    public long sn;
    public SAvatarInfo avatar;

    /// <summary>When the player was last here; 0 for now.</summary>
    public long lastTs;

    /// <summary>0 a stranger, 1 a friend, 2 asked to be one.</summary>
    public int fType;

    /// <summary>1 while a present can still be sent today.</summary>
    public int bSend;

    /// <summary>1 while a heart can still be asked for today.</summary>
    public int hReq;

    /// <summary>When the client took this over, by the server's clock.</summary>
    public long renewalTs;
}
