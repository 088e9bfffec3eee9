namespace GameLib.LocalServer;

/// <summary>Something that invented players say, and when: "say", "hello" or "answer".</summary>
internal struct ResidentTalkRow
{
    public string kind, text;

    /// <summary>The hours between which it is said; 0 for any.</summary>
    public int from, to;
}
