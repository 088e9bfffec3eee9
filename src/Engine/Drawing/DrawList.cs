using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Collects what one camera sees as quads, in runs that share a page and a look. Areas are in the space of
/// <see cref="Place"/>, with up positive; parts of pictures are shares from the lower left.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>From the space of the areas to the world; at first that of the object being drawn.</summary>
    public Matrix4x4 Place { get; set; }

    /// <summary>Multiplies every colour; at first the tint of the component, its material and its groups.</summary>
    public Vector4 Tint { get; set; }

    /// <summary>How many pixels of the screen a unit of <see cref="Place"/> covers, to choose a fitting size of glyphs.</summary>
    public float PixelsPerUnit { get; }

    /// <summary>A whole picture, stretched over an area. A missing one draws nothing.</summary>
    public void Draw(Picture? picture, Rect area) => Draw(picture, area, Rect.Unit);

    /// <summary>A part of a picture, stretched over an area.</summary>
    public void Draw(Picture? picture, Rect area, Rect part) => throw new NotImplementedException();

    /// <summary>An area in one colour.</summary>
    public void Fill(Rect area, Vector4 colour) => throw new NotImplementedException();

    /// <summary>A panel: the picture's border keeps its size, its middle stretches.</summary>
    /// <param name="unitsPerPixel">The size of one single-size pixel of the border.</param>
    public void DrawPanel(Picture? picture, Rect area, float unitsPerPixel = 1, bool hasCentre = true) => throw new NotImplementedException();

    /// <summary>The first share of a picture, as gauges and timers show it.</summary>
    public void DrawShare(Picture? picture, Rect area, FillFrom from, float share) => throw new NotImplementedException();

    /// <summary>Text with its own colours, its upper left corner at <paramref name="at"/>.</summary>
    public void Draw(TextLayout text, Vector2 at) => throw new NotImplementedException();
}
