/*
 * Shapes an open shirt with short sleeves, a folded collar and an undershirt, and adds a knot for
 * girls. Body widens the bodice, joins the sleeves and lets OpenJacket cut the front. Print lays
 * the blossoms over body, collar and knot from the unfolded place, so the pattern isn't mirrored.
 * The hem and front worked out in Sew also place the knot, so shape and mesh box move together.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A loose shirt full of blossoms, worn open. Girls tie it above the waist.</summary>
internal static class HolidayShirt
{
    private const float Cell = 0.046f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.790f : 0.690f;
        var front = physique.Waist.Z + 0.026f;
        var garment = new Garment()
            .Add(Tailor.Body(Body, Paint, 2300), Drape.Top)
            .Add(Tailor.Neck("collar", static place => OpenJacket.FoldedCollar(OnLeft(place)), (place, normal) => Print(place, normal), 620), Drape.Top)
            .Add(Tailor.Body(place => OpenJacket.Shirt(physique, place), (place, _) => Cloth.Top(dyes.Light, OnLeft(place)), 900, 0.005f, "shirt"), Drape.Top);
        if (physique.IsGirl) garment.Add(Tailor.Small("knot", Knot, Print, new(0, hem, front), new(0.06f, 0.055f, 0.05f), 480), Drape.Top);
        return garment;

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            // The sleeve is cut off at 0.112 along the arm, and Paint colours it from 0.102 on,
            // which leaves a border of 0.010.
            var sleeve = Common(Physique.Sleeve(at, new(0.044f, 0.049f, 0.049f)), Cloth.AlongSleeve(at) - 0.112f, 0.008f);
            // The front is opened last, so the soft joins before it can't close the gap again.
            return OpenJacket.Opened(Join(Cloth.Bodice(physique, at, 0.021f, hem), sleeve, 0.025f), at);
        }

        float Knot(Vector3 place)
        {
            // Moves the origin into the knot, so that its limbs can start at zero.
            var at = OnLeft(place) - new Vector3(0, hem + 0.004f, front);
            var tail = Common(Limb(at, default, new(0.024f, -0.034f, 0.004f), 0.006f, 0.012f), MathF.Abs(at.Z - 0.002f) - 0.006f, 0.004f);
            return Join(Join(tail, Limb(at, default, new(0.044f, 0.010f, -0.010f), 0.010f, 0.013f), 0.004f), Ellipsoid(at, default, new(0.013f, 0.012f, 0.012f)), 0.002f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            return OpenJacket.IsEdge(at, 0.005f) || Cloth.IsSleeve(at) && Cloth.AlongSleeve(at) > 0.102f ? Colours.Matt(dyes.Second) : Print(place, normal);
        }

        Vector4 Print(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            var isSide = MathF.Abs(normal.X) > 0.75f;
            // On the sides X hardly changes and would smear the flowers, so Z runs across there.
            // The added offsets give front, back and both sides different parts of the pattern.
            float x = (isSide ? place.Z + 3 * MathF.Sign(place.X) : place.X + (normal.Z > 0 ? 0.7f : 0)) / Cell, y = place.Y / Cell;
            var row = MathF.Floor(y);
            // Odd rows move by half a cell, like bricks: row 18 stays and row 19 shifts by 0.5.
            x += row % 2 * 0.5f;
            var blossom = Emblems.Flower((x - MathF.Floor(x) - 0.5f) * 2.3f, (y - row - 0.5f) * 2.3f);
            // Null means no blossom here. The petals take turns by column, and a negative odd
            // column gives -1, which still counts as odd.
            if (blossom is { } isPetal) return isPetal ? Colours.Matt(MathF.Floor(x) % 2 == 0 ? dyes.Trim : dyes.Light) : Colours.Matt(dyes.Second);
            // Leaves between the blossoms.
            return Length((x + 0.5f - MathF.Floor(x + 0.5f) - 0.5f) * 1.2f, (y - row - 0.5f) * 3.2f) < 0.24f ? Colours.Matt(dyes.Second) : Cloth.Top(dyes.Main, at);
        }
    }
}
