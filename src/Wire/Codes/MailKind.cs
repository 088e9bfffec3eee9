namespace GameLib.Wire;

/// <summary>The kinds of mail, and the letter that asks for all of them.</summary>
public static class MailKind
{
    public const string Gift = "g", Heart = "h", Request = "f", All = "a";
}
