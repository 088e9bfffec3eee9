/*
 * Builds the pieces of a stage hanbok as signed distance fields with a paint function beside each.
 * Sew makes the jacket, the tassel and one wide sleeve, which is mirrored for the other arm, then
 * adds either two tiers of petals closed by a lining, or a coat tail with trousers. Shapes and
 * paints share their measures: the sash height ties jacket and tassel together, and Tip and Edge
 * give the petals both their outline and their painted border. A change to a shape therefore needs
 * the same change in its paint.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Hanbok for the stage: sleeves that hang like banners, a wide sash with a tassel; petals of silk over bare knees, or a scholar's long robe.</summary>
internal static class MoonHanbok
{
    /// <summary>
    /// Height of the sash's middle. The belt, its paint and the tassel are measured from it, but
    /// the tassel's meshing box in Sew has its own numbers (0.620 to 0.830 high) and must be moved
    /// by hand.
    /// </summary>
    private const float Sash = 0.805f;

    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        var front = physique.Chest.Z + 0.010f;
        var sleeve = WideSleeve(dyes);
        List<Piece> pieces =
        [
            Tailor.Body(Jacket, Paint, 2500).Hang(Drape.Top),
            Tailor.Small("tassel", Tassel, PaintTassel, new(0.030f, 0.725f, front + 0.010f), new(0.04f, 0.105f, 0.05f), 520, 0.0034f).Hang(Drape.Top),
            sleeve, sleeve.Mirrored("sleeve_r"),
        ];
        if (physique.IsGirl)
        {
            // The lower tier starts 0.015 above the scalloped edge of the upper one, so no gap
            // shows in the notches. Its smaller width keeps it inside, and the shift of 0.5 puts
            // its petals between those above.
            return Lining.Close([.. pieces, .. Cone.Skirt(72, Petals(4, static _ => 0.786f, 0.515f, 0.034f, dyes.Second, 0),
                Petals(2, static turn => Edge(turn, 0.515f, 0) + 0.015f, 0.470f, 0.020f, dyes.Light, 0.5f))], physique, dyes.Second, dyes.Light);
        }
        return [.. pieces, new CoatTail(0.800f, 0.288f, 0.26f, 0.140f).Sew(physique, PaintRobe), .. CoatTrousers.Sew(physique, dyes with { Main = dyes.Light }).Pieces];

        float Jacket(Vector3 place)
        {
            var at = OnLeft(place);
            var body = Common(physique.Torso(at, 0.014f), 0.765f - at.Y, 0.006f);
            // The belt lies 0.008 further out than the jacket and spans 0.781 to 0.829, so it
            // hides the jacket's cut at 0.765 only from above; the small blend of 0.002 below
            // keeps its edges crisp.
            var belt = Common(physique.Torso(at, 0.022f), MathF.Abs(at.Y - Sash) - 0.024f, 0.004f);
            return Cloth.NeckBand(Common(Join(Join(body, Physique.Sleeve(at, new(0.043f, 0.044f, 0.042f), 0.88f), 0.03f), belt, 0.002f), at.Y - 0.985f, 0.006f), at);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsNeckBand(at)) return Cloth.FromNeck(at) < 0.056f ? Colours.Matt(Vector3.One) : dyes.Trimming;
            if (Cloth.IsSleeve(at)) return Cloth.Top(dyes.Main, at);
            // The painted band is a little wider than the belt's half height of 0.024, so its
            // rounded rims are coloured too. The two trimming lines lie 0.017 above and below the
            // middle.
            if (MathF.Abs(at.Y - Sash) < 0.0255f) return MathF.Abs(MathF.Abs(at.Y - Sash) - 0.017f) < 0.0028f ? dyes.Trimming : Cloth.Dyed(dyes.Second, 0);
            // The left side lies over the right one.
            var over = (place.X + 0.016f - (place.Y - 0.83f) * 0.36f) * 0.92f;
            // This uses place and not the folded point, so the band crosses the chest one way
            // only. Its middle runs from x = -0.016 at height 0.83 to x = 0.020 at 0.93; the
            // factor 0.92 turns the sideways offset into roughly the distance from that slanted
            // line.
            if (place.Z > 0 && place.Y > 0.825f && MathF.Abs(over) < 0.0095f) return over < -0.003f ? Colours.Matt(Vector3.One) : dyes.Trimming;
            // Plain cloth is kept beside the band, so no moon is cut off by it.
            return MathF.Abs(over) < 0.024f ? Cloth.Top(dyes.Main, at) : Clouds(place, at, Cloth.Top(dyes.Main, at));
        }

        float Tassel(Vector3 place)
        {
            var at = place - new Vector3(0.030f, Sash, front + 0.016f);
            var knot = MathF.Min(Limb(at, default, new(0, -0.050f, 0.004f), 0.0032f, 0.0032f), Ellipsoid(at, new(0, -0.022f, 0.003f), new(0.0135f, 0.0135f, 0.0070f)));
            return Join(knot, Limb(at, new(0, -0.058f, 0.004f), new(0.002f, -0.142f, 0.008f), 0.0075f, 0.0115f), 0.003f);
        }

        // The colours change at heights 0.767 and 0.741. Below that, the sine of nine times the
        // angle round the threads' own axis draws nine dark strands.
        Vector4 PaintTassel(Vector3 place, Vector3 normal) =>
            place.Y > Sash - 0.038f ? dyes.Trimming : place.Y > Sash - 0.064f
                ? Colours.Matt(dyes.Light) : Cloth.Dyed(dyes.Trim, MathF.Sin(MathF.Atan2(place.X - 0.031f, place.Z - front - 0.022f) * 9) > 0.3f ? 0.9f : 0);

        // Six petals go round: 0 in a notch, 1 in the middle of a petal. With shift 0 a notch
        // faces front (turn 0), with 0.5 a petal does. The count must stay whole, or the pattern
        // breaks where the turn closes.
        static float Tip(float turn, float shift) => MathF.Abs(MathF.Sin((turn / MathF.Tau * 6 + shift) * MathF.PI));

        // The edge is at hem under a petal's middle and 0.050 higher in a notch. The root keeps
        // petals broad and notches narrow: a tip of 0.25 is already halfway down.
        static float Edge(float turn, float hem, float shift) => hem + 0.050f * (1 - MathF.Sqrt(Tip(turn, shift)));

        Cone.Tier Petals(int rings, Func<float, float> top, float hem, float wide, Vector3 colour, float shift)
        {
            return new(rings, At, PaintPetals);

            Vector3 At(float turn, float down)
            {
                var (sin, cos) = MathF.SinCos(turn);
                var tip = Tip(turn, shift);
                var height = Mix(top(turn), Edge(turn, hem, shift), down);
                // The width follows from the height and not from down, so both tiers lie on
                // similar bells although they start at different heights. The last term pushes the
                // petals' middles out by up to 0.010 at the edge.
                var far = 0.078f + (0.085f + wide) * MathF.Pow(Ramp(0.83f, 0.40f, height), 0.75f) + 0.010f * tip * down;
                return new(sin * far, height, cos * far * 0.90f);
            }

            Vector4 PaintPetals(Vector3 place, Vector3 normal)
            {
                // Dividing by the 0.9 that At applied to z gives back the same turn, so that Tip
                // and Edge match the mesh. Both factors must change together.
                var turn = MathF.Atan2(place.X, place.Z / 0.9f);
                var (tip, above) = (Tip(turn, shift), place.Y - Edge(turn, hem, shift));
                if (above < 0.008f || tip < 0.05f && place.Y < 0.72f) return dyes.Trimming;
                return Cloth.Dyed(Vector3.Lerp(colour, dyes.Main, Ramp(0.05f, 0.19f, above) * 0.55f), tip > 0.988f && above > 0.02f ? 0.7f : 0);
            }
        }

        Vector4 PaintRobe(Vector3 place, float edge, float above) =>
            edge < 0.09f || above < 0.014f ? dyes.Trimming : edge < 0.13f
                ? Colours.Matt(Vector3.One) : Clouds(place, OnLeft(place), Cloth.Dyed(Vector3.Lerp(dyes.Second, dyes.Main, Ramp(0, 0.30f, above)), 0));

        // Returns the ground colour wherever no embroidery lies. Eight columns go round the body,
        // a whole number, so the pattern meets itself behind; a cell is 0.094 high and counted as
        // 0.085 wide.
        Vector4 Clouds(Vector3 place, Vector3 at, Vector4 ground)
        {
            // Embroidered moons with a wisp of cloud below.
            var (x, y) = (MathF.Atan2(place.X, place.Z) / MathF.Tau * 8, place.Y / 0.094f);
            // Odd rows move by half a cell, as bricks do.
            x += MathF.Floor(y) % 2 * 0.5f;
            (x, y) = ((x - MathF.Floor(x) - 0.5f) * 0.085f, (y - MathF.Floor(y) - 0.5f) * 0.094f);
            // A crescent: a disc of radius 0.0150 without a second one of 0.0125 that sits 0.0075
            // to the side and 0.0035 higher.
            if (Length(x, y - 0.006f) < 0.0150f && Length(x - 0.0075f, y - 0.0095f) > 0.0125f) return Colours.Glowing(dyes.Trim, 0.2f);
            return Length(MathF.Max(0, MathF.Abs(x) - 0.016f), y + 0.016f) < 0.0026f ? Colours.Matt(dyes.Light) : ground;
        }
    }

    /// <summary>The sleeve hangs from the forearm and moves with it as a whole.</summary>
    private static Piece WideSleeve(Dyes dyes)
    {
        var middle = Skeleton.Joint(Bone.ForearmL) + Skeleton.ArmDirection * 0.070f + Skeleton.Palm * 0.045f;
        // The box must hold the whole sleeve. It is centred 0.045 below the arm, as the panel in
        // Shape is.
        return Painting.Bake(Mesher.Mesh(new("sleeve") { Shape = Shape, Paint = Paint }, middle - new Vector3(0.15f, 0.15f, 0.06f),
            middle + new Vector3(0.15f, 0.15f, 0.06f), 0.0056f, 900), Garment.Density)
            .Hang(static _ => BoneWeights.Of(Bone.ForearmL));

        // x runs along the arm, y down.
        Vector2 Flat(Vector3 place) => new(Cloth.AlongSleeve(place) - 0.222f, -Cloth.AboveSleeve(place));

        float Shape(Vector3 place)
        {
            var at = Flat(place);
            // The panel leans outwards by a tenth of its drop. Its half thickness is 0.0155 at the
            // bottom and grows above y = 0.03, to about 0.029 at the top edge, so that it merges
            // into the tube round the arm.
            var panel = Box(new(at.X - 0.10f * at.Y, at.Y - 0.045f, place.Z + 0.006f), default, new(0.056f, 0.082f, 0.0155f + 0.20f * MathF.Max(0, 0.03f - at.Y)), 0.013f);
            return Join(panel, Limb(new(at.X, at.Y, place.Z + 0.006f), new(-0.050f, 0, 0), new(0.050f, 0, 0), 0.047f, 0.048f), 0.02f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Flat(place);
            // Distances to the panel's slanted outer end and to its lower edge, from the same
            // numbers as in Shape: 0.127 is its centre 0.045 plus its half height 0.082.
            var (end, low) = (0.056f + 0.10f * at.Y - at.X, 0.127f - at.Y);
            if (end < 0.012f) return Colours.Matt(Vector3.One);
            if (end < 0.019f || low < 0.008f) return dyes.Trimming;
            return Cloth.Dyed(Vector3.Lerp(dyes.Main, dyes.Second, Ramp(0.02f, 0.13f, at.Y)), 0);
        }
    }
}
