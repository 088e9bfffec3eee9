namespace GameLib.Social;

/// <summary>The nameplates of the street, in its units.</summary>
public static class StreetPlate
{
    /// <summary>Above the hips.</summary>
    public const float Height = 3.7f, Scale = 0.0125f;
}
