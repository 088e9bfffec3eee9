using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Contact sheets of avatars in any outfit, to judge a change by.</summary>
public static class AvatarSheet
{
    /// <summary>What can be looked at: the middle's height, how much is seen, and from where.</summary>
    private static readonly Dictionary<string, (float Middle, float Height, float[] Turns)> views = new()
    {
        ["all"] = (0.69f, 1.5f, [0, 35, 90, 180]),
        ["heads"] = (1.17f, 0.56f, [0, 32, 90, 180]),
        ["tops"] = (0.86f, 0.52f, [0, 35, 90, 180]),
        ["bottoms"] = (0.42f, 0.80f, [0, 35, 90, 180]),
        ["shoes"] = (0.08f, 0.30f, [0, 40, 90, 180]),
    };

    /// <summary>The command <c>avatars --out FILE [VIEW] [PARTS…]</c>, or icons, profiles or motions for the small pictures; each number is worn in place of the default of its kind.</summary>
    public static int Run(string[] args)
    {
        if (args is not ["--out", var file, .. var rest])
        {
            Console.Error.WriteLine($"usage: AssetBuilder avatars --out FILE icons|profiles|motions|moods|[{string.Join('|', views.Keys)}] [@DANCE:BEAT…] [PART[,PART…]…]");
            return 2;
        }
        if (rest is ["icons" or "profiles" or "motions"])
        {
            PictureSource[] pictures = rest[0] switch
            {
                "icons" => [.. Wardrobe.All.Select(PartIcons.Of)],
                "profiles" => [.. Profiles.All()],
                _ => [.. MotionIcons.Pictures(Path.Combine(ContentBuild.FindRoot(), "assets"))],
            };
            Save(file, [.. pictures.AsParallel().AsOrdered().Select(static picture => SKBitmap.FromImage(picture.Render()))], 12);
            return 0;
        }
        var (middle, height, turns) = views[rest.FirstOrDefault(views.ContainsKey) ?? "all"];
        var root = ContentBuild.FindRoot();
        var dresser = new Dresser(root);
        int[][] outfits = [.. rest.Where(word => char.IsDigit(word[0])).Select(word => dresser.Complete([.. word.Split(',').Select(int.Parse)]))];
        if (outfits.Length == 0) outfits = [dresser.Complete([20100060]), dresser.Complete([10100059])];

        Pose[] poses = [.. rest.Where(word => word.StartsWith('@')).Select(word => word[1..].Split(':')).Select(at => Posing.Moment(Path.Combine(root, "assets", "dances"), at[0], float.Parse(at[1])))];
        if (poses.Length > 0)
        {
            var dancing = outfits.AsParallel().AsOrdered().SelectMany(outfit => poses.Select(pose => Studio.Photograph(
                dresser.Dress(outfit, mood: pose.Face, hands: pose.Left.Shape), new(new(0, middle + 0.02f, 0), height * 1.08f, 6), 400, 480, Posing.Bones(pose))));
            Save(file, [.. dancing], poses.Length);
            return 0;
        }

        if (rest.Contains("moods"))
        {
            var moods = Enum.GetValues<Expression>();
            var faces = outfits.AsParallel().AsOrdered().SelectMany(outfit => moods.Select(mood => Studio.Photograph(dresser.Dress(outfit, mood: mood), new(new(0, 1.17f, 0), 0.44f, 8), 400, 400)));
            Save(file, [.. faces], moods.Length);
            return 0;
        }

        var shots = outfits.AsParallel().AsOrdered().Select(outfit => dresser.Dress(outfit)).AsSequential()
            .SelectMany(pieces => turns.Select(turn => Studio.Photograph(pieces, new(new(0, middle, 0), height, turn), 480, height > 1 ? 640 : 480)))
            .ToList();
        Save(file, shots, outfits.Length > 3 ? 8 : 4);
        return 0;
    }

    private static void Save(string file, List<SKBitmap> shots, int columns)
    {
        int width = shots[0].Width, height = shots[0].Height;
        using var sheet = new SKBitmap(width * columns, height * ((shots.Count + columns - 1) / columns));
        using var canvas = new SKCanvas(sheet);
        using var ground = new SKPaint();
        ground.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, sheet.Height), [new(0xFF2A1F66), new(0xFF5B3090)], SKShaderTileMode.Clamp);
        canvas.DrawPaint(ground);
        for (var i = 0; i < shots.Count; i++) canvas.DrawBitmap(shots[i], i % columns * width, i / columns * height, new SKSamplingOptions());
        using var data = sheet.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, data.ToArray());
    }
}
