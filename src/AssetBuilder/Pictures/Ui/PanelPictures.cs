/*
 * Lists the grounds of the interface as sources whose callbacks paint them on demand. Family makes
 * the panels that exist once per PanelColours, and the rest are shared by all sections. Panel and
 * Tab attach the Border, the edge strips that keep their shape when a picture is stretched, so a
 * rounded corner has to fit inside it. Within a callback the order of calls is the order of
 * layers: the fill first, then the linings over it.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Stretchable grounds: windows, wells, bars, bubbles, tabs.</summary>
internal static class PanelPictures
{
    /// <summary>
    /// Violet has an empty ending, so its pictures carry the plain names, such as panel_window,
    /// next to panel_window_wine and the like. A panel added to Family therefore appears once for
    /// Violet and once for each entry of Others.
    /// </summary>
    public static IEnumerable<PictureSource> All =>
    [
        .. Family(PanelColours.Violet),
        .. PanelColours.Others.SelectMany(Family),
        Offer("panel_offer_daily", new(0xFF2FB8C9), new(0xFF1C6FA8), new(0xFF1B4F92), new(0xFF173D78)),
        Offer("panel_offer_relay", new(0xFFFF9A5A), new(0xFFC94F72), new(0xFF9E3A78), new(0xFF7A2C68)),
        Offer("panel_offer_special", new(0xFFFF7AC8), new(0xFFB63BB0), new(0xFF8A2FA6), new(0xFF67248A)),
        Offer("panel_card_gold", new(0xFFE08A2E), new(0xFFB85A2A), new(0xFF8E3A3C), new(0xFF6E2A48)),
        // The game tints this card in the colour of a medal.
        Offer("panel_card_medal", new(0xFFF0E8F4), new(0xFFB4A0BC), new(0xFF8E7498), new(0xFF6E547C)),
        // The frame that is laid over a card to mark it as chosen. The card's own ground stays visible.
        Panel("panel_card_chosen", 160, 160, 52, canvas =>
        {
            // Box, corner and border equal those of panel_card, so the two line up at any size
            // when stretched alike. There are only linings and no fill.
            using var body = Shapes.Box(3, 3, 157, 157, 34);
            canvas.Lining(body, SKColors.White.WithAlpha(120), 16, 8);
            canvas.Lining(body, Palette.NeonAmber, 8, 0);
        }),
        // A mask for pictures that melt into the panel behind them.
        new("img_ui", "shape_soft", 240, 120, static canvas =>
        {
            using var body = Shapes.Box(7, 7, 233, 113, 20);
            canvas.Glow(body, SKColors.White, 3);
        }),
        new("img_ui", "shape_round", 96, 96, static canvas => canvas.Fill(Shapes.Circle(48, 48, 47), SKColors.White)),
        Panel("panel_tooltip", 120, 120, 42, canvas =>
        {
            using var body = Shapes.Box(3, 3, 117, 117, 30);
            canvas.Drop(body, SKColors.White, new(0xFFF6F0FF), new(0xFFDCCEFB));
            canvas.Lining(body, new SKColor(0xFF8D6BE0), 4, 0);
        }),
        new("img_ui", "panel_tooltip_tail", 48, 36, canvas =>
        {
            // The outer triangle has the colour of the tooltip's line, the inner one the last
            // colour of its fill. The inner one starts at -4, above the picture, so no line
            // crosses the place where the tail joins the bubble.
            using var tail = Shapes.Polygon(8, new(2, 0), new(46, 0), new(24, 34));
            canvas.Fill(tail, new SKColor(0xFF8D6BE0));
            using var inner = Shapes.Polygon(6, new(8, -4), new(40, -4), new(24, 27));
            canvas.Fill(inner, new SKColor(0xFFDCCEFB));
        }),
        new PictureSource("img_ui", "panel_notice", 320, 112, canvas =>
        {
            // The body is 106 high with corners of 53, so its ends are half circles. They end at
            // 56, inside the side borders of 60, and stay round however wide the notice gets.
            using var body = Shapes.Box(3, 3, 317, 109, 53);
            canvas.Run(body, new(0, 0), new(320, 0), new(0xF02A1264), new(0xF05526B0), new(0xF02A1264));
            canvas.Lining(body, Palette.NeonCyan, 4, 0);
            canvas.Lining(body, Palette.NeonCyan.WithAlpha(130), 12, 7);
        }) { Border = new(60, 55, 60, 55) },
        new PictureSource("img_ui", "panel_notice_urgent", 320, 112, canvas =>
        {
            using var body = Shapes.Box(3, 3, 317, 109, 53);
            canvas.Run(body, new(0, 0), new(320, 0), new(0xF05A0F4C), new(0xF0B01C6C), new(0xF05A0F4C));
            canvas.Lining(body, Palette.NeonAmber, 4, 0);
            canvas.Lining(body, Palette.NeonAmber.WithAlpha(130), 12, 7);
        }) { Border = new(60, 55, 60, 55) },
        new PictureSource("img_ui", "panel_counter", 160, 72, canvas =>
        {
            using var body = Shapes.Box(2, 2, 158, 70, 34);
            canvas.Drop(body, new(0xD8100730), new(0xD81E0F4C));
            canvas.Lining(body, Palette.Lilac.WithAlpha(110), 3, 0);
        }) { Border = new(38, 35, 38, 35) },
        Tab("tab_on", canvas =>
        {
            // The body runs on to 130 although the picture ends at 96. Its lower corners would
            // begin at 130 - 34 = 96, so the sides are straight down to the cut and the tab is
            // open at its foot. The body of tab_off starts 8 lower, which makes the chosen tab
            // stand taller.
            using var body = Shapes.Box(3, 3, 157, 130, 34);
            canvas.Drop(body, new(0xFFFF9CD0), Palette.NeonPink, new(0xFFC23A9E));
            canvas.Lining(body, SKColors.White.WithAlpha(150), 4, 1);
        }),
        Panel("choice_on", 120, 120, 50, canvas =>
        {
            using var body = Shapes.Box(3, 3, 117, 117, 34);
            canvas.Drop(body, new(0xFFFF9CD0), Palette.NeonPink, new(0xFFC23A9E));
            canvas.Lining(body, SKColors.White.WithAlpha(150), 4, 1);
        }),
        new("img_ui", "dim_spot", 640, 360, canvas =>
        {
            using var whole = Shapes.Box(0, 0, 640, 360);
            // The corners lie about 367 from the middle, just within the radius of 380, so the
            // darkening grows all the way to them: alpha is 140 in the middle and about 227 in a
            // corner.
            using var shader = SKShader.CreateRadialGradient(new(320, 180), 380, [new(0x8C0E0630), new(0xE6080320)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawPath(whole, paint);
        }),
        new PictureSource("img_ui", "divider", 160, 8, canvas =>
        {
            // The borders of 70 hold the fading ends, and only the 20 in the middle stretch. A
            // long divider thus fades over the same length as a short one.
            using var line = Shapes.Box(0, 2, 160, 6, 2);
            canvas.Run(line, new(0, 0), new(160, 0), Palette.Lilac.WithAlpha(0), Palette.Lilac.WithAlpha(170), Palette.Lilac.WithAlpha(0));
        }) { Border = new(70, 3, 70, 3) },
    ];

    /// <summary>The panels that a section has in its own colour.</summary>
    private static IEnumerable<PictureSource> Family(PanelColours colours) =>
    [
        Panel("panel_window" + colours.Ending, 240, 240, 84, canvas =>
        {
            using var body = Shapes.Box(3, 3, 237, 237, 52);
            Ground(canvas, body, colours, colours.Window);
        }),
        Panel("panel_popup" + colours.Ending, 240, 240, 90, canvas =>
        {
            // The frame shows as a band 10 wide, because the body lies 10 further in on each side.
            // The body's corner is 58 - 10 = 48, which keeps the band equally wide around the
            // bend.
            using var frame = Shapes.Box(3, 3, 237, 237, 58);
            canvas.Drop(frame, new(0xFFFFC0E4), Palette.NeonPink, new(0xFF9A3BE0), new(0xFF5B2BC4));
            canvas.Lining(frame, SKColors.White.WithAlpha(120), 2.5f, 0.8f);
            using var body = Shapes.Box(13, 13, 227, 227, 48);
            canvas.Drop(body, colours.Popup);
            canvas.Lining(body, new SKColor(0xFF180A3C), 4, 2);
            canvas.Lining(body, colours.Inner.WithAlpha(90), 16, 9);
        }),
        Panel("panel_card" + colours.Ending, 160, 160, 52, canvas =>
        {
            using var body = Shapes.Box(3, 3, 157, 157, 34);
            Ground(canvas, body, colours, colours.Card);
        }),
        Panel("panel_card_selected" + colours.Ending, 160, 160, 52, canvas =>
        {
            // Starts like panel_card, with the Chosen fill, and then lays the same amber line over
            // the rim that panel_card_chosen has.
            using var body = Shapes.Box(3, 3, 157, 157, 34);
            Ground(canvas, body, colours, colours.Chosen);
            canvas.Lining(body, Palette.NeonAmber, 8, 0);
            canvas.Lining(body, Palette.NeonAmber.WithAlpha(120), 16, 8);
        }),
        Panel("panel_well" + colours.Ending, 120, 120, 40, canvas =>
        {
            using var body = Shapes.Box(2, 2, 118, 118, 30);
            canvas.Drop(body, colours.Well);
            // The clip keeps the dark inner edge from spilling into the transparent margin around
            // the well. It has to be undone before the lining, which is drawn without it.
            canvas.Save();
            canvas.ClipPath(body, antialias: true);
            canvas.InnerEdge(body, new SKColor(0xB0080320), 0, 6, 5);
            canvas.Restore();
            canvas.Lining(body, Palette.Lilac.WithAlpha(56), 3, 0);
        }),
        Tab("tab_off" + colours.Ending, canvas =>
        {
            using var body = Shapes.Box(3, 11, 157, 130, 34);
            canvas.Drop(body, colours.Tab);
            canvas.Lining(body, Palette.Lilac.WithAlpha(90), 3, 0);
        }),
        Panel("choice_off" + colours.Ending, 120, 120, 50, canvas =>
        {
            using var body = Shapes.Box(3, 3, 117, 117, 34);
            canvas.Drop(body, colours.Tab);
            canvas.Lining(body, Palette.Lilac.WithAlpha(90), 3, 0);
        }),
    ];

    /// <summary>A panel lit from inside: a bright rim, then light that sinks into the ground.</summary>
    public static void Ground(SKCanvas canvas, SKPath body, params SKColor[] colors) => Ground(canvas, body, PanelColours.Violet, colors);

    /// <summary>
    /// Only the rim and the inner light come from the colours; the fill is passed separately, so a
    /// card and its selected form share the same edge. The public overload uses Violet's edge with
    /// any fill.
    /// </summary>
    private static void Ground(SKCanvas canvas, SKPath body, PanelColours colours, SKColor[] fill)
    {
        canvas.Drop(body, fill);
        canvas.Lining(body, colours.Inner.WithAlpha(120), 18, 10);
        // Drawn after the wide inner light, so the thin rim stays crisp on top of it.
        canvas.Lining(body, colours.Rim, 4, 0.6f);
        // Confines the white highlight to the body. Restore gives the caller back its canvas
        // without the clip, which Family needs for its further linings.
        canvas.Save();
        canvas.ClipPath(body, antialias: true);
        canvas.InnerEdge(body, SKColors.White.WithAlpha(150), 0, 5, 2.5f);
        canvas.Restore();
    }

    /// <summary>The card of something that is to catch the eye.</summary>
    private static PictureSource Offer(string name, params SKColor[] colors) => Panel(name, 160, 160, 52, canvas =>
    {
        using var body = Shapes.Box(3, 3, 157, 157, 34);
        canvas.Drop(body, colors);
        canvas.Lining(body, SKColors.White.WithAlpha(70), 16, 9);
        canvas.Lining(body, new SKColor(0xFFFFE9B0), 4, 0.6f);
    });

    /// <summary>
    /// The border has to be wider than the margin plus the corner and less than half the size. For
    /// panel_window that is 3 + 52 = 55 against 84, which leaves 240 - 168 = 72 in the middle to
    /// stretch.
    /// </summary>
    private static PictureSource Panel(string name, int width, int height, int border, Action<SKCanvas> draw) =>
        new("img_ui", name, width, height, draw) { Border = new(border, border, border, border) };

    /// <summary>
    /// The upper border is the larger one because only the top is rounded: the corner of tab_off
    /// ends at 11 + 34 = 45, inside 48.
    /// </summary>
    private static PictureSource Tab(string name, Action<SKCanvas> draw) =>
        new("img_ui", name, 160, 96, draw) { Border = new(52, 48, 52, 30) };
}
