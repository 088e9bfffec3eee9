using System.Numerics;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Contact sheets of the avatars, to judge a change by.</summary>
public static class AvatarSheet
{
    public static int Run(string[] args)
    {
        var file = args is ["--out", var path, ..] ? path : "avatars.png";
        var skin = Colours.Of(0xFFE0CF);
        Shot Face(Physique physique, FaceStyle style, Expression mood, Piece head)
        {
            head.Texture ??= Draw(style);
            return new Shot(head, skin, mood);
        }
        var shots = new List<SKBitmap>();
        foreach (var physique in (Physique[])[Physique.Girl, Physique.Boy])
        {
            var isGirl = physique.IsGirl;
            var head = HeadShape.Make("face", physique).Finish();
            var hair = GirlsHair.Ponytail().Finish(HairColours.Of(0xF0457F, 0xFF6D9C, 0xFFA08C)).Finish();
            var pieces = new List<Shot> { Face(physique, isGirl ? Faces.Violet : Faces.Azure, Expression.Smile, head), new(hair) };
            var hand = Hand.Make("hand", physique, HandShape.Relaxed);
            pieces.AddRange(((Piece[])[BareBody.Arms(physique), BareBody.Legs(physique), hand, hand.Mirrored("hand_r")]).Select(p => new Shot(p.Finish(), skin)));
            var top = isGirl ? Hoodie.Sew(physique, Dyes.Of(0xFFF6EE, 0xF5467E, 0xFFC845, 0xFFFFFF)) : TrackJacket.Sew(physique, Dyes.Of(0x343A74, 0x23264F, 0x3FE3F4, 0xFFFFFF, 0.7f));
            var bottom = isGirl ? PleatedSkirt.Sew(physique, Dyes.Of(0x4A4FC0, 0x2A2A78, 0x45DDF0, 0x33348A)) : Joggers.Sew(physique, Dyes.Of(0x5F76D2, 0x3B479C, 0x3FE3F4, 0x7F92E6));
            var shoes = HighTops.Make(isGirl ? Dyes.Of(0xF5467E, 0xFFFFFF, 0x45DDF0, 0xFFD65A) : Dyes.Of(0x2F8DF2, 0xFFFFFF, 0x3FE3F4, 0xFFFFFF));
            pieces.AddRange(top.Pieces.Concat(bottom.Pieces).Concat(shoes.Pieces).Select(p => new Shot(p.Finish())));
            foreach (var turn in (float[])[0, 35, 90, 180]) shots.Add(Studio.Photograph(pieces, new Camera(new(0, 0.68f, 0), 1.5f, turn), 560, 800));
        }
        Save(file, shots, 4);
        return 0;
    }

    private static Texture Draw(FaceStyle style)
    {
        const int cell = 512;
        using var sheet = new SKBitmap(cell * 4, cell * 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        FaceDrawing.DrawSheet(canvas, style, cell);
        return Texture.From(sheet);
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
