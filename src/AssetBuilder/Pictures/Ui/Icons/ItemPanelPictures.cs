using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The grounds that goods are shown on, by their grade, and the signs of the places where clothes are worn.</summary>
internal static class ItemPanelPictures
{
    private static readonly Tint[] grades = [Palette.Steel, Palette.Blue, Palette.Purple, Palette.Gold];

    private static readonly (string Slot, Func<SKPath> Sign)[] slots =
    [
        ("face", () => GlyphPictures.Get("smile")),
        ("hair", () => Svg("M50 14 C20 14 14 40 16 62 C17 74 14 82 10 86 C24 88 32 82 32 70 L32 48 C44 46 54 40 60 32 C62 42 66 46 70 48 L70 70 C70 82 78 88 90 86 C86 82 83 74 84 62 C86 40 80 14 50 14 Z")),
        ("jacket", () => Svg("M34 16 C42 26 58 26 66 16 L92 32 L82 54 L72 50 L72 84 L28 84 L28 50 L18 54 L8 32 Z").Grown(2).Minus(Pen("M50 30 L50 84", 4))),
        ("pants", () => Svg("M28 14 L72 14 L80 86 L56 86 L50 44 L44 86 L20 86 Z").Grown(3).Minus(Pen("M26 26 L74 26", 4))),
        ("socks", () => Svg("M38 12 L66 12 L66 54 C66 62 58 66 50 72 L36 84 C22 92 10 78 20 66 L38 50 Z").Grown(2).Minus(Pen("M36 26 L68 26", 5))),
        ("shoes", () => Svg("M12 34 L36 30 C44 46 60 52 80 54 C92 56 92 66 90 74 L10 74 Z").Grown(3).Minus(Pen("M8 66 L94 66", 4)).Minus(Pen("M42 46 L50 38 M52 51 L60 43", 4))),
        ("set", () => Svg("M36 14 L44 26 L56 26 L64 14 L72 18 L66 44 L86 84 L14 84 L34 44 L28 18 Z").Grown(3).Minus(Pen("M34 46 L66 46", 4))),
        ("hand", () => Svg("M30 88 L24 54 C22 46 30 44 33 50 L36 58 L34 24 C34 16 43 16 44 24 L46 48 L48 16 C48 8 58 8 58 16 L58 48 L62 22 C63 14 72 16 71 24 L68 52 L74 42 C80 34 88 40 83 48 L68 88 Z")),
        ("wing", () => Wing().Plus(Wing().Placed(SKMatrix.CreateScale(-1, 1, 50, 0)))),
        ("glasses", () => Pen("M46 50 C48 44 52 44 54 50 M14 42 L22 32 M86 42 L78 32",
            7).Plus(Shapes.Box(10, 38, 47, 68, 14)).Plus(Shapes.Box(53, 38, 90, 68, 14)).Minus(Pen("M20 54 L28 46 M63 54 L71 46", 4))),
        ("hairpin", () => Svg("M50 50 C28 14 6 26 10 50 C6 74 28 86 50 50 C72 14 94 26 90 50 C94 74 72 86 50 50 Z").Grown(2).Minus(Shapes.Circle(50, 50, 15)).Plus(Shapes.Circle(50, 50, 11))),
        ("gloves", () => Svg("M30 86 L28 48 C18 40 12 30 20 26 C26 24 32 32 36 38 L36 24 C36 10 70 10 70 24 L70 86 Z").Grown(2).Minus(Pen("M26 70 L74 70",
            5)).Minus(Pen("M47 16 L47 34 M59 16 L59 34", 3))),
        ("bracelet", () => Shapes.Ring(50, 56, 36, 26).Plus(Shapes.Star(50, 20, 18, 9, 5, 3))),
        ("ambient", () => Shapes.Star(42, 56, 34, 12, 4, 2).Plus(Shapes.Star(76, 26, 17, 6, 4, 1)).Plus(Shapes.Star(78, 76, 12, 4, 4, 1))),
    ];

    public static IEnumerable<PictureSource> All =>
    [
        Panel("panel_reward", Palette.Ink),
        Panel("panel_silver", Palette.Silver),
        Panel("panel_gold", Palette.Gold),
        .. grades.Select((tint, grade) => Panel($"panel_item_{grade}", tint)),
        .. grades.Select((tint, grade) => Panel($"panel_parts_{grade}", tint, "hanger")),
        Pattern("panel_blueprint_0", Palette.Blue),
        Pattern("panel_blueprint_1", Palette.Gold),
        Panel("panel_assembled_0", Palette.Mint, "check"),
        Panel("panel_assembled_1", Palette.Gold, "check"),
        .. slots.Select(slot => new PictureSource("img_icon", "slot_" + slot.Slot, 96, 96, canvas => ButtonPictures.Glyph(canvas, slot.Sign().At(2, 1, 0.92f)))),
        .. new[] { ("normal", Palette.Pink, "heart"), ("battle", Palette.Purple, "bolt") }.SelectMany(chest => new PictureSource[]
        {
            new("img_ui", $"box_{chest.Item1}_lid", 400, 200, canvas => Lid(canvas, chest.Item2)),
            new("img_ui", $"box_{chest.Item1}_body", 400, 260, canvas => Chest(canvas, chest.Item2, chest.Item3)),
        }),
    ];

