/*
 * Layers a bib over a striped shirt and adds shorts for a girl or jeans for a boy. Shirt and bib
 * are both offsets of the same torso field, and the bib's inner side lies just within the shirt,
 * so the two fit any physique without a gap. Each has a paint that repeats the heights and widths
 * of its shape.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A bib with a big pocket over a striped shirt, one strap with a badge.</summary>
internal static class Overalls
{
    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        var legs = physique.IsGirl ? Shorts.Sew(physique, dyes with { Light = dyes.Main }) : Jeans.Sew(physique, dyes with { Light = Vector3.Lerp(dyes.Main, Vector3.One, 0.5f) });
        return
        [
            Tailor.Body(Shirt, PaintShirt, 2100, 0.005f, "sleeves").Hang(Drape.Top),
            Tailor.Body(Bib, PaintBib, 1500, 0.005f).Hang(Drape.Top),
            .. legs.Pieces,
        ];

        float Shirt(Vector3 place)
        {
            var at = OnLeft(place);
            var sleeve = Join(Physique.Sleeve(at, new(0.042f, 0.043f, 0.041f), 0.86f), Cloth.Cuff(at, 0.033f, 0.86f), 0.005f);
            return Cloth.NeckBand(Common(Join(Common(physique.Torso(at, 0.010f), 0.720f - at.Y, 0.008f), sleeve, 0.03f), at.Y - 0.985f, 0.006f), at);
        }

        Vector4 PaintShirt(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsNeckBand(at)) return Colours.Matt(dyes.Trim);
            // Stripes run round the arm on sleeves and level round the body elsewhere; the first
            // 45 percent of each step takes the trim colour.
            var stripe = Cloth.IsSleeve(at) ? Cloth.AlongSleeve(at) / 0.034f : at.Y / 0.030f;
            return stripe - MathF.Floor(stripe) < 0.45f ? Cloth.Top(dyes.Trim, at) : Cloth.Top(dyes.Light, at);
        }

        float Bib(Vector3 place)
        {
            var at = OnLeft(place);
            // A shell between the offsets 0.0085 and 0.0195. The shirt reaches 0.010, so it covers
            // the shell's inner face.
            var cloth = MathF.Max(physique.Torso(at, 0.0195f), -physique.Torso(at, 0.0085f));
            // The bib is 0.052 wide to each side down to height 0.800, then flares: at 0.785 it is
            // 0.076. The last term keeps it to the front.
            var bib = MathF.Max(at.X - 0.052f - MathF.Max(0, 0.800f - at.Y) * 1.6f, MathF.Max(at.Y - 0.892f, -at.Z));
            var back = MathF.Max(MathF.Max(at.X - 0.012f - MathF.Max(0, 0.850f - at.Y) * 1.4f, at.Y - 0.860f), at.Z);
            // Straps run over the shoulders and cross behind.
            var strap = MathF.Abs(at.X - (at.Z > 0 ? 0.043f : Mix(0.010f, 0.043f, Ramp(0.85f, 0.95f, at.Y)))) - 0.0095f;
            // Straps are kept only above 0.84, where bib and back take over.
            strap = MathF.Max(strap, 0.84f - at.Y);
            var waist = at.Y - 0.785f;
            // The four outlines are united, cut off at 0.742 and then limited to the shell. The
            // factor 0.85 leaves the surface in place, since zero stays zero, and shortens
            // distances that the slanted outlines overstate.
            return Common(cloth, MathF.Max(MathF.Min(MathF.Min(bib, back), MathF.Min(strap, waist)), 0.742f - at.Y), 0.004f) * 0.85f;
        }

        Vector4 PaintBib(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (place.Z > 0)
            {
                if (Length(at.X - 0.043f, at.Y - 0.882f) < 0.0085f) return Colours.Glowing(Colours.Of(0xFFC64D), 0.15f);
                // Only the star uses place.X, so it appears once, while buttons and seams are
                // mirrored.
                if (Emblems.Star((place.X - 0.002f) / 0.016f, (place.Y - 0.842f) / 0.016f)) return Colours.Matt(dyes.Trim);
                // A thin line where the box's distance is near zero draws the pocket's seam. The
                // depth of 1 makes only the outline in x and y count.
                if (MathF.Abs(Box(new(at.X, at.Y - 0.840f, 0), default, new(0.032f, 0.027f, 1), 0.006f)) < 0.0014f) return Colours.Matt(dyes.Light);
                if (MathF.Abs(at.Y - 0.884f) < 0.0012f && at.X < 0.050f) return Colours.Matt(dyes.Light);
            }
            return Cloth.Dyed(dyes.Main, 0, Ramp(0.90f, 0.74f, at.Y) * 0.5f);
        }
    }
}
