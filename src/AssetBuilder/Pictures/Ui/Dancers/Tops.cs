/*
 * Makes garments for the upper body as Top objects, each from three drawing actions: torso, upper
 * arm and forearm. Two of them add a Collar action. The factory methods paint nothing themselves;
 * their lambdas keep the tints and paint once they are given a cel and a look. A torso is stacked
 * from back to front, with the neck before the body and the shoulders and trimmings after it, so
 * the order of the calls decides what stays visible.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Jackets and hoodies. The waist is (0, 0); the arms hang down from their joints.</summary>
internal static class Tops
{
    private const string Body = "M-18 -117 C-40 -115 -66 -112 -69 -92 C-68 -66 -55 -46 -57 -14 C-30 0 30 0 57 -14 C55 -46 68 -66 69 -92 C66 -112 40 -115 18 -117 Z";
    private const string LongBody = "M-18 -117 C-40 -115 -70 -112 -72 -92 C-70 -66 -58 -40 -60 26 C-30 38 30 38 60 26 C58 -40 70 -66 72 -92 C70 -112 40 -115 18 -117 Z";

    /// <summary>A short college jacket, open over a crop top.</summary>
    public static Top Varsity(Tint cloth, Tint sleeves, Tint shirt, Tint trim) => new(
        (cel, look) =>
        {
            Neck(cel, look);
            Open(cel, look, Body, cloth, shirt, 19, -12);
            // The rings share their centres with the circles in Shoulders, whose radius of 24
            // equals the hole, so each ring remains visible as a seam around the shoulder.
            using var seams = Shapes.Ring(-47, -93, 28, 24).Plus(Shapes.Ring(47, -93, 28, 24));
            using var body = Outline.Svg(Body);
            cel.Inlay(seams, body, Cel.Ink(cloth));
            Shoulders(cel, sleeves);
            using var heart = Shapes.Heart(0, -46, 10);
            cel.Canvas.Fill(heart, cloth.Base);
            Hem(cel, trim, -16, 59, 17, 22);
            cel.Mark("M-46 -10 L-46 -3 M-36 -7 L-36 0 M46 -10 L46 -3 M36 -7 L36 0", cloth.Base, 3.5f);
            using var badge = Shapes.Star(41, -58, 12, 6, 5, 2);
            cel.Canvas.Fill(badge, trim.Base);
        },
        (cel, _) => Sleeve(cel, sleeves, 24, 22),
        (cel, _) => { Sleeve(cel, sleeves, 22, 19, true); Cuff(cel, trim, cloth); });

    /// <summary>A biker's jacket with shining zips.</summary>
    public static Top Biker(Tint leather, Tint shirt, SKColor glow) => new(
        (cel, look) =>
        {
            Neck(cel, look);
            // The opening ends at 32 + 6 = 38, below the middle of the body's lower edge at 35, so
            // the jacket stands open all the way down.
            Open(cel, look, LongBody, leather, shirt, 22, 32);
            Shoulders(cel, leather);
            cel.Mark("M-24 -98 L-27 24 M24 -98 L27 24", glow, 3.6f);
            cel.Mark("M-13 -96 C-8 -70 8 -70 13 -96", Palette.Silver.Light, 3.4f);
            using var pendant = Shapes.Bolt(0, -68, 10);
            cel.Canvas.Fill(pendant, glow);
            cel.Mark("M-52 -6 L-38 -12 M52 -6 L38 -12", Palette.Silver.Light, 3.4f);
        },
        (cel, _) => { Sleeve(cel, leather, 26, 23); cel.Mark("M14 22 L14 68", glow, 3.4f); },
        (cel, _) => { Sleeve(cel, leather, 23, 20, true); Cuff(cel, leather, leather); cel.Mark("M13 8 L13 50", glow, 3.4f); })
    {
        Collar = (cel, _) =>
        {
            using var left = Outline.Svg("M-16 -120 L-46 -108 L-54 -80 L-36 -82 L-27 -60 L-18 -92 Z").Grown(1);
            using var right = Outline.Svg("M16 -120 L46 -108 L54 -80 L36 -82 L27 -60 L18 -92 Z").Grown(1);
            cel.Part(left, leather, 5);
            cel.Part(right, leather, 5);
            cel.Mark("M-42 -102 L-48 -85 L-36 -87 M42 -102 L48 -85 L36 -87", glow, 2.6f);
        },
    };

    /// <summary>A wide hoodie, cut off short.</summary>
    public static Top Hoodie(Tint cloth, Tint trim, bool isShort, Action<Cel> print, Action<Cel>? onShoulders = null) => new(
        (cel, look) =>
        {
            using var hood = Outline.Svg("M-50 -94 C-60 -130 -30 -136 0 -134 C30 -136 60 -130 50 -94 Z").Grown(2);
            cel.Part(hood, new(cloth.Dark, cloth.Dark, cloth.Line, cloth.Line), 8);
            Neck(cel, look);
            using var body = Outline.Svg(isShort ? Body : LongBody).Grown(1);
            cel.Part(body, cloth, 12);
            Shoulders(cel, cloth);
            print(cel);
            // Each hem has to straddle the edge of the body chosen above. In the middle the short
            // one spans y -7 to 10 over an edge near -3.5, the long one 25 to 42 over an edge near
            // 35.
            Hem(cel, trim, isShort ? -14 : 18, isShort ? 58 : 61, 17, 14);
        },
        (cel, _) => { Sleeve(cel, cloth, 26, 25); },
        (cel, _) => { Sleeve(cel, cloth, 25, 23, true); Cuff(cel, trim, trim); })
    {
        Collar = (cel, _) =>
        {
            using var collar = Outline.Svg("M-50 -108 C-34 -122 -22 -121 -16 -123 C-12 -100 12 -100 16 -123 C22 -121 34 -122 50 -108 C40 -82 14 -76 0 -74 C-14 -76 -40 -82 -50 -108 Z").Grown(1);
            cel.Part(collar, cloth, 6);
            UnderChin(cel, collar, cloth.Dark.WithAlpha(150));
            cel.Mark("M-11 -82 L-13 -54 M11 -82 L13 -58", trim.Light, 4.4f);
            onShoulders?.Invoke(cel);
        },
    };

    private static void Neck(Cel cel, DancerLook look)
    {
        using var neck = Shapes.Box(-14, -136, 14, -96, 8);
        cel.Part(neck, look.Skin, 4);
    }

    /// <summary>
    /// The opening widens downwards: a half of 19 gives 17 to each side at the top and 25 at the
    /// bottom, which lies 6 below hem. Its top at -122 is above the cloth, so it has to be cut to
    /// the body.
    /// </summary>
    private static void Open(Cel cel, DancerLook look, string outline, Tint cloth, Tint shirt, float half, float hem)
    {
        using var body = Outline.Svg(outline);
        cel.Part(body, cloth, 12);
        using var gap = Shapes.Polygon(4, new(-half + 2, -122), new(half - 2, -122), new(half + 6, hem + 6), new(-half - 6, hem + 6));
        using var front = gap.Within(body);
        cel.Part(front, shirt, 8);
        UnderChin(cel, body, Palette.Indigo.WithAlpha(80));
        using var skin = Shapes.Ellipse(0, -116, 17, 20);
        cel.Inlay(skin, front, look.Skin.Base);
        cel.Inlay(Shapes.Ellipse(0, -124, 24, 17), front, look.Skin.Dark);
    }

    /// <summary>The shade that the head throws.</summary>
    private static void UnderChin(Cel cel, SKPath body, SKColor color)
    {
        using var shade = Shapes.Ellipse(4, -116, 56, 32);
        cel.Inlay(shade, body, color);
    }

    /// <summary>Room for the arms to turn in.</summary>
    private static void Shoulders(Cel cel, Tint sleeves)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            using var shoulder = Shapes.Circle(side * 47, -93, 24);
            cel.Canvas.Fill(shoulder, Cel.Flat(sleeves));
        }
    }

    private static void Hem(Cel cel, Tint trim, float y, float half, float height, float bow)
    {
        // The middle of the curve sags by half of bow: y -16 with bow 22 puts the upper edge at
        // -5. Invariant formatting keeps decimal commas out of the path data, where they would
        // split a number in two.
        using var hem = Outline.Svg(FormattableString.Invariant($"M{-half} {y} Q0 {y + bow} {half} {y} L{half - 3} {y + height} Q0 {y + height + bow} {-half + 3} {y + height} Z")).Grown(1);
        cel.Part(hem, trim, 6);
    }

    /// <summary>
    /// The top of a forearm has to equal the end of its upper arm, as 22 and 22 do in Varsity, or
    /// the elbow shows a step. The forearm's sleeve stops 14 short to leave room for Cuff.
    /// </summary>
    private static void Sleeve(Cel cel, Tint cloth, float top, float end, bool isFore = false)
    {
        using var sleeve = Limbs.Taper(isFore ? DancerRig.Forearm - 14 : DancerRig.UpperArm, top, end, 1.12f);
        cel.Limb(sleeve, cloth, isFore ? 6 : 20);
        cel.Swell(new(-top + 4, isFore ? 16 : 66), new(0, isFore ? 24 : 62), new(8, isFore ? 18 : 70), cloth.Dark.Mix(cloth.Line, 0.4f), 3);
    }

    private static void Cuff(Cel cel, Tint trim, Tint stripe)
    {
        using var cuff = Limbs.Cuff(DancerRig.Forearm - 14, 20, 17, 6);
        cel.Part(cuff, trim, -5);
        // The stripe's height is fixed while the cuff follows the rig, so it lies on the cuff only
        // while DancerRig.Forearm is between 63 and 80.
        cel.Mark("M-15 66 L15 66", stripe.Base, 3.4f);
    }
}
