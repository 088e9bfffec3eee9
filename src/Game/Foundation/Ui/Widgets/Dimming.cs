using System.Numerics;

namespace GameLib.Foundation;

public static class Dimming
{
    private static readonly Vector4 dim = Colour.Parse("#857BA6");

    /// <summary>Darkens a part that can't be had now, with all that it contains. If it were faded instead, what lies below would shine through.</summary>
    public static void Dim(this IUi part, bool isDim) => part.Group().Tint = isDim ? dim : Vector4.One;
}
