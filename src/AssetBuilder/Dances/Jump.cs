namespace GameLib.AssetBuilder.Dances;

/// <summary>From one beat to another the dancer is in the air.</summary>
/// <param name="Height">In metres.</param>
public readonly record struct Jump(float From, float To, float Height)
{
    public float Air(float beat)
    {
        var share = (beat - From) / (To - From);
        return share is > 0 and < 1 ? Height * 4 * share * (1 - share) : 0;
    }

    /// <summary>Crouches before it, gives way after it.</summary>
    public float Squash(float beat) => Peak((beat - From + 0.18f) / 0.13f) + 0.9f * Peak((beat - To - 0.10f) / 0.14f);

    private static float Peak(float x) => MathF.Exp(-x * x);
}