    private static SKPath Svg(string data) => Outline.Svg(data);

    private static SKPath Pen(string line, float width) => Outline.Pen(line, width);

    private static SKPath Wing() => Svg("M46 64 C44 40 30 18 6 14 C4 28 8 38 16 44 C14 52 18 59 26 62 C26 70 36 76 46 74 Z").Grown(1).Minus(Pen("M12 44 L31 47 M22 63 L37 61", 4));

    private static PictureSource Panel(string name, Tint tint, string? watermark = null) =>
        new("img_icon", name, 240, 240, canvas => Ground(canvas, tint, watermark)) { Border = new(58, 58, 58, 58) };

    /// <summary>The ground for sewing patterns. It looks like paper, so that nobody takes the pattern for the garment on it.</summary>
    private static PictureSource Pattern(string name, Tint tint) => new("img_icon", name, 240, 240, canvas => Paper(canvas, tint)) { Border = new(58, 58, 58, 58) };

    private static void Paper(SKCanvas canvas, Tint tint)
    {
        using var frame = Shapes.Box(4, 4, 236, 236, 42);
        canvas.Drop(frame, tint.Light, tint.Base, tint.Dark);
        using var paper = Shapes.Box(14, 14, 226, 226, 33);
        canvas.Drop(paper, Palette.Cream.Light, Palette.Cream.Base);
        canvas.Save();
        canvas.ClipPath(paper, antialias: true);
        using var grid = Outline.Svg("M0 48 L240 48 M0 84 L240 84 M0 120 L240 120 M0 156 L240 156 M0 192 L240 192 M48 0 L48 240 M84 0 L84 240 M120 0 L120 240 M156 0 L156 240 M192 0 L192 240");
        canvas.Stroke(grid, tint.Base.WithAlpha(90), 2);
        canvas.Restore();
        using var seam = Shapes.Box(26, 26, 214, 214, 23);
        using var stitches = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 5,
            StrokeCap = SKStrokeCap.Round,
            Color = tint.Dark,
            PathEffect = SKPathEffect.CreateDash([12, 11], 0)
        };
        canvas.DrawPath(seam, stitches);
    }

    private static void Ground(SKCanvas canvas, Tint tint, string? watermark)
    {
        using var frame = Shapes.Box(4, 4, 236, 236, 42);
        canvas.Drop(frame, tint.Light, tint.Base, tint.Dark);
        using var body = Shapes.Box(14, 14, 226, 226, 33);
        canvas.Drop(body, tint.Base.Mix(tint.Dark, 0.35f), tint.Dark.Mix(tint.Line, 0.45f));
        canvas.Lining(body, tint.Line, 4, 1.5f);
        canvas.Save();
        canvas.ClipPath(body, antialias: true);
        canvas.Spot(120, 96, 130, tint.Light.WithAlpha(110));
        if (watermark is not null)
        {
            using var sign = GlyphPictures.Get(watermark).At(128, 128, 1.1f, -10);
            canvas.Fill(sign, tint.Light.WithAlpha(50));
        }
        canvas.Restore();
    }

    private static void Lid(SKCanvas canvas, Tint tint)
    {
        using var lid = Svg("M24 176 C20 80 60 24 120 20 L280 20 C340 24 380 80 376 176 Z").Grown(4);
        canvas.Candy(lid, tint, 12, 0.6f);
        foreach (var x in (float[])[72, 292])
        {
            using var strap = Svg($"M{x} 22 L{x + 38} 20 L{x + 38} 178 L{x} 178 Z").Within(lid);
            canvas.Solid(strap, Palette.Gold, 7);
        }
        using var rim = Shapes.Box(16, 156, 384, 192, 12);
        canvas.Candy(rim, Palette.Gold, 10, 0.4f);
    }

    private static void Chest(SKCanvas canvas, Tint tint, string sign)
    {
        using var body = Svg("M24 14 L376 14 L362 238 L38 238 Z").Grown(6);
        canvas.Candy(body, tint, 12, 0);
        foreach (var x in (float[])[72, 292])
        {
            using var strap = Shapes.Box(x, 10, x + 38, 242, 4);
            canvas.Solid(strap, Palette.Gold, 7);
        }
        using var plate = Shapes.Circle(200, 90, 62);
        canvas.Candy(plate, Palette.Gold, 11, 0.6f);
        Emblems.Raise(canvas, GlyphPictures.Get(sign).At(154, 44, 0.92f), Palette.Gold);
        using var foot = Shapes.Box(24, 214, 376, 246, 10);
        canvas.Solid(foot, Palette.Gold, 9);
    }
}
