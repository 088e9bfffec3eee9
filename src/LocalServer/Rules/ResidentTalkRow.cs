namespace GameLib.LocalServer;

/// <summary>Something that residents say, and when: "say", "hello" or "answer".</summary>
internal struct ResidentTalkRow
{
    public string kind, text;
}
