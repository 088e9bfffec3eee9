/*
 * Extends SKCanvas with the pieces the night scenes are composed from, in coordinates of the full
 * 2560 by 1440 backdrop. Apart from its constants it keeps no state: a call paints over what is
 * there, so the caller's order gives the depth. Haze is the base for the soft effects; Beams,
 * Bokeh and Settle hand it a drawing callback and it blends the result back. The scattered pieces
 * create their own Random from the caller's seed, which makes a scene repeatable and keeps one
 * piece from disturbing another.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The furniture of the night stages. Coordinates are those of the whole backdrop.</summary>
internal static class Scenery
{
    public const int Width = 2560;
    public const int Height = 1440;

    /// <summary>Where the floor meets the back.</summary>
    public const float Horizon = 1000;

    /// <summary>
    /// Both sides must divide by this without remainder, as the division is in integers: 2560 and
    /// 1440 give 640 by 360.
    /// </summary>
    private const int Shrink = 4;

    /// <summary>Draws at a quarter of the size, where blur costs little, and lays the result over the picture.</summary>
    public static void Haze(this SKCanvas canvas, float blur, Action<SKCanvas> draw, SKBlendMode mode = SKBlendMode.Plus)
    {
        var info = new SKImageInfo(Width / Shrink, Height / Shrink);
        using var sharp = SKSurface.Create(info);
        sharp.Canvas.Scale(1f / Shrink);
        draw(sharp.Canvas);
        using var picture = sharp.Snapshot();
        using var soft = SKSurface.Create(info);
        using (var filter = blur > 0 ? SKImageFilter.CreateBlur(blur / Shrink, blur / Shrink) : null)
        using (var through = new SKPaint { ImageFilter = filter })
            soft.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, through);
        using var result = soft.Snapshot();
        using var paint = new SKPaint { BlendMode = mode, IsDither = true };
        // Linear filtering smooths the fourfold enlargement, which would otherwise show as blocks.
        canvas.DrawImage(result, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    public static void Sky(this SKCanvas canvas, params SKColor[] colors)
    {
        using var whole = Shapes.Box(0, 0, Width, Height);
        canvas.Drop(whole, colors);
    }

    public static void Floor(this SKCanvas canvas, params SKColor[] colors)
    {
        using var floor = Shapes.Box(0, Horizon, Width, Height);
        canvas.Drop(floor, colors);
    }

    /// <summary>Lines that run from the horizon towards the viewer, and others across them.</summary>
    public static void FloorLines(this SKCanvas canvas, SKColor color, int across = 9, int along = 28)
    {
        using var lines = new SKPathBuilder();
        for (var i = -along; i <= along; i++)
        {
            // Lines are 70 apart at the horizon and 340 at the bottom edge, so extended upwards
            // they would meet in the middle about 114 above the horizon, near 886.
            lines.MoveTo(Width / 2f + i * 70, Horizon);
            lines.LineTo(Width / 2f + i * 340, Height);
        }
        for (var i = 1; i <= across; i++)
        {
            // The power above 1 crowds the lines near the horizon. With 9 lines the first lies
            // about 4 below it, the second about 19, and the last exactly on the bottom edge.
            var y = Horizon + (Height - Horizon) * MathF.Pow(i / (float)across, 2.1f);
            lines.MoveTo(0, y);
            lines.LineTo(Width, y);
        }
        using var path = lines.Detach();
        canvas.Stroke(path, color, 3);
    }

    /// <summary>A cone of light from a lamp.</summary>
    public static void Beam(this SKCanvas canvas, float x, float y, float degrees, float length, float spread, SKColor color)
    {
        using var cone = Outline.Svg($"M-9 0 L9 0 L{spread} {length} L{-spread} {length} Z").At(x, y, 1, degrees);
        // The cone is drawn hanging straight down and then turned, and down is 90 degrees for
        // Polar, hence the offset. It keeps the gradient along the turned axis: an alpha of 120
        // falls to 42 at 40 percent of the length and to 0 at the end.
        var end = Shapes.Polar(x, y, length, degrees + 90);
        using var shader = SKShader.CreateLinearGradient(
            new(x, y), end, [color, color.WithAlpha((byte)(color.Alpha * 0.35f)), color.WithAlpha(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = SKBlendMode.Plus };
        canvas.DrawPath(cone, paint);
    }

    /// <summary>Beams from a row of lamps that all lean away from the middle, where the board stands.</summary>
    public static void Beams(this SKCanvas canvas, float y, params SKColor[] colors) => canvas.Haze(7, soft =>
    {
        for (var i = 0; i < colors.Length; i++)
        {
            // Spreads the lamps from -1 to 1, so five colours give -1, -0.5, 0, 0.5 and 1, or x
            // from 150 to 2410. A single colour stands in the middle, which also avoids dividing
            // by zero.
            var side = colors.Length > 1 ? i * 2f / (colors.Length - 1) - 1 : 0;
            var x = Width / 2f + side * 1130;
            // The two beams of a lamp turn opposite ways, the wide one by up to 16 degrees and the
            // fainter one by up to 30; a middle lamp shines straight down.
            soft.Beam(x, y, side * 16, 1350, 190, colors[i].WithAlpha(120));
            soft.Beam(x, y, -side * 30, 1150, 110, colors[i].WithAlpha(70));
            soft.Spot(x, y, 90, colors[i].Mix(SKColors.White, 0.5f));
        }
    });

    /// <summary>A lattice girder with lamps, seen against the light.</summary>
    public static void Truss(this SKCanvas canvas, float y, SKColor color, int lamps)
    {
        using var bars = new SKPathBuilder();
        // The zigzag runs from -40 to 2600, past both edges, so no loose end shows.
        for (var x = -40f; x < Width + 40; x += 80)
        {
            bars.MoveTo(x, y - 26);
            bars.LineTo(x + 40, y + 26);
            bars.LineTo(x + 80, y - 26);
        }
        bars.MoveTo(0, y - 28);
        bars.LineTo(Width, y - 28);
        bars.MoveTo(0, y + 28);
        bars.LineTo(Width, y + 28);
        using var lattice = bars.Detach();
        canvas.Stroke(lattice, color, 9);
        for (var i = 0; i < lamps; i++)
        {
            var side = i * 2f / (lamps - 1) - 1;
            // Uses the same spread of 1130 and lean of 16 degrees as Beams, so lamps and beams
            // line up when their counts match. The lamp hangs 60 below the girder's centre line.
            using var lamp = Outline.Svg("M-20 -30 L20 -30 L30 34 L-30 34 Z").Grown(6).At(Width / 2f + side * 1130, y + 60, 1, side * 16);
            canvas.Fill(lamp, color);
        }
    }

    /// <summary>Out-of-focus lights; few of them stand in the middle.</summary>
    public static void Bokeh(this SKCanvas canvas, int seed, int count, float top, float bottom, params SKColor[] colors) => canvas.Haze(5, soft =>
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            var side = random.NextSingle() * 2 - 1;
            // Pushes lights outwards: a side of 0.5 lands 827 from the middle instead of 640.
            // Those left near the middle are also fainter, as strength falls to 0.25 there.
            var x = Width / 2f + MathF.Sign(side) * (1 - MathF.Pow(1 - MathF.Abs(side), 1.5f)) * Width / 2;
            var y = top + random.NextSingle() * (bottom - top);
            // Multiplying two random numbers favours small discs: the range is 8 to 70, but the
            // mean is about 23.5.
            var radius = 8 + random.NextSingle() * random.NextSingle() * 62;
            var color = colors[random.Next(colors.Length)];
            var strength = 0.25f + 0.75f * MathF.Abs(side);
            using var disc = Shapes.Circle(x, y, radius);
            soft.Fill(disc, color.WithAlpha((byte)(60 * strength)));
            soft.Stroke(disc, color.WithAlpha((byte)(40 * strength)), 8);
        }
    });

    /// <summary>People seen from behind, some with raised hands, edged by the light of the stage.</summary>
    public static void Crowd(this SKCanvas canvas, int seed, float top, float scale, SKColor body, SKColor rim)
    {
        var random = new Random(seed);
        // The gradient lies in canvas coordinates, not in those of a person, so the rim light is
        // full at head height and gone by 105 times scale below top for the whole row.
        using var light = SKShader.CreateLinearGradient(new(0, top + 30 * scale), new(0, top + 105 * scale), [rim, rim.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 6 * scale, StrokeJoin = SKStrokeJoin.Round, Shader = light };
        // Scale also sets the step, so it must be above zero or the loop would not end.
        for (var x = -60f; x < Width + 80; x += (58 + random.NextSingle() * 30) * scale)
        {
            using var person = Person(random).At(x, top + random.NextSingle() * 46 * scale, scale);
            // The edge is stroked first and the body filled over its inner half, leaving a rim of
            // 3 times scale outside.
            canvas.DrawPath(person, edge);
            canvas.Fill(person, body);
        }
    }

    /// <summary>
    /// Builds one figure around the head's centre at (0, 0), with the body reaching down to 420;
    /// the picture's lower edge has to cut it off. It draws exactly two random numbers whatever the
    /// outcome. Hair 3 and 4 add nothing. Pose 0 raises the left arm, 1 both, 2 the right, and 3 to
    /// 6 neither.
    /// </summary>
    private static SKPath Person(Random random)
    {
        var person = Shapes.Ellipse(0, 0, 24, 29)
            .Plus(Outline.Svg("M-56 420 L-58 92 C-58 58 -34 52 -13 44 L-11 16 L11 16 L13 44 C34 52 58 58 58 92 L56 420 Z"));
        var hair = random.Next(5);
        if (hair == 0)
            person = person.Plus(Shapes.Circle(0, -33, 13));
        if (hair == 1)
            person = person.Plus(Shapes.Box(-28, -20, 28, 54, 24));
        if (hair == 2)
            person = person.Plus(Shapes.Circle(-26, -14, 11)).Plus(Shapes.Circle(26, -14, 11));
        var pose = random.Next(7);
        if (pose is 0 or 1)
            person = person.Plus(Outline.Pen("M-46 84 L-64 22 L-50 -40", 17)).Plus(Hand().At(-49, -50, 1, -8));
        if (pose is 1 or 2)
            person = person.Plus(Outline.Pen("M46 84 L68 24 L56 -48", 17)).Plus(Hand().At(55, -58, 1, 10));
        return person;
    }

    private static SKPath Hand() => Shapes.Ellipse(0, 0, 11, 12)
        .Plus(Outline.Pen("M-6 -4 L-12 -25 M0 -4 L-1 -30 M6 -4 L10 -26 M8 2 L20 -9", 7));

    /// <summary>A tower of loudspeakers with glowing rings.</summary>
    public static void Speakers(this SKCanvas canvas, float x, float foot, float width, int boxes, SKColor ring)
    {
        for (var i = 0; i < boxes; i++)
        {
            // Stacks upwards from the foot. A width of 210 makes boxes 214.2 high, so four of them
            // reach from 1180 up to about 323. The parts inside are fractions of width too.
            var y = foot - (i + 1) * width * 1.02f;
            using var box = Shapes.Box(x - width / 2, y, x + width / 2, y + width * 1.02f, 20);
            canvas.Drop(box, new(0xFF2A1A58), new(0xFF120A2E));
            canvas.Lining(box, ring.WithAlpha(90), 4, 1);
            using var cone = Shapes.Circle(x, y + width * 0.6f, width * 0.31f);
            canvas.Drop(cone, new(0xFF0A0520), new(0xFF2C1B5E));
            canvas.Halo(Shapes.Ring(x, y + width * 0.6f, width * 0.34f, width * 0.3f), ring, 9);
            canvas.Stroke(cone, ring.Mix(SKColors.White, 0.4f), 5);
            using var cap = Shapes.Circle(x, y + width * 0.6f, width * 0.12f);
            canvas.Drop(cap, new(0xFF5A42A0), new(0xFF1A0F40));
            using var tweeter = Shapes.Circle(x, y + width * 0.14f, width * 0.07f);
            canvas.Drop(tweeter, new(0xFF0A0520), new(0xFF3A2670));
        }
    }

    /// <summary>Houses with lit windows.</summary>
    public static void Skyline(this SKCanvas canvas, int seed, float foot, float low, float high, SKColor wall, params SKColor[] windows)
    {
        var random = new Random(seed);
        for (var x = -40f; x < Width;)
        {
            var width = 110 + random.Next(120);
            var side = MathF.Abs((x + width / 2f) * 2 / Width - 1);
            // Side is 0 in the middle and 1 at the edges, so houses stay low in the centre and
            // rise outwards. With low 260 and high 620, a house at side 0.5 is between 332 and 440
            // tall.
            var top = foot - low - (high - low) * side * (0.4f + 0.6f * random.NextSingle());
            using var house = Shapes.Box(x, top, x + width, foot);
            canvas.Drop(house, wall, wall.Mix(SKColors.Black, 0.35f));
            for (var row = top + 26; row < foot - 30; row += 34)
            {
                for (var column = x + 16; column < x + width - 34; column += 28)
                {
                    // About a third of the windows are lit. A lit one uses two more random
                    // numbers, so changing the grid or a house size alters everything after it.
                    // The list of window colours must not be empty.
                    if (random.NextSingle() < 0.34f)
                    {
                        using var light = Shapes.Box(column, row, column + 14, row + 18, 2);
                        canvas.Fill(light, windows[random.Next(windows.Length)].WithAlpha((byte)(70 + random.Next(150))));
                    }
                }
            }
            x += width;
        }
    }

    /// <summary>A hanging chain of bulbs.</summary>
    public static void Bulbs(this SKCanvas canvas, SKPoint from, SKPoint to, float sag, int count, SKColor color)
    {
        // A quadratic curve passes halfway between its chord and its control point, so the control
        // point is lowered by twice the sag to make the middle hang by exactly sag.
        using var line = Outline.Svg($"M{from.X} {from.Y} Q{(from.X + to.X) / 2} {(from.Y + to.Y) / 2 + sag * 2} {to.X} {to.Y}");
        canvas.Stroke(line, new(0xFF120A2C), 5);
        using var measure = new SKPathMeasure(line);
        // Count is the number of gaps, so 17 gives 16 bulbs. They are evenly spaced along the
        // curve's length, and the ends stay bare, which lets two chains meet without a doubled
        // bulb.
        for (var i = 1; i < count; i++)
        {
            var at = measure.GetPosition(measure.Length * i / count);
            canvas.Spot(at.X, at.Y + 12, 52, color.WithAlpha(150));
            using var bulb = Shapes.Ellipse(at.X, at.Y + 13, 9, 12);
            canvas.Fill(bulb, color.Mix(SKColors.White, 0.65f));
        }
    }

    public static void Stars(this SKCanvas canvas, int seed, int count, float bottom, SKColor color)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            using var star = Shapes.Circle(random.NextSingle() * Width, random.NextSingle() * bottom, 1 + random.NextSingle() * 2.6f);
            canvas.Fill(star, color.WithAlpha((byte)(70 + random.Next(160))));
        }
    }

    /// <summary>Darkens the corners without making the colours pale.</summary>
    public static void Settle(this SKCanvas canvas, SKColor night) => canvas.Haze(0, soft =>
    {
        using var whole = Shapes.Box(0, 0, Width, Height);
        // White leaves a colour unchanged under Multiply, so nothing within 967 of the centre
        // (0.62 of 1560) is touched. The corners, about 1469 away, get nearly the full tint. It
        // affects what is already painted, so it belongs after the rest of the scene.
        using var around = SKShader.CreateRadialGradient(new(Width / 2f, Height / 2f), 1560,
            [SKColors.White, SKColors.White, night.Mix(SKColors.White, 0.4f)], [0, 0.62f, 1], SKShaderTileMode.Clamp);
        using var corners = new SKPaint { Shader = around };
        soft.DrawPath(whole, corners);
    }, SKBlendMode.Multiply);
}
