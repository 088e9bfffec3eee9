namespace GameLib.AssetBuilder.Avatars;

internal static class Faces
{
    public static readonly FaceStyle Violet = new(new(0xFF3A1C7A), new(0xFF9A62E8), new(0xFFFFC0F4)) { Tall = 1.04f, Lift = -1, Lip = new(0xFFE0607E) };

    public static readonly FaceStyle Azure = new(new(0xFF1B2F86), new(0xFF35A8F0), new(0xFFA4F6FF))
    {
        Tall = 0.93f,
        Wide = 0.98f,
        Lift = 3,
        Lashes = 0.2f,
        BrowWeight = 1.6f,
        Blush = 0.55f,
    };
}
