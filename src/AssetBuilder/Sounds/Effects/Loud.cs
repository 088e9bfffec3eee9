namespace GameLib.AssetBuilder.Sounds;

/// <summary>How loud the kinds of effects are, in LUFS, against music at -16.</summary>
public static class Loud
{
    public const float Step = -27;
    public const float Tap = -22;
    public const float Match = -18;
    public const float Obstacle = -18;
    public const float Reward = -16;
    public const float Bomb = -14;
    public const float Fanfare = -14;
}
