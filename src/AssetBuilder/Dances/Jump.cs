namespace GameLib.AssetBuilder.Dances;

/// <summary>A jump, during which the dancer is in the air from one beat to another.</summary>
/// <param name="Height">In metres.</param>
public readonly record struct Jump(float From, float To, float Height)
{
    public float Air(float beat)
    {
        var share = (beat - From) / (To - From);
        return share is > 0 and < 1 ? Height * 4 * share * (1 - share) : 0;
    }

    /// <summary>How far the dancer crouches before the jump, and gives way after it.</summary>
    public float Squash(float beat) => Peak((beat - From + 0.18f) / 0.13f) + 0.9f * Peak((beat - To - 0.10f) / 0.14f);

    private static float Peak(float x) => MathF.Exp(-x * x);
}
