namespace GameLib.Wire;

/// <summary>The codes for the kinds of mail, and the one for mail of all kinds.</summary>
public static class MailKind
{
    public const string Gift = "g", Heart = "h", Request = "f", All = "a";
}
