using System.Numerics;
using System.Runtime.InteropServices;

namespace GameLib.Engine;

// From placed letters to quads.
public sealed partial class TextLayout
{
    /// <summary>The largest size in which letters are drawn, in pixels.</summary>
    private const float MaxPixels = 512;

    /// <summary>The largest size in which letters are drawn while a text grows, in pixels. It is smaller, since each size on the way takes room.</summary>
    private const float MaxGrowing = 256;

    private float lastScale;

    /// <summary>The last scale at which all letters of the text were there; 0 for none.</summary>
    private float wholeScale;

    private int wholeTurn;

    internal void Draw(DrawList list, Vector2 at)
    {
        Arrange();
        var scale = list.PixelsPerUnit;
        if (!(scale > 0)) return;
        var drawnScale = ChooseScale(scale);
        var isExact = drawnScale == scale;
        lastScale = scale;
        if (isExact) at = list.SnapToPixel(at);
        if (wholeTurn != Fonts.Atlas.Turn && wholeScale > 0 && !IsWhole(wholeScale)) wholeScale = 0;
        wholeTurn = Fonts.Atlas.Turn;
        if (wholeScale == drawnScale || IsWhole(drawnScale)) wholeScale = drawnScale;
        else if (wholeScale == 0) return;
        else drawnScale = wholeScale;
        if (Outline > 0) DrawAll(list, at, Outline, OutlineColour, drawnScale);
        DrawAll(list, at, 0, null, drawnScale);
    }

    /// <summary>
    /// Letters are drawn at their true size in pixels. While a text grows or shrinks it makes do with a few sizes, else
    /// each frame would draw all its letters anew.
    /// </summary>
    private float ChooseScale(float scale)
    {
        if (lastScale == 0 || MathF.Abs(scale / lastScale - 1) < 0.001f) return MathF.Min(scale, MaxPixels / Size);
        return MathF.Min(MaxGrowing, MathF.Pow(1.5f, MathF.Ceiling(MathF.Log(MathF.Max(8, Size * scale), 1.5f)))) / Size;
    }

    /// <summary>
    /// Draws letters that are new, and returns whether all are there. While some have to wait, the text stays as it was in another size, or
    /// hidden: half of it would look like a fault.
    /// </summary>
    private bool IsWhole(float scale)
    {
        var atlas = Fonts.Atlas;
        var refused = atlas.Refused;
        foreach (var letter in CollectionsMarshal.AsSpan(letters))
        {
            if (LineBreaks.IsSpace(letter.Character)) continue;
            if (Outline > 0) atlas.Get(letter.Face, letter.Glyph, letter.Size * scale, Outline * scale);
            atlas.Get(letter.Face, letter.Glyph, letter.Size * scale, 0);
        }
        return atlas.Refused == refused;
    }

    private void DrawAll(DrawList list, Vector2 at, float reach, Vector4? colour, float scale)
    {
        var atlas = Fonts.Atlas;
        var tint = list.Tint;
        foreach (var line in lines)
        {
            var start = StartOf(line);
            for (var i = line.First; i < Math.Min(line.End, Revealed); i++)
            {
                var letter = letters[i];
                if (LineBreaks.IsSpace(letter.Character)) continue;
                if (atlas.Get(letter.Face, letter.Glyph, letter.Size * scale, reach * scale) is not { } glyph) continue;
                var pen = new Vector2(MathF.Round((start + letter.X) * scale), -MathF.Round(line.Baseline * scale));
                var own = colour ?? letter.Colour ?? Colour;
                list.Tint = tint * (glyph.IsPicture ? new Vector4(1, 1, 1, own.W) : own);
                list.Quad(glyph.Page, new Rect(at + (pen + glyph.Offset) / scale, glyph.Size / scale), glyph.LowerUv, glyph.UpperUv);
            }
        }
        list.Tint = tint;
    }
}
