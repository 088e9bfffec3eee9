using System.Text.Json.Serialization;

namespace GameLib.Wire;

/// <summary>The player's record of a stage. All zero stands for none.</summary>
public struct SPuzzleStage
{
    public int stage;

    /// <summary>0 to 3.</summary>
    public int star;

    /// <summary>The best one.</summary>
    public int score;

    /// <summary>1 when the next play is easier, after several losses.</summary>
    public int easy;

    public List<SPuzzleRank>? ranks;

    [JsonIgnore]
    public readonly bool IsEmpty => stage == 0 && star == 0 && score == 0 && ranks is not { Count: > 0 };
}
