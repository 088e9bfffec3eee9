using System.Numerics;

namespace GameLib.Foundation;

public static class Dimming
{
    private static readonly Vector4 dim = Colour.Parse("#857BA6");

    /// <summary>Darkens what can't be had now, with all that it holds. In a fainter one, what lies below would shine through what lies over it.</summary>
    public static void Dim(this IUi part, bool isDim) => part.Group().Tint = isDim ? dim : Vector4.One;
}
