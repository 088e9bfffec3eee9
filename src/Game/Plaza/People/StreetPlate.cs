using GameLib.Avatar;

namespace GameLib.Plaza;

/// <summary>The nameplates of the street, in its units.</summary>
public static class StreetPlate
{
    /// <summary>Above the hips.</summary>
    public const float Height = 3.7f, Scale = 0.0125f;

    /// <summary>In units of the plate: longer names would reach whoever stands next, and smaller letters can't be read.</summary>
    public const float NameWidth = 250, LeastName = 24;

    /// <summary>Names of two who stand nearer than this would lie over each other, and how far above another the player's then hangs.</summary>
    public const float Reach = 2.7f, Rise = 1.35f;

    /// <summary>Above the ground. From here on a name would lie over the currencies.</summary>
    public const float Highest = 8.4f;

    /// <summary>Of a name with its marks. Whoever has a comment hanging there does without for so long.</summary>
    public const float HalfName = 1.5f;

    /// <summary>How high above the street somebody's name hangs.</summary>
    public static float HeightOf(AvatarSetupFrame frame) => frame.Object.Position.Y + (frame.avatarGrade_?.grade?.AboveGround ?? 0);
}
