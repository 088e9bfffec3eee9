using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Tight shorts that belong under every skirt, hidden by its lining. They also close the skirt's upper end, into which one could look when
/// a short top rises.
/// </summary>
internal static class UnderShorts
{
    /// <summary>The height of the shorts' lower edge, above the lining of every skirt.</summary>
    public const float Hem = 0.558f;

    /// <summary>The height below which the shorts lie in the skirt's shadow.</summary>
    private const float Waist = 0.735f;

    /// <param name="colour">The colour of the skirt, which the shorts continue above the waist.</param>
    public static Piece Sew(Physique physique, Vector3 colour)
    {
        return Painting.Bake(Mesher.Mesh(new("shorts") { Shape = Shape, Paint = (place, _) => place.Y > Waist ? Colours.Matt(colour) : Lining.Shaded(Colours.Matt(colour)) },
            new(-0.17f, Hem - 0.03f, -0.11f), new(0.17f, 0.83f, 0.11f), 0.007f, 560), Garment.Density * 0.25f).Hang(Drape.Body);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var legs = Common(physique.Leg(at) - 0.006f, Hem - at.Y, 0.004f);
            var hips = Join(legs, Ellipsoid(at, new(0, 0.668f, 0), physique.Hips + new Vector3(0.003f)), 0.03f);
            return Common(Join(hips, physique.Torso(place, 0.005f), 0.01f), at.Y - 0.805f, 0.006f);
        }
    }
}
