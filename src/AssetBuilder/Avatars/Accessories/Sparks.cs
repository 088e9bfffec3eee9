/*
 * Makes glowing cards that carry a small drawn figure, either scattered round the whole body or
 * trailing from a hand. Both builders first draw one texture for each colour through Draw, then
 * place their cards by fixed formulas and take the textures in turn, so the result is the same on
 * each run. At least one colour is needed, because the index is taken modulo their number.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Small lights that follow a hand or float round the body.</summary>
internal static class Sparks
{
    private const int Size = 128;

    /// <summary>
    /// Draw disposes of the path it gets, so a figure must return a new one for each call.
    /// </summary>
    public delegate SKPath Figure(float x, float y, float size);

    /// <summary>Drawings that stand in the air round the avatar, at every height.</summary>
    public static List<Piece> Around(Figure figure, params SKColor[] colours)
    {
        Texture[] drawings = [.. colours.Select(colour => Draw(figure, colour))];
        var pieces = new List<Piece>();
        for (var i = 0; i < 11; i++)
        {
            // 2.39996 radians are about 137.5 degrees, so sparks that follow each other in height
            // stand on different sides.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            float far = 0.36f + 0.12f * MathF.Sin(i * 1.7f), half = 0.034f + 0.016f * MathF.Sin(i * 3.1f), lean = 0.35f * MathF.Sin(i * 2.2f);
            // Heights run from 0.16 to 1.31 as i goes from 0 to 10.
            var middle = new Vector3(sin * far, 0.16f + i * 0.115f, cos * far * 0.8f - 0.05f);
            // The two edge vectors stay at right angles for any lean, so the card tilts without
            // skewing.
            pieces.Add(Card.Make("spark", SurfaceLook.Glow, middle, new Vector3(1, lean, 0) * half, new Vector3(-lean, 1, 0) * half, default, drawings[i % drawings.Length]));
        }
        return pieces;
    }

    /// <summary>A trail from a hand's fingertips. The same for both hands.</summary>
    public static List<Piece> Trail(Figure figure, params SKColor[] colours)
    {
        Texture[] drawings = [.. colours.Select(colour => Draw(figure, colour))];
        var pieces = new List<Piece>();
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            // Sparks shrink along the trail, from 0.030 at the first to 0.0124 at the ninth.
            var half = 0.030f - 0.0022f * i;
            var middle = new Vector3(sin * 0.045f, -0.030f - 0.020f * i + cos * 0.02f, cos * 0.050f + 0.01f);
            // Two crossed cards at each place keep the spark visible from the front and from the
            // side.
            foreach (var across in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitZ])
                pieces.Add(Card.Make("spark", SurfaceLook.Glow, middle, across * half, Vector3.UnitY * half, default, drawings[i % drawings.Length]));
        }
        return pieces;
    }

    public static SKPath Snowflake(float x, float y, float size)
    {
        // The arms are open lines without an area, so they are turned into the outline of a pen
        // stroke that Draw can fill.
        using var arms = Shapes.Svg("M0,-1 V1 M-0.87,-0.5 L0.87,0.5 M-0.87,0.5 L0.87,-0.5 M-0.28,-0.86 L0,-0.6 L0.28,-0.86 M-0.28,0.86 L0,0.6 L0.28,0.86 M-0.89,-0.19 L-0.52,-0.3 L-0.61,-0.67 M0.89,0.19 L0.52,0.3 L0.61,0.67 M-0.89,0.19 L-0.52,0.3 L-0.61,0.67 M0.89,-0.19 L0.52,-0.3 L0.61,-0.67", x, y, size);
        return Outline.Pen(arms, size * 0.2f);
    }

    public static SKPath Petal(float x, float y, float size) => Shapes.Svg("M0,1 C-0.85,0.45 -0.9,-0.5 -0.3,-1 L0,-0.72 L0.3,-1 C0.9,-0.5 0.85,0.45 0,1 Z", x, y, size);

    private static Texture Draw(Figure figure, SKColor colour) => Card.Draw(Size, Size, canvas =>
    {
        // Painted from back to front: a soft spot, the halo of the figure, then the pale figure
        // itself.
        canvas.Spot(Size / 2f, Size / 2f, Size * 0.48f, colour.WithAlpha(110), SKBlendMode.SrcOver);
        using var shape = figure(Size / 2f, Size / 2f, Size * 0.27f);
        canvas.Halo(shape, colour.WithAlpha(200), 6);
        canvas.Fill(shape, colour.Mix(SKColors.White, 0.55f));
    });
}
