/*
 * Paints a practice room 2560 units wide in a single pass from back to front, because later paint
 * covers earlier paint. Draw lays down the backdrop and eight mirrors, then the barre, the floor
 * and a soft trail of light below each mirror, and last the neon strips, speakers, signs and
 * beams. No state is kept between calls; the result is what is left on the caller's canvas.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The practice room: mirrors, a barre, a wooden floor and strips of light.</summary>
internal static class Studio
{
    public static void Draw(SKCanvas canvas)
    {
        canvas.Sky(new(0xFF1E1250), new(0xFF3A2290), new(0xFF5A3BC0));
        for (var i = 0; i < 8; i++)
        {
            // Panes are 296 wide and repeat every 312, which leaves gaps of 16. The first starts
            // at 40 and the last ends at 2520, so both margins are 40.
            using var pane = Shapes.Box(40 + i * 312, 250, 336 + i * 312, 960, 14);
            canvas.Run(pane, new(40 + i * 312, 250), new(336 + i * 312, 960), new(0xFF5B49C8), new(0xFF3A2A98), new(0xFF6A58D8), new(0xFF33228A));
            canvas.Lining(pane, Palette.NeonCyan.WithAlpha(110), 5, 1);
            using var glint = Outline.Svg("M0 0 L70 0 L-110 700 L-180 700 Z").At(220 + i * 312, 255);
            canvas.Fill(glint.Within(pane), SKColors.White.WithAlpha(16));
        }
        using var barre = Outline.Pen("M0 770 L2560 770", 16);
        canvas.Drop(barre, new(0xFFFFD9A0), new(0xFFB8702C));
        canvas.Floor(new(0xFF8A4A6E), new(0xFF5C2E6C), new(0xFF2E1650));
        canvas.FloorLines(new(0x50200A40), 1, 30);
        canvas.Haze(26, soft =>
        {
            for (var i = 0; i < 8; i++)
            {
                // 188 is the middle of the first pane, halfway between 40 and 336, so this offset
                // has to follow any change to the panes.
                using var mirrored = Outline.Svg("M-110 0 L110 0 L190 420 L-190 420 Z").At(188 + i * 312, Scenery.Horizon);
                soft.Drop(mirrored, new(0x705A6CFF), new(0x00000000));
            }
        });
        foreach (var (y, color) in ((float, SKColor)[])[(92, Palette.NeonPink), (168, Palette.NeonCyan)])
        {
            using var strip = Outline.Svg($"M0 {y} L760 {y} L860 {y + 50} L1700 {y + 50} L1800 {y} L2560 {y}");
            canvas.Tube(strip, color, 12);
        }
        canvas.Speakers(150, 1210, 230, 2, Palette.NeonPink);
        canvas.Speakers(2410, 1210, 230, 2, Palette.NeonCyan);
        canvas.Tube(Shapes.Note(230, 480, 120), Palette.NeonAmber, 11);
        canvas.Tube(Shapes.Heart(2300, 470, 120), Palette.NeonPink, 12);
        canvas.Beams(-20, Palette.NeonCyan, Palette.NeonPink, Palette.NeonAmber, Palette.NeonPink, Palette.NeonCyan);
        canvas.Bokeh(11, 34, 250, 1400, Palette.NeonCyan, Palette.NeonPink);
        canvas.Settle(new(0xFF1A0F46));
    }
}
