/*
 * Turns the words of a command line into one PNG with many small pictures. Run first asks Icons
 * whether the words name a set of ready pictures, which are rendered without dressing anybody.
 * Otherwise it reads the outfits, has Dresser complete them, and gets from Looks a function that
 * photographs one outfit in each wanted view, mood or dance moment. Those functions run in
 * parallel, one outfit each, and share one Dresser. Save then lays all the shots out in a grid, in
 * the order of the outfits.
 */
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Contact sheets of avatars in any outfit, to judge a change by.</summary>
public static class AvatarSheet
{
    private const string Usage = """
        usage: AssetBuilder avatars --out FILE [VIEW] [PART[,PART…]…]
          views: all, heads, tops, bottoms, shoes: from four sides
                 moods: every expression
                 DANCE:BEAT[:TURN[:PITCH]]…: in these moments of dances, seen from the front or so many degrees round and from above
                 icons, profiles, motions: the small pictures that ship
          Each group of parts is one outfit; defaults fill the rest.
        """;

    /// <summary>The parts of the figure that are shown from four sides: the height of the part's middle, and of the whole part, in metres.</summary>
    private static readonly Dictionary<string, (float Middle, float Height)> views = new()
    {
        ["all"] = (0.69f, 1.5f),
        ["heads"] = (1.17f, 0.56f),
        ["tops"] = (0.86f, 0.52f),
        ["bottoms"] = (0.42f, 0.80f),
        ["shoes"] = (0.08f, 0.30f),
    };

    private static readonly float[] turns = [0, 35, 90, 180];
    /// <summary>
    /// One part for each sex is enough, as Dresser.Complete takes the sex from the first digit of
    /// the number and adds the other slots.
    /// </summary>
    private static readonly int[][] defaults = [[20100060], [10100059]];

    /// <summary>The command <c>avatars</c>.</summary>
    public static int Run(string[] args)
    {
        if (args is not ["--out", var file, .. var words])
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        var root = ContentBuild.FindRoot();
        // Icons answers only when its word stands alone; with any further word it gives null and
        // the words are read as outfits and views.
        if (Icons(words, root) is { } icons)
        {
            Save(file, [.. icons.AsParallel().AsOrdered().Select(static icon => SKBitmap.FromImage(icon.Render()))], 12);
            return 0;
        }

        var dresser = new Dresser(root);
        // A word that starts with a digit is an outfit: "20100060,20310040" becomes one array of
        // two parts. The other words are left for Looks.
        int[][] chosen = [.. words.Where(static word => char.IsDigit(word[0])).Select(static word => word.Split(',').Select(int.Parse).ToArray())];
        foreach (var outfit in (chosen.Length > 0 ? chosen : defaults).Select(dresser.Complete))
            Console.WriteLine($"{dresser.Dress(outfit).Sum(static shot => shot.Piece.TriangleCount),6} triangles: {string.Join(',', outfit)}");
        var shots = Looks(words, dresser, Path.Combine(root, "assets", "dances"));
        SKBitmap[][] rows = [.. (chosen.Length > 0 ? chosen : defaults).AsParallel().AsOrdered().Select(parts => shots(dresser.Complete(parts)))];
        // With more than three outfits of four shots each, two outfits share a line: five outfits
        // make 20 shots in 8 columns, so three lines. Otherwise each outfit has a line of its own.
        Save(file, [.. rows.SelectMany(static row => row)], rows.Length > 3 && rows[0].Length == turns.Length ? 2 * turns.Length : rows[0].Length);
        return 0;
    }

    private static PictureSource[]? Icons(string[] words, string root) => words switch
    {
        ["icons"] => [.. Wardrobe.All.Select(PartIcons.Of)],
        ["profiles"] => [.. Profiles.Pictures()],
        ["motions"] => [.. MotionIcons.Pictures(Path.Combine(root, "assets"))],
        _ => null,
    };

    /// <summary>How each outfit is photographed.</summary>
    private static Func<int[], SKBitmap[]> Looks(string[] words, Dresser dresser, string dances)
    {
        // The kinds of look are tried in order: moods win over dance moments, and those over the
        // plain views.
        if (words.Contains("moods"))
            return outfit => [.. Enum.GetValues<Expression>().Select(mood => Studio.Photograph(dresser.Dress(outfit, mood: mood), new(new(0, 1.17f, 0), 0.44f, 8), 400, 400))];

        (Pose Pose, float Turn, float Pitch)[] moments =
        [
            .. words.Where(static word => word.Contains(':')).Select(static word => word.Split(':'))
                .Select(at => (Posing.Moment(dances, at[0], float.Parse(at[1])), at.Length > 2 ? float.Parse(at[2]) : 6, at.Length > 3 ? float.Parse(at[3]) : 3)),
        ];
        // The pose is used twice: Dress takes the face and the hands from it, and Posing.Bones
        // bends the figure.
        if (moments.Length > 0)
            return outfit => [.. moments.Select(at => Studio.Photograph(dresser.Dress(outfit, at.Pose), new(new(0, 0.71f, 0), 1.62f, at.Turn, at.Pitch), 400, 480, Posing.Bones(at.Pose)))];

        // The first word that names a view counts; without one the whole figure is shown.
        var (middle, height) = views[words.FirstOrDefault(views.ContainsKey) ?? "all"];
        return outfit =>
        {
            // Dressed once for all four turns, since only the camera moves.
            var dressed = dresser.Dress(outfit);
            return [.. turns.Select(turn => Studio.Photograph(dressed, new(new(0, middle, 0), height, turn), 480, height > 1 ? 640 : 480))];
        };
    }

    private static void Save(string file, SKBitmap[] shots, int columns)
    {
        // The first shot sets the size of every cell, so there must be at least one shot and all
        // should be equally large.
        int width = shots[0].Width, height = shots[0].Height;
        // The number of lines is rounded up: 13 shots in 12 columns need (13 + 11) / 12 = 2.
        using var sheet = new SKBitmap(width * columns, height * ((shots.Length + columns - 1) / columns));
        using var canvas = new SKCanvas(sheet);
        using var ground = new SKPaint();
        ground.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, sheet.Height), [new(0xFF2A1F66), new(0xFF5B3090)], SKShaderTileMode.Clamp);
        canvas.DrawPaint(ground);
        for (var i = 0; i < shots.Length; i++) canvas.DrawBitmap(shots[i], i % columns * width, i / columns * height, new SKSamplingOptions());
        using var data = sheet.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, data.ToArray());
    }
}
