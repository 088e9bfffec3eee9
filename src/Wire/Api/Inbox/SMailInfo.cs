namespace GameLib.Wire;

public sealed record SMailInfo
{
    /// <summary>A <see cref="MailKind"/>.</summary>
    public string category = "";

    /// <summary>Its number in the category; for a friend request, who asks.</summary>
    public long num;

    /// <summary>0 when it comes from a player, else from the operators.</summary>
    public int race;

    /// <summary>The sender.</summary>
    public long sn;

    public long sendTs;

    /// <summary>The key of the title, or a key and an argument with a colon between.</summary>
    public string titleCode = "";

    /// <summary>The title where there is no key.</summary>
    public string titleText = "";

    /// <summary>0 or less for never.</summary>
    public long expireTs;

    /// <summary>The server's code of what is attached.</summary>
    public int attachType;

    public int attachValue;
}
