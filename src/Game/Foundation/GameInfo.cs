namespace GameLib.Foundation;

public sealed class GameInfo
{
    public string buildNumber { get; set; } = "";

    /// <summary>The oldest server that still understands this game.</summary>
    public string oldestServer { get; set; } = "";

    public static GameInfo Read() => JsonHelper.FromJson<GameInfo>(EmbeddedText.Read("gameinfo.json")) ?? new GameInfo();

    public void Reset() => buildNumber = "";
}
