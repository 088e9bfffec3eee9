/*
 * Draws the chapter map's round stages, the stamps for them, and the beads, walkway, post and
 * light cone that go with them. Stage builds one kind of platform from a tint, a light colour and
 * an optional floor pattern; Seams and Rings make such patterns flat around the origin, and Stage
 * squashes them into the slanted view. Stamp puts a sign on a seal. All pairs these with names,
 * and the drawing happens when a picture is asked for.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The chapter map: little stages to stand on, and what is stamped on them.</summary>
internal static class MapPictures
{
    private const int Width = 312, Height = 192;

    public static IEnumerable<PictureSource> All =>
    [
        Stage("map_stage_locked", Palette.Ink, Palette.Lilac.WithAlpha(110)),
        Stage("map_stage_open", ButtonPictures.Pink, new(0xFFFFE48A)),
        Stage("map_stage_won", ButtonPictures.Violet, Palette.NeonCyan),
        Stage("map_stage_court", Palette.Orange, new(0xFFFFE9B0), Seams()),
        Stage("map_stage_show", ButtonPictures.Violet, Palette.NeonPink, Shapes.Star(0, 0, 118, 62, 5, 6)),
        Stage("map_stage_beach", Palette.Mint, new(0xFFFFF3C0), Shapes.Star(0, 0, 122, 66, 7, 26)),
        Stage("map_stage_club", Palette.Purple, Palette.NeonCyan, Rings(112, 92, 72, 52)),
        Stage("map_stage_fair", Palette.Pink, new(0xFFFFFFFF), Shapes.Star(0, 0, 124, 20, 8)),
        Stage("map_stage_arena", Palette.Red, Palette.NeonAmber, Shapes.Star(0, 0, 120, 88, 12, 4)),
        Stage("map_stage_boss", ButtonPictures.Amber, new(0xFFFFF3B0)),
        Stamp("map_stamp_clear", ButtonPictures.Cyan, GlyphPictures.Get("check")),
        Stamp("map_stamp_perfect", ButtonPictures.Amber, GlyphPictures.Get("crown")),
        new("img_ui", "map_bead", 56, 40, canvas =>
        {
            // Squashes a round bead into the slanted view: 56 high becomes 39.2, which fits the
            // picture's 40.
            canvas.Scale(1, 0.7f);
            canvas.Spot(28, 28, 28, SKColors.White.WithAlpha(190), SKBlendMode.SrcOver);
            using var core = Shapes.Circle(28, 28, 12);
            canvas.Fill(core, SKColors.White);
        }),
        // The way from stage to stage, seen at a slant: boards between two lit edges.
        new PictureSource("img_ui", "map_walk", 160, 72, static canvas =>
        {
            // The front side goes first and the floor covers its upper part, so that only the
            // strip below the floor stays visible.
            canvas.Drop(Shapes.Box(0, 30, 160, 66, 6), new(0xFF2A1A60), new(0xFF150A38));
            canvas.Drop(Shapes.Box(0, 8, 160, 50), new(0xFF6A55B8), new(0xFF8F7CDC));
            // The seams lie at 20, 60, 100 and 140, half a step from either end, so pieces laid
            // end to end keep the step of 40.
            for (var x = 20; x < 160; x += 40) canvas.Fill(Shapes.Box(x, 8, x + 2, 50), new(0x50150A38));
            canvas.Fill(Shapes.Box(0, 5, 160, 10), new(0xFFE8DCFF));
            canvas.Fill(Shapes.Box(0, 46, 160, 53), new(0xFFFFFFFF));
        }) { Border = new(20, 0, 20, 0) },
        new PictureSource("img_ui", "map_post", 32, 160, static canvas =>
        {
            // The colours run across the post from light to dark, which makes the flat box look
            // solid.
            canvas.Run(Shapes.Box(4, 0, 28, 160), new(4, 0), new(28, 0), new(0xFFB8A8F0), new(0xFF6A58B0), new(0xFF2A1C60));
            for (var y = 20; y < 160; y += 40) canvas.Fill(Shapes.Box(4, y, 28, y + 4), new(0x70150A38));
        }) { Border = new(0, 20, 0, 20) },
        new("img_ui", "map_spot", 240, 480, canvas =>
        {
            using var cone = Outline.Svg("M96 0 L144 0 L232 440 L8 440 Z");
            using var light = Lighting.Soft(SKColors.White.WithAlpha(90), 10);
            // The light rises from clear at the narrow top to its strongest at 440, where the cone
            // ends. The 40 left below leave room for the blur.
            light.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, 440), [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(150)], SKShaderTileMode.Clamp);
            canvas.DrawPath(cone, light);
        }),
    ];

    /// <summary>A round stage seen from above, with a tube of light around its floor.</summary>
    /// <param name="name">The picture's.</param>
    /// <param name="tint">The colour of the stage's material.</param>
    /// <param name="light">The tube around its floor.</param>
    /// <param name="inlay">A pattern in the floor, as seen from right above, around the origin and up to 126 wide.</param>
    private static PictureSource Stage(string name, Tint tint, SKColor light, SKPath? inlay = null) => new("img_ui", name, Width, Height, canvas =>
    {
        using var shadow = Shapes.Ellipse(156, 132, 146, 52);
        canvas.Glow(shadow, new SKColor(0x90060218), 9);
        // Two equal ellipses 32 apart, with a box between them, make the outline of a drum seen at
        // a slant.
        using var foot = Shapes.Ellipse(156, 116, 136, 60).Plus(Shapes.Box(20, 84, 292, 116)).Plus(Shapes.Ellipse(156, 84, 136, 60));
        // Runs sideways with the same colours mirrored about the middle, so the wall darkens
        // towards both sides and looks round.
        canvas.Run(foot, new(20, 0), new(292, 0), tint.Line, tint.Dark, tint.Base, tint.Dark, tint.Line);
        canvas.Lining(foot, tint.Line, 3, 0);
        using var floor = Shapes.Ellipse(156, 84, 136, 60);
        canvas.Drop(floor, tint.Dark, tint.Base, tint.Light.Mix(tint.Base, 0.4f));
        if (inlay != null)
        {
            // The pattern is squashed around its origin first and then moved to the middle of the
            // floor; the other way round, its place would be squashed as well. The factor 0.42
            // matches the rim's 53 / 126, so a point 126 from the origin lands on the tube of
            // light.
            using var pattern = inlay.Placed(SKMatrix.CreateScale(1, 0.42f).PostConcat(SKMatrix.CreateTranslation(156, 84)));
            canvas.Fill(pattern, SKColors.White.WithAlpha(70));
        }
        using var rim = Shapes.Ellipse(156, 84, 126, 53);
        canvas.Tube(rim, light, 6);
        using var inner = Shapes.Ellipse(156, 84, 96, 39);
        canvas.Fill(inner, SKColors.White.WithAlpha(26));
        // A floor with a pattern goes without this line, which would cross it.
        if (inlay == null) canvas.Stroke(inner, SKColors.White.WithAlpha(60), 2);
    });

    /// <summary>The lines of a basketball, as a pattern for the floor of a stage.</summary>
    private static SKPath Seams()
    {
        var lines = Shapes.Box(-124, -5, 124, 5).Plus(Shapes.Box(-5, -124, 5, 124));
        // Each ring is centred 150 to one side, beyond the floor, so only an arc of it bends
        // inwards, to 150 - 106 = 44 from the middle. The circle of 122 cuts off what would reach
        // past the rim.
        foreach (var side in (ReadOnlySpan<float>)[-150, 150]) lines = lines.Plus(Shapes.Ring(side, 0, 106, 96).Op(Shapes.Circle(0, 0, 122), SKPathOp.Intersect));
        return lines;
    }

    private static SKPath Rings(params ReadOnlySpan<float> radii)
    {
        var path = new SKPath();
        // Each radius is the outer one of a band 6 wide, so 112 covers 106 to 112. Without radii
        // the path stays empty.
        foreach (var radius in radii) path = path.Plus(Shapes.Ring(0, 0, radius, radius - 6));
        return path;
    }

    private static PictureSource Stamp(string name, Tint tint, SKPath sign) => new PictureSource("img_ui", name, 112, 112, canvas =>
    {
        using var seal = Shapes.Star(56, 56, 54, 46, 14, 4);
        canvas.Fill(seal, tint.Line);
        using var face = Shapes.Circle(56, 56, 43);
        canvas.Drop(face, tint.Light, tint.Base, tint.Dark);
        canvas.Lining(face, SKColors.White.WithAlpha(190), 3, 0.5f);
        // The sign's point (50, 50) lands on (56, 55), just above the middle of the seal.
        using var mark = sign.At(16, 15, 0.8f);
        ButtonPictures.Glyph(canvas, mark);
    }).Finer(2);
}
