/*
 * Defines the hairdos as painters that receive their tint when they draw, so a hairdo can be worn
 * in different colours, apart from fixed accents such as ties and cap. DancerRig puts the back
 * behind the whole body, and the front over the finished face. Fronts and the tail are painted by
 * Locks, with strands and shading, and the backs by Mass in darker tones. Head hair is drawn
 * around the skull, the tail around its tie.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Hair, lock by lock, around a skull whose middle is (0, 0).</summary>
internal static class Hairdos
{
    /// <summary>
    /// Starts close to (0, 0), the point that DancerRig hangs from HairTie and swings by the pose's
    /// Sway. It is drawn for the right; the rig mirrors it for the left.
    /// </summary>
    private const string Ponytail = "M-8 -14 C24 -44 70 -20 76 34 C82 84 58 124 78 168 C48 160 36 146 32 132 C32 152 38 166 46 178 C8 164 -6 120 6 78 C14 46 6 16 -8 -14 Z";

    public static readonly Hairdo TwinTails = new(
        (cel, tint) =>
        {
            Locks(cel, tint, "M-101 74 C-112 30 -122 -118 0 -120 C122 -118 112 30 101 74 C88 62 83 34 83 4 C81 -16 74 -30 64 -40 C66 -24 62 -8 54 4 C50 -14 42 -28 30 -40 C30 -22 24 -4 10 8 C12 -10 8 -26 -4 -40 C-8 -22 -18 -6 -32 2 C-28 -14 -32 -28 -40 -38 C-42 -22 -50 -8 -62 2 C-62 -14 -66 -24 -70 -32 C-80 -16 -82 -6 -83 4 C-83 34 -88 62 -101 74 Z",
                "M2 -116 C14 -92 22 -66 30 -40 M-4 -116 C-18 -92 -34 -66 -40 -38 M12 -114 C40 -96 56 -66 64 -40 M-14 -114 C-46 -92 -64 -62 -70 -32");
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // The heart sits close to DancerRig.HairTie at (84, -44), and since Hair is put
                // after Tail, it lies over the root of the tail. Move the two together.
                using var tie = Shapes.Heart(side * 88, -58, 17);
                cel.Part(tie, Palette.Yellow, 4);
            }
        },
        (cel, tint) => Mass(cel, tint, "M-92 -30 C-104 40 -84 78 -52 84 L52 84 C84 78 104 40 92 -30 Z"))
    {
        Tail = (cel, tint) =>
        {
            Locks(cel, tint, Ponytail,
                "M8 -10 C44 10 36 70 32 130 M22 -14 C66 16 50 90 58 140", shine: false);
            using var tail = Outline.Svg(Ponytail);
            // Colours the tips: nothing at y 60, growing to almost opaque cyan at 165. It uses the
            // same outline as the hair, so the colour keeps to its shape.
            cel.Canvas.Run(tail, new(0, 60), new(0, 165), Palette.NeonCyan.WithAlpha(0), new(0xF078E4FF));
        },
    };

    /// <summary>
    /// Most strands fan out from the parting at (-22, -62), where the outline of the fringe also
    /// has its corner; shift one and the other has to follow.
    /// </summary>
    public static readonly Hairdo Comma = new(
        (cel, tint) => Locks(cel, tint, "M-88 34 L-105 10 L-97 6 C-110 -18 -112 -40 -104 -56 L-119 -62 C-106 -74 -98 -90 -84 -102 L-90 -119 C-68 -116 -58 -122 -42 -128 L-38 -146 C-20 -132 2 -138 22 -131 C40 -134 54 -128 66 -117 L88 -119 C84 -106 96 -90 102 -74 L119 -68 C110 -58 110 -28 98 4 L105 12 L88 34 C86 10 84 -10 80 -24 C76 -6 62 10 42 16 C50 2 52 -6 52 -16 C42 0 26 10 6 10 C22 -8 28 -26 20 -42 C8 -56 -8 -62 -22 -62 C-24 -40 -38 -18 -62 0 C-61 -14 -62 -24 -68 -32 C-80 -16 -84 10 -88 34 Z",
            "M-22 -62 C-18 -86 0 -104 22 -112 M-22 -62 C0 -82 34 -86 58 -68 C72 -56 80 -40 80 -24 M-22 -62 C-36 -82 -56 -90 -74 -86 M-8 -62 C24 -72 46 -50 52 -16 M-30 -60 C-52 -66 -64 -52 -68 -32", shine: false),
        Nape);

    public static readonly Hairdo Buns = new(
        (cel, tint) =>
        {
            Locks(cel, tint, "M-106 96 C-116 40 -122 -116 0 -118 C122 -116 116 40 106 96 C92 96 80 90 72 82 C82 60 86 30 84 -2 C82 -14 76 -22 70 -28 L66 0 C58 4 50 4 44 2 L38 -14 L32 3 C22 6 10 6 2 4 L-4 -12 L-10 4 C-20 6 -30 5 -38 3 L-44 -14 L-50 2 C-56 3 -62 2 -67 -1 L-70 -28 C-76 -22 -82 -14 -84 -2 C-86 30 -82 60 -72 82 C-80 90 -92 96 -106 96 Z",
                "M0 -117 L0 -60 M-14 -110 C-34 -80 -44 -50 -44 -14 M14 -110 C34 -80 40 -50 38 -14 M-92 20 C-90 50 -92 70 -98 90 M92 20 C90 50 92 70 98 90");
        },
        (cel, tint) =>
        {
            // The hair behind the face is always pink here, while the buns and the front take the
            // tint of the look.
            Mass(cel, Palette.Pink, "M-96 -30 C-112 40 -104 92 -82 100 C-40 84 40 84 82 100 C104 92 112 40 96 -30 Z");
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // Buns belong to the back, so the front hair covers their lower parts; their tops
                // reach y -146, well above the head.
                using var bun = Shapes.Circle(side * 70, -108, 38);
                cel.Part(bun, tint, 10);
                cel.Mark(side < 0 ? "M-92 -112 C-86 -130 -62 -134 -52 -118 C-46 -104 -60 -92 -72 -98" : "M92 -112 C86 -130 62 -134 52 -118 C46 -104 60 -92 72 -98", tint.Line.WithAlpha(150), 3.6f);
                // Unlike the swirl, the highlight is not mirrored: it starts 20 left of the middle
                // of either bun (-90 from -70, 50 from 70), as if lit from one side.
                cel.Mark(side < 0 ? "M-90 -124 C-84 -134 -76 -138 -68 -138" : "M50 -124 C56 -134 64 -138 72 -138", tint.Light, 5);
            }
        });

    public static readonly Hairdo CapTuft = new(
        (cel, tint) =>
        {
            // The hair ends at y -60 because the cap, drawn after it, covers the crown.
            Locks(cel, tint, "M-94 30 C-104 0 -104 -40 -90 -60 L90 -60 C104 -40 104 0 94 30 C86 14 84 0 80 -14 L64 6 L56 -16 L36 10 L24 -18 L-2 8 L-12 -18 L-36 6 L-44 -16 L-64 4 L-74 -16 C-82 0 -86 14 -94 30 Z",
                "M24 -18 L30 -46 M-12 -18 L-6 -46 M-44 -16 L-40 -46 M56 -16 L58 -46", shine: false);
            Headwear.BackwardCap(cel, Palette.Purple, Palette.Yellow);
        },
        Nape);

    /// <summary>Short at the back.</summary>
    private static void Nape(Cel cel, Tint tint) => Mass(cel, tint, "M-84 -30 C-92 20 -84 48 -70 56 L-62 72 L-46 62 L46 62 L62 72 L70 56 C84 48 92 20 84 -30 Z");

    private static void Locks(Cel cel, Tint tint, string outline, string strands, bool shine = true)
    {
        using var hair = Outline.Svg(outline).Grown(1.5f);
        cel.Part(hair, tint, 8);
        cel.Canvas.Save();
        // Keeps shading, strands and gloss inside the hair. Part comes before the clip, so its
        // outline isn't cut.
        cel.Canvas.ClipPath(hair, antialias: true);
        // Has to be larger than any hair passed in, or the rest would go unshaded; Comma reaches
        // up to -146 and Ponytail down to 178. The light fades out from the top and the dark comes
        // in towards the bottom.
        using var depth = Shapes.Box(-140, -150, 140, 200);
        cel.Canvas.Run(depth, new(0, -110), new(0, 110), tint.Light.WithAlpha(150), tint.Light.WithAlpha(0), tint.Dark.WithAlpha(170));
        cel.Mark(strands, tint.Dark.Mix(tint.Line, 0.35f).WithAlpha(200), 3);
        if (shine)
        {
            // One fixed shape on the crown, between y -98 and -40. Ponytail lies below that and
            // would show none of it.
            using var gloss = Outline.Svg("M-86 -40 C-76 -80 -40 -98 4 -97 C-3 -90 -8 -82 -10 -70 L-20 -86 L-29 -64 L-40 -80 L-50 -54 L-59 -70 L-69 -42 L-76 -54 Z M50 -80 C64 -72 76 -58 82 -42 L72 -50 L68 -40 L60 -60 L54 -52 Z");
            cel.Canvas.Fill(gloss, tint.Light.Mix(SKColors.White, 0.62f).WithAlpha(225));
        }
        cel.Canvas.Restore();
    }

    /// <summary>The hair behind the face, in the shade of it.</summary>
    private static void Mass(Cel cel, Tint tint, string outline)
    {
        using var hair = Outline.Svg(outline).Grown(3);
        // Dark takes the places of the two lighter tones as well, so the hair at the back recedes
        // behind the face.
        cel.Part(hair, new(tint.Dark, tint.Dark, tint.Dark.Mix(tint.Line, 0.5f), tint.Line), 12);
    }
}
