namespace GameLib.LocalServer;

/// <summary>An invented player.</summary>
internal struct ResidentRow
{
    public string nick, sex, comment;
}
