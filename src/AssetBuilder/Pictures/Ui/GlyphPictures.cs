/*
 * Keeps a table of named signs, each as a function that builds its path in a square of 100 units.
 * The table serves two uses: All turns each entry into an icon picture of its own, and Get hands a
 * single path to other pictures, which place and colour it themselves. Signs are composed by
 * joining strokes and shapes with Plus and cutting with Minus, so the order within a chain
 * matters. The helpers at the end build the signs that are too long for one line or that several
 * entries share.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>White signs for buttons and cards, drawn in a square of 100 and shown at up to 120 units.</summary>
internal static class GlyphPictures
{
    private const int Size = 96;

    /// <summary>
    /// A new entry in the table becomes a picture without further work: "pause" yields
    /// "icon_pause". The path is built only when the picture's drawing action runs.
    /// </summary>
    public static IEnumerable<PictureSource> All => signs.Select(sign => new PictureSource("img_ui", "icon_" + sign.Key, Size, Size, canvas =>
    {
        // Maps the 100 units of the signs to the picture's 96, so a point at 50 lands at 48, the
        // centre.
        canvas.Scale(Size / 100f);
        ButtonPictures.Glyph(canvas, sign.Value());
    }).Finer(2));

    /// <summary>
    /// Runs the function anew on each call, so the table itself holds no path that a caller could
    /// dispose or change for others. An unknown name throws a KeyNotFoundException.
    /// </summary>
    public static SKPath Get(string name) => signs[name]();

    /// <summary>
    /// Two tricks recur in the data. Full circles end at 49.9 instead of 50, because an SVG arc
    /// whose ends coincide is left out, and the dots of the calendar are strokes 0.1 long for a
    /// similar reason. Where a part stands in front of another, a larger form is cut out before the
    /// part is added: the medal loses a circle of 31 and gains one of 26, which leaves a gap of 5.
    /// A key entered twice raises no error; the later entry wins.
    /// </summary>
    private static readonly Dictionary<string, Func<SKPath>> signs = new()
    {
        ["pause"] = () => Pen("M36 26 L36 74 M64 26 L64 74", 16),
        ["play"] = () => Svg("M34 24 L78 50 L34 76 Z").Grown(6),
        ["retry"] = () => Pen("M78 50 A28 28 0 1 1 66 27", 12).Plus(Svg("M62 10 L84 30 L58 40 Z").Grown(3)),
        ["exit"] = () => Pen("M56 18 L24 18 L24 82 L56 82", 11).Plus(Pen("M46 50 L82 50 M68 34 L84 50 L68 66", 11)),
        ["settings"] = Gear,
        ["music_on"] = () => Note(),
        ["music_off"] = () => Crossed(Note()),
        ["sound_on"] = () => Speaker().Plus(Pen("M64 36 C72 44 72 56 64 64 M75 25 C89 39 89 61 75 75", 8)),
        ["sound_off"] = () => Speaker().Plus(Pen("M66 39 L88 61 M88 39 L66 61", 9)),
        ["back"] = () => Pen("M80 50 L24 50 M47 25 L22 50 L47 75", 13),
        ["arrow_left"] = () => Pen("M60 22 L32 50 L60 78", 14),
        ["arrow_right"] = () => Pen("M40 22 L68 50 L40 78", 14),
        ["arrow_up"] = () => Pen("M22 60 L50 32 L78 60", 14),
        ["arrow_down"] = () => Pen("M22 40 L50 68 L78 40", 14),
        ["home"] = () => Svg("M50 16 L86 48 L76 48 L76 80 L24 80 L24 48 L14 48 Z").Grown(4).Minus(Shapes.Box(41, 56, 59, 90, 6)),
        ["plus"] = () => Pen("M50 24 L50 76 M24 50 L76 50", 15),
        ["minus"] = () => Pen("M24 50 L76 50", 15),
        ["check"] = () => Pen("M22 52 L42 72 L80 30", 15),
        ["cross"] = () => Pen("M28 28 L72 72 M72 28 L28 72", 15),
        ["lock"] = () => Pen("M32 48 L32 34 A18 18 0 0 1 68 34 L68 48", 10).Plus(Shapes.Box(20, 44, 80, 88, 12))
            .Minus(Shapes.Circle(50, 62, 7)).Minus(Pen("M50 62 L50 74", 7)),
        ["info"] = () => Pen("M50 44 L50 76", 14).Plus(Shapes.Circle(50, 24, 9)),
        ["help"] = () => Pen("M33 34 C35 22 43 18 51 18 C62 18 69 26 69 36 C69 50 51 50 51 64", 13).Plus(Shapes.Circle(51, 83, 8)),
        ["star"] = () => Shapes.Star(50, 53, 42, 21, 5, 5),
        ["heart"] = () => Shapes.Heart(50, 50, 38),
        ["bolt"] = () => Shapes.Bolt(50, 50, 38).Grown(5),
        ["stairs"] = () => Svg("M12 86 L12 64 L36 64 L36 42 L60 42 L60 20 L88 20 L88 86 Z"),
        ["gift"] = () => Shapes.Box(20, 46, 80, 86, 7).Plus(Shapes.Box(14, 30, 86, 48, 6)).Minus(Shapes.Box(45, 28, 55, 90))
            .Plus(Pen("M50 28 C40 6 22 16 32 26 M50 28 C60 6 78 16 68 26", 7)),
        ["pack"] = () => Svg("M24 10 L30.5 18 L37 10 L43.5 18 L50 10 L56.5 18 L63 10 L69.5 18 L76 10 L76 90 L69.5 82 L63 90 L56.5 82 L50 90 L43.5 82 L37 90 L30.5 82 L24 90 Z")
            .Grown(2).Minus(Pen("M16 27 L84 27", 5)).Minus(Shapes.Star(50, 56, 19, 8, 4, 1)).Turned(12, 50, 50),
        ["mail"] = () => Shapes.Box(12, 24, 88, 78, 10).Minus(Pen("M16 30 L50 56 L84 30", 6)),
        ["friends"] = () => Person(65, 27, 0.8f).Minus(Person(41, 33, 1).Grown(5)).Plus(Person(41, 33, 1)),
        ["user"] = () => Person(50, 31, 1.12f),
        ["chat"] = () => Shapes.Box(12, 20, 88, 70, 20).Plus(Svg("M28 62 L24 88 L52 66 Z").Grown(2))
            .Minus(Shapes.Circle(32, 45, 5.5f)).Minus(Shapes.Circle(50, 45, 5.5f)).Minus(Shapes.Circle(68, 45, 5.5f)),
        ["bag"] = () => Svg("M22 40 L78 40 L86 84 L14 84 Z").Grown(5).Plus(Pen("M35 48 L35 32 A15 15 0 0 1 65 32 L65 48", 8)).Minus(Pen("M38 54 A13 13 0 0 0 62 54", 6)),
        ["rucksack"] = () => Shapes.Box(26, 22, 74, 86, 20).Plus(Pen("M40 26 L40 18 A10 8 0 0 1 60 18 L60 26", 7)).Minus(Pen("M38 56 L62 56 L62 74 L38 74 Z", 5))
            .Plus(Shapes.Box(11, 50, 21, 82, 5)).Plus(Shapes.Box(79, 50, 89, 82, 5)),
        ["cart"] = () => Pen("M10 20 L22 20 L34 62 L74 62 L84 32 L30 32", 9).Plus(Svg("M28 34 L82 34 L74 58 L36 58 Z"))
            .Plus(Shapes.Circle(40, 80, 8)).Plus(Shapes.Circle(68, 80, 8)),
        ["search"] = () => Pen("M44 20 A24 24 0 1 1 43.9 20 Z M62 62 L80 80", 12),
        ["edit"] = () => Svg("M66 16 L84 34 L40 78 L18 82 L22 60 Z").Grown(3).Minus(Pen("M58 26 L74 42", 4)),
        ["clock"] = () => Pen("M50 16 A34 34 0 1 1 49.9 16 Z M50 32 L50 52 L64 60", 10),
        ["hanger"] = () => Pen("M42 28 C42 16 58 16 58 28 C58 36 50 36 50 44 L86 68 C90 72 88 76 82 76 L18 76 C12 76 10 72 14 68 L50 44", 9),
        ["scissors"] = () => Pen("M32 68 L76 16 M68 68 L24 16", 10).Plus(Shapes.Circle(28, 74, 16)).Plus(Shapes.Circle(72, 74, 16))
            .Minus(Shapes.Circle(28, 74, 7.5f)).Minus(Shapes.Circle(72, 74, 7.5f)),
        ["needle"] = () => Svg("M14 86 L70 18 C78 9 91 22 82 30 Z").Grown(1).Minus(Pen("M72 29 L78 22", 5.5f))
            .Plus(Pen("M78 24 C104 44 70 52 64 62 C56 78 74 88 88 78", 7)),
        ["crown"] = () => Svg("M16 34 L34 52 L50 22 L66 52 L84 34 L76 76 L24 76 Z").Grown(5),
        ["medal"] = () => Svg("M24 10 L44 10 L56 40 L42 46 Z M76 10 L56 10 L44 40 L58 46 Z").Grown(2).Minus(Shapes.Circle(50, 62, 31)).Plus(Shapes.Circle(50, 62, 26)),
        ["trophy"] = () => Svg("M30 16 L70 16 L68 44 C66 58 34 58 32 44 Z M45 52 L55 52 L57 70 L43 70 Z").Grown(3)
            .Plus(Shapes.Box(30, 72, 70, 86, 5)).Plus(Pen("M28 24 L14 24 C14 40 22 46 32 46 M72 24 L86 24 C86 40 78 46 68 46", 7)),
        ["calendar"] = () => Shapes.Box(14, 20, 86, 86, 11).Minus(Pen("M33 24 L33 12 M67 24 L67 12", 15)).Plus(Pen("M33 24 L33 12 M67 24 L67 12", 7))
            .Minus(Pen("M10 40 L90 40", 5)).Minus(Pen("M31 54 L31 54.1 M50 54 L50 54.1 M69 54 L69 54.1 M31 71 L31 71.1 M50 71 L50 71.1", 10)),
        ["quest"] = () => Shapes.Box(20, 14, 80, 86, 10).Minus(Pen("M50 34 L66 34 M50 52 L66 52 M50 70 L66 70", 6))
            .Minus(Shapes.Circle(35, 34, 5)).Minus(Shapes.Circle(35, 52, 5)).Minus(Shapes.Circle(35, 70, 5)),
        ["album"] = () => Shapes.Box(18, 14, 82, 86, 10).Minus(Pen("M32 8 L32 92", 5)).Minus(Shapes.Star(58, 51, 18, 9, 5, 2)),
        ["board"] = () => Shapes.Box(6, 16, 94, 66, 6).Minus(Shapes.Box(14, 24, 86, 58, 3)).Plus(Pen("M25 35 L75 35 M25 48 L56 48", 7)).Plus(Pen("M30 66 L30 90 M70 66 L70 90", 8)),
        ["bell"] = () => Svg("M26 68 C32 60 30 50 30 42 C30 28 38 20 50 20 C62 20 70 28 70 42 C70 50 68 60 74 68 Z").Grown(4)
            .Plus(Shapes.Circle(50, 80, 8)).Plus(Shapes.Circle(50, 16, 6)),
        ["globe"] = () => Pen("M50 16 A34 34 0 1 1 49.9 16 Z M17 50 L83 50 M50 16 C30 34 30 66 50 84 M50 16 C70 34 70 66 50 84", 7),
        ["video"] = () => Shapes.Box(12, 24, 88, 76, 12).Minus(Svg("M42 38 L62 50 L42 62 Z").Grown(3)),
        ["send"] = () => Svg("M14 46 L86 16 L68 84 L46 60 Z").Grown(3).Minus(Pen("M46 58 L70 32", 5)),
        ["smile"] = () => Shapes.Circle(50, 50, 37).Minus(Shapes.Circle(37, 42, 5.5f)).Minus(Shapes.Circle(63, 42, 5.5f)).Minus(Pen("M32 58 C38 72 62 72 68 58", 7)),
        ["fast"] = () => Svg("M20 26 L50 50 L20 74 Z M50 26 L82 50 L50 74 Z").Grown(4),
        ["dance"] = Dancer,
        ["shuffle"] = () => Pen("M14 30 L30 30 L66 70 L82 70 M14 70 L30 70 L40 59 M56 41 L66 30 L82 30 M72 18 L84 30 L72 42 M72 58 L84 70 L72 82", 8),
    };

    private static SKPath Pen(string line, float width) => Outline.Pen(line, width);

    private static SKPath Svg(string data) => Outline.Svg(data);

    private static SKPath Note() => Shapes.Note(46, 51, 39).Grown(2);

    /// <summary>
    /// Stays in the left half, up to about x 50, because the waves or the small cross of the sound
    /// signs start at 64 and beyond.
    /// </summary>
    private static SKPath Speaker() => Svg("M16 40 L30 40 L50 22 L50 78 L30 60 L16 60 Z").Grown(4);

    /// <summary>
    /// The wide cut has to come before the narrow bar. With widths of 20 and 9 it leaves a gap of
    /// 5.5 on both sides, which keeps the bar readable on a sign of the same colour.
    /// </summary>
    private static SKPath Crossed(SKPath sign) => sign.Minus(Pen("M18 18 L82 82", 20)).Plus(Pen("M18 18 L82 82", 9));

    /// <summary>
    /// Drawn around the centre of the head, so x and y say where the head lands. The shoulders lose
    /// a circle of 19 around the head's 16, which separates the two. The body reaches 52 units down
    /// before scaling: "user" at y 31 and scale 1.12 ends near 89, still inside the square.
    /// </summary>
    private static SKPath Person(float x, float y, float scale) =>
        Shapes.Circle(0, 0, 16).Plus(Svg("M-28 52 C-28 14 28 14 28 52 Z").Minus(Shapes.Circle(0, 0, 19)).Grown(2)).At(x, y, scale);

    private static SKPath Gear()
    {
        // Each tooth is a box standing 22 to 40 units above the origin, turned by a multiple of 45
        // degrees and then moved to the centre. The teeth start inside the disc's radius of 27, so
        // they join it without a gap, and they end 10 units from the border of the square.
        var gear = Shapes.Circle(50, 50, 27);
        for (var i = 0; i < 8; i++)
            gear = gear.Plus(Shapes.Box(-7, -40, 7, -22, 4).At(50, 50, 1, i * 45));
        // The hole is cut last, after the disc and the teeth have become one path.
        return gear.Minus(Shapes.Circle(50, 50, 12));
    }

    /// <summary>
    /// Head, trunk, arms and legs are separate strokes that become one figure, the trunk at 15
    /// being the thickest. Arms and legs start at the ends of the trunk, so moving it means moving
    /// them too.
    /// </summary>
    private static SKPath Dancer() => Shapes.Circle(56, 20, 10)
        .Plus(Pen("M54 38 L48 60", 15)).Plus(Pen("M54 38 L76 30 L84 14 M52 38 L32 44 L18 32", 8))
        .Plus(Pen("M50 60 L66 70 L60 88 M46 60 L34 74 L16 78", 10));
}
