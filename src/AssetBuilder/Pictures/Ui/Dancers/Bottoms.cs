/*
 * Makes the dancers' lower clothes as sets of callbacks that paint on a Cel. Pleats, Shorts and
 * Joggers each hand Bottom one callback for the hips, one for the thigh and one for the shin, and
 * Pleats adds a skirt; Sneaker returns a single callback for the shoe. The tints are captured when
 * the set is made, while the look with its skin arrives with the call. Within a callback the order
 * is from bottom to top, as later shapes cover the edges of earlier ones.
 */
namespace GameLib.AssetBuilder.Pictures;

/// <summary>Skirts, shorts and trousers. The middle of the hips is (0, 0); the legs hang down from their joints.</summary>
internal static class Bottoms
{
    /// <summary>A pleated skirt over long socks.</summary>
    public static Bottom Pleats(Tint cloth, Tint trim, Tint socks) => new(
        (cel, look) => Belly(cel, look),
        (cel, look) =>
        {
            Leg(cel, look.Skin, true, 26, 18);
            // Darkens the bare thigh down to y = 46, as if the skirt threw its shade there. Inlay
            // cuts the box to the leg, so the taper has the same widths as the one just painted.
            using var shade = Shapes.Box(-40, -40, 40, 46);
            using var bare = Limbs.Taper(DancerRig.Thigh, 26, 18);
            cel.Inlay(shade, bare, look.Skin.Dark.WithAlpha(150));
            // The sock is the thigh's own taper cut off above y = 80, which makes it fit the leg
            // and leaves the skin above it bare. The trim line sits just below that edge.
            using var sock = Limbs.Taper(DancerRig.Thigh, 26, 18).Within(Shapes.Box(-40, 80, 40, 160));
            cel.Part(sock, socks, -8);
            cel.Mark("M-17 88 L17 88", trim.Base, 5);
        },
        (cel, _) => Leg(cel, socks, false, 18, 13))
    {
        Skirt = (cel, _) =>
        {
            using var skirt = Outline.Svg("M-36 -34 L36 -34 C44 -10 60 10 72 34 L56 44 L40 38 L22 49 L2 41 L-18 49 L-38 38 L-56 44 L-72 34 C-60 10 -44 -10 -36 -34 Z").Grown(1.5f);
            cel.Part(skirt, cloth, 11);
            // The band reaches out to 90 on both sides, past the skirt's 72, and Inlay trims it to
            // the skirt, so only its zigzag has to follow the hem.
            using var hem = Outline.Svg("M-90 20 L-56 32 L-38 26 L-18 37 L2 29 L22 37 L40 26 L56 32 L90 20 L90 27 L56 39 L40 33 L22 44 L2 36 L-18 44 L-38 33 L-56 39 L-90 27 Z");
            cel.Inlay(hem, skirt, trim.Base);
            cel.Mark("M-22 -20 L-38 37 M-8 -20 L-18 47 M2 -20 L2 40 M12 -20 L22 47 M24 -20 L40 37", cloth.Line.WithAlpha(190), 3);
            // The belt comes last, to hide the upper edge of the skirt at -34.
            using var belt = Shapes.Box(-38, -38, 38, -22, 6);
            cel.Part(belt, cloth, 5);
        },
    };

    /// <summary>Short shorts with a belt, and a strap around the leg.</summary>
    public static Bottom Shorts(Tint cloth, Tint trim, Tint boots) => new(
        (cel, look) =>
        {
            Belly(cel, look);
            Seat(cel, cloth, -30);
        },
        (cel, look) =>
        {
            Leg(cel, look.Skin, true, 26, 18);
            // The circle around the joint keeps the top of the leg round, so that no corner sticks
            // out when the thigh turns; the polygon carries the cloth down to 38.
            using var leg = Shapes.Circle(0, 0, 27).Plus(Shapes.Polygon(5, new(-27, 0), new(27, 0), new(31, 38), new(-29, 38)));
            cel.Limb(leg, cloth, 8);
            using var strap = Limbs.Cuff(60, 25, 9, 3);
            cel.Part(strap, trim, -4);
        },
        (cel, look) =>
        {
            // The skin ends at 50 while the boot begins at 30, so the cut edge is hidden under the
            // boot, and the brim painted last covers the boot's own upper edge.
            using var calf = Limbs.Taper(DancerRig.Shin, 18, 14).Within(Shapes.Box(-40, -40, 40, 50));
            cel.Limb(calf, look.Skin);
            using var boot = Outline.Svg("M-23 30 L23 30 C23 60 19 90 21 126 L-21 126 C-19 90 -23 60 -23 30 Z").Grown(1);
            cel.Part(boot, boots, -9);
            cel.Mark("M-8 50 L8 58 M8 50 L-8 58 M-8 68 L8 76 M8 68 L-8 76 M-8 86 L8 94 M8 86 L-8 94", trim.Base, 3.2f);
            using var brim = Limbs.Cuff(25, 25, 12);
            cel.Part(brim, trim, -4);
        });

