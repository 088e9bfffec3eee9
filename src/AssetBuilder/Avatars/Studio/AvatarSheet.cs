using System.Numerics;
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

    private static readonly int[] girl = [20100060, 20200275, 20310040, 20410040, 20500011], boy = [10100059, 10200060, 10300040, 10400040, 10510113];

    /// <summary>The command <c>avatars --out FILE [VIEW] [PARTS…]</c>: each number is worn in place of the default of its kind.</summary>
    public static int Run(string[] args)
    {
        if (args is not ["--out", var file, .. var rest])
        {
            Console.Error.WriteLine($"usage: AssetBuilder avatars --out FILE [{string.Join('|', views.Keys)}] [PART[,PART…]…]");
            return 2;
        }
        var (middle, height, turns) = views[rest.FirstOrDefault(views.ContainsKey) ?? "all"];
        int[][] outfits = [.. rest.Where(word => char.IsDigit(word[0])).Select(word => Dress([.. word.Split(',').Select(int.Parse)]))];
        if (outfits.Length == 0) outfits = [girl, boy];

        var shots = outfits.AsParallel().AsOrdered().Select(Pieces).AsSequential()
            .SelectMany(pieces => turns.Select(turn => Studio.Photograph(pieces, new(new(0, middle, 0), height, turn), 480, height > 1 ? 640 : 480)))
            .ToList();
        Save(file, shots, outfits.Length > 3 ? 8 : 4);
        return 0;
    }

    private static int[] Dress(int[] chosen) =>
        [.. (chosen[0] / 10_000_000 == 2 ? girl : boy).Where(part => chosen.All(other => other / 100_000 % 10 != part / 100_000 % 10 || other / 1_000_000 % 10 != 0)), .. chosen];

    private static Shot[] Pieces(int[] outfit)
    {
        var isGirl = outfit[^1] / 10_000_000 == 2;
        var physique = isGirl ? Physique.Girl : Physique.Boy;
        var hand = Hand.Make("hand", physique, HandShape.Relaxed);
        Piece[] skin = [BareBody.Arms(physique), BareBody.Legs(physique), hand, hand.Mirrored("hand_r")];
        return
        [
            .. skin.Select(piece => new Shot(piece.Finish(), BodyWriting.Tones[0])),
            .. Wardrobe.All.Where(part => outfit.Contains(part.Id)).SelectMany(part => part.Make())
                .Select(piece => new Shot(piece.Finish(), piece.Look == SurfaceLook.Skin ? BodyWriting.Tones[0] : null)),
        ];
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
