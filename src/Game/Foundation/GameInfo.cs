namespace GameLib;

/// <summary>What the build knows about itself.</summary>
public sealed class GameInfo
{
    public string buildNumber { get; set; } = "";

    public static GameInfo Read() => JsonHelper.FromJson<GameInfo>(EmbeddedText.Read("gameinfo.json")) ?? new GameInfo();

    public void Reset() => buildNumber = "";
}