    /// <summary>Wide trousers, gathered above the shoes.</summary>
    public static Bottom Joggers(Tint cloth, Tint trim, bool isTorn) => new(
        (cel, _) =>
        {
            Seat(cel, cloth, -40);
            if (!isTorn) cel.Mark("M-44 -6 C-52 40 -20 44 -14 2", Palette.Silver.Light, 4);
        },
        (cel, look) =>
        {
            Leg(cel, cloth, true, 30, 27);
            // Whole trousers get a pocket and leave here; torn ones go on to the tear, which shows
            // the dark tone of the skin with two threads of cloth across it.
            if (!isTorn)
            {
                using var pocket = Shapes.Box(4, 50, 27, 84, 5);
                cel.Part(pocket, cloth, -4);
                cel.Mark("M6 60 L25 60", trim.Base, 3.4f);
                return;
            }
            using var tear = Outline.Svg("M-12 74 L14 70 L18 80 L12 90 L-14 92 L-10 83 Z");
            cel.Canvas.Fill(tear, look.Skin.Dark);
            cel.Mark("M-12 78 L16 75 M-12 86 L14 84", cloth.Light, 2.6f);
        },
        (cel, _) =>
        {
            using var leg = Limbs.Taper(DancerRig.Shin - 20, 27, 23, 1.12f).Within(Shapes.Box(-60, -60, 60, DancerRig.Shin - 24));
            cel.Limb(leg, cloth);
            cel.Mark("M18 4 L17 80", trim.Base, 4.4f);
            cel.Swell(new(-22, 74), new(0, 84), new(12, 74), cloth.Line, 3);
            using var cuff = Limbs.Cuff(88, 25, 17, 6);
            cel.Part(cuff, trim, -5);
        });

    public static Action<Cel> Sneaker(Tint leather, Tint accent) => cel =>
    {
        // Grows the shoe about (0, 30), close to the bottom of the sole, so it gets bigger upwards
        // and hardly sinks: the sole's edge moves from 32 to 32.36. The scale still holds when the
        // callback ends, so the caller has to save and restore the canvas around it.
        cel.Canvas.Scale(1.18f, 1.18f, 0, 30);
        using var shoe = Outline.Svg("M-20 -20 L15 -22 C18 -6 32 -4 46 4 C56 10 58 18 57 24 L-25 24 C-27 8 -26 -8 -20 -20 Z").Grown(1.5f);
        cel.Part(shoe, leather, -7);
        // Toe and heel are drawn past the shoe's outline and cut back to it, so their outer edges
        // match it exactly. The sole then covers their lower ends.
        using var toe = Outline.Svg("M34 -4 C48 2 60 10 60 26 L32 26 C28 14 28 4 34 -4 Z").Within(shoe);
        cel.Canvas.Fill(toe, accent.Base);
        using var heel = Outline.Svg("M-32 -6 L-12 -4 L-8 26 L-32 26 Z").Within(shoe);
        cel.Canvas.Fill(heel, accent.Base);
        cel.Mark("M8 -12 L20 -15 M13 -3 L26 -8 M20 4 L32 -2", accent.Dark, 3.6f);
        using var sole = Shapes.Box(-29, 18, 61, 32, 7);
        cel.Part(sole, Palette.White, -5);
        cel.Mark("M-20 27 L52 27", accent.Base, 2.6f);
    };

    private static void Belly(Cel cel, DancerLook look)
    {
        using var belly = Outline.Svg("M-32 -70 C-28 -52 -29 -42 -38 -20 C-46 4 -40 22 0 28 C40 22 46 4 38 -20 C29 -42 28 -52 32 -70 Z");
        cel.Part(belly, look.Skin, 8);
        cel.Mark("M0 -42 L0 -39", look.Skin.Line.WithAlpha(150), 3);
    }

    private static void Seat(Cel cel, Tint cloth, float top)
    {
        // The top is where the waistband sits; a smaller number lies higher, so joggers at -40
        // reach above shorts at -30. Invariant formatting matters because SVG reads a decimal
        // comma as a separator, which would turn -30,5 into two numbers.
        using var seat = Outline.Svg(FormattableString.Invariant($"M-39 {top} L39 {top} C46 -14 54 -8 56 6 C30 36 -30 36 -56 6 C-54 -8 -46 -14 -39 {top} Z"));
        cel.Part(seat, cloth, 4);
    }

    private static void Leg(Cel cel, Tint tint, bool isThigh, float top, float end)
    {
        using var leg = Limbs.Taper(isThigh ? DancerRig.Thigh : DancerRig.Shin - 30, top, end, isThigh ? 1.06f : 1.24f);
        // The joint value sets where Limb lets the outline fade in: between 6 and 14 below the
        // joint for a thigh, between 0 and 8 for a shin. The thigh's later start keeps a line from
        // crossing the hips it grows out of.
        cel.Limb(leg, tint, isThigh ? 10 : 4);
    }
}
