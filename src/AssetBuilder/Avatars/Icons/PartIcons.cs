using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Each part alone, as it hangs in the shop.</summary>
internal static class PartIcons
{
    private const int Size = 200;

    /// <summary>
    /// The greatest height that a picture of hair shows, in metres. Longer hair is cut off, so that it stays as large as others, unless it
    /// is shown from another side.
    /// </summary>
    private const float LongestHair = 0.60f;

    /// <summary>The greatest height that a picture of a set shows, in metres. Longer sets are cut off, so that they stay as large as others.</summary>
    private const float LongestSet = 1.16f;

    private static readonly Vector3 plain = Colours.Of(0xD9D0F2);

    private static readonly Dictionary<string, Camera> cameras = new()
    {
        ["f"] = new(new(0.006f, 1.155f, 0), 0.32f, 14),
        ["r"] = new(default, 1, 16, 20),
        ["u"] = new(default, 1, 10, 6),
        ["s"] = new(default, 1, 40, 20),
        ["g"] = new(default, 1, 0),
        ["n"] = new(default, 1, -12, 8),
        ["w"] = new(default, 1, 0),
        ["c"] = new(default, 1, 34, 8),
    };

    public static readonly string[] MadeFrom = ["src/AssetBuilder/Avatars", "src/AssetBuilder/Bodies", "src/AssetBuilder/Dances",
        "src/AssetBuilder/Pictures/Style", "src/AssetBuilder/Pictures/Ui/Kit", "src/Engine/Bodies/Drawing/FigureLight.cs"];

    public static IEnumerable<BodySource> All() => Wardrobe.All.GroupBy(static part => part.Bundle).Select(static parts =>
        new BodySource("img_parts_" + parts.Key, MadeFrom, bundle => bundle.AddPictures([.. parts.Select(Of)])));

    public static PictureSource Of(Wearable part) => Picture($"img_parts_{part.Bundle}", part.Id.ToString(), () => Photograph(part), part.Slot == "f" ? 30 : 0);

    public static PictureSource Picture(string bundle, string name, Func<SKBitmap> photograph, float corner = 0) => new(bundle, name, Size, Size, canvas =>
    {
        if (corner > 0) canvas.ClipRoundRect(new(new SKRect(0, 0, Size, Size), corner), antialias: true);
        using var picture = photograph();
        canvas.DrawBitmap(picture, new SKRect(0, 0, Size, Size), new SKSamplingOptions(SKCubicResampler.Mitchell));
    });

    private static SKBitmap Photograph(Wearable part)
    {
        var camera = cameras.GetValueOrDefault(part.Slot) ?? new(default, 1, 18, 5);
        if (part.Slot == "w" && part.Pieces.Any(static piece => piece.Name == Strap.Name)) camera = camera with { Turn = 200 };
        if (part.Turn is { } turn) camera = camera with { Turn = turn };
        var isPaw = part.Pieces.Any(static piece => piece.Name == "paw");
        var bones = part.Slot switch { "n" => Mannequin.Held, "g" => isPaw ? Mannequin.Paws : Mannequin.Gloves, _ => Mannequin.Bones };
        Shot[] shots = part.Slot switch
        {
            "c" => [new(Sock(part.Sock!()).Finish(), plain)],
            "f" => [.. part.Pieces.Select(static piece => new Shot(piece, piece.Look == SurfaceLook.Skin ? BodyWriting.Tones[0] : null)), .. Hair(part).Select(static piece => new Shot(piece))],
            "g" => [.. part.Pieces.Where(piece => isPaw || piece.Value == (int)HandShape.Open).Select(static piece => new Shot(piece))],
            "i" => [.. part.Pieces.Where(static (_, i) => i % 2 == 0).Select(static piece => new Shot(piece))], // of crossed sheets, those that face the viewer
            "a" => [.. part.Pieces.Take(3).Select(static (piece, i) => new Shot(piece.Copy().Moved(Gathered(piece, i))))],
            "p" => [.. Seen(part).Select(static piece => new Shot(piece.Name == "shorts" ? Tucked(piece) : piece))],
            _ => [.. Seen(part).Select(static piece => new Shot(piece))],
        };
        // The clear edges of drawn wings and sparks may lie outside.
        var margin = part.Slot == "a" ? -0.08f : part.Pieces.Any(static piece => piece.Name == "wing_l") ? -0.02f : 0.05f;
        if (part.Slot != "f") camera = Studio.Frame(shots, camera, bones, margin);
        var longest = part.Slot switch { "h" when part.Turn == null => LongestHair, "t" => LongestSet, _ => float.MaxValue };
        if (camera.Height > longest) camera = camera with { Target = camera.Target + new Vector3(0, (camera.Height - longest) / 2, 0), Height = longest };
        if (HasHair(part)) shots = [new(HeadShape.Make(Physique.Girl).Finish(), plain), .. shots];
        if (part.Slot == "t" && part.Pieces.Any(static piece => piece.Name == "skirt")) shots = [new(BareBody.Legs(Physique.Girl).Finish(), plain), .. shots];
        return Studio.Photograph(shots, camera, Size, Size, bones);
    }

    private static IEnumerable<Piece> Seen(Wearable part) =>
        part.Pieces.Where(static piece => piece.Switch == BodySwitch.None || piece.Value == (int)HandShape.Relaxed).Where(static piece => piece.Name != FringeShadow.Name);

    /// <summary>The hair with which faces are for sale: that which everybody has at first. Without hair they would be masks.</summary>
    private static IEnumerable<Piece> Hair(Wearable face) => Seen(Wardrobe.All.First(part => part.Slot == "h" && part.Id / 10_000_000 == face.Id / 10_000_000));

    private static bool HasHair(Wearable part) => part.Slot is "h" or "t" && part.Pieces.Any(static piece => piece.Look == SurfaceLook.Hair);

    /// <summary>Moves the parts of a piece that float far apart together for its picture.</summary>
    private static Vector3 Gathered(Piece piece, int i)
    {
        var middle = piece.Vertices.Aggregate(Vector3.Zero, static (sum, vertex) => sum + vertex.Place) / piece.Vertices.Count;
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
        return new Vector3(sin * 0.045f, cos * 0.045f, 0) - middle;
    }

    /// <summary>Pulls down the shorts that close a skirt above its waist, since that part belongs under a top.</summary>
    private static Piece Tucked(Piece shorts)
    {
        var tucked = shorts.Copy();
        foreach (ref var vertex in tucked.Span) vertex.Place = vertex.Place with { Y = MathF.Min(vertex.Place.Y, Trousers.Waist) };
        return tucked;
    }

    private static Piece Sock(Texture drawing)
    {
        var row = 0;
        while (drawing[row * drawing.Width].W < 1) row++;
        return BareBody.Socks(drawing, BareBody.SockTop * (1 - (float)row / drawing.Height));
    }
}
