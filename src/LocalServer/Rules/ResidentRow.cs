namespace GameLib.LocalServer;

/// <summary>An invented player.</summary>
internal struct ResidentRow
{
    public string nick, sex, comment;

    /// <summary>The colour of the skin, the level, and the fashion points.</summary>
    public int skin, level, fp;

    /// <summary>The numbers of all worn items, separated by commas.</summary>
    public string wears;
}
