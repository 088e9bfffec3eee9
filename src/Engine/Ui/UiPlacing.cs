using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Places parts of the interface in a chain: <c>panel.AddImage("star").At(Anchor.TopLeft, 20, -20).Size(64, 64)</c>.
/// Lengths are units of the canvas, x to the right and y upwards.
/// </summary>
public static class UiPlacing
{
    /// <summary>Ties the part's own corner, edge or centre to that of its parent, moved by x and y.</summary>
    public static T At<T>(this T part, Anchor anchor, float x = 0, float y = 0) where T : IUi
    {
        part.Box.Tie(anchor.Share(), new Vector2(x, y));
        return part;
    }

    /// <summary>Puts the part's centre beside the parent's centre.</summary>
    public static T At<T>(this T part, float x, float y) where T : IUi => part.At(Anchor.Center, x, y);

    public static T Size<T>(this T part, float width, float height) where T : IUi
    {
        part.Box.Size = new Vector2(width, height);
        return part;
    }

    public static T Width<T>(this T part, float width) where T : IUi
    {
        part.Box.Width = width;
        return part;
    }

    public static T Height<T>(this T part, float height) where T : IUi
    {
        part.Box.Height = height;
        return part;
    }

    /// <summary>Fills the parent, less the margins, and goes on doing so.</summary>
    public static T Fill<T>(this T part, Margins margins = default) where T : IUi
    {
        part.Box.Span(Vector2.Zero, Vector2.One, margins);
        return part;
    }

    /// <summary>Fills a part of the parent, given in shares of its size from the lower left.</summary>
    public static T Fill<T>(this T part, Rect share, Margins margins = default) where T : IUi
    {
        part.Box.Span(share.Min, share.Max, margins);
        return part;
    }

    /// <summary>Lies along an edge of the parent as a strip of a fixed thickness.</summary>
    public static T Along<T>(this T part, Edge edge, float thickness, Margins margins = default) where T : IUi
    {
        var (min, max) = edge switch
        {
            Edge.Left => (new Vector2(0, 0), new Vector2(0, 1)),
            Edge.Right => (new Vector2(1, 0), new Vector2(1, 1)),
            Edge.Bottom => (new Vector2(0, 0), new Vector2(1, 0)),
            _ => (new Vector2(0, 1), new Vector2(1, 1)),
        };
        // Between anchors that coincide, only the thickness and one margin count.
        var strip = edge switch
        {
            Edge.Left => margins with { Right = -margins.Left - thickness },
            Edge.Right => margins with { Left = -margins.Right - thickness },
            Edge.Bottom => margins with { Top = -margins.Bottom - thickness },
            _ => margins with { Bottom = -margins.Top - thickness },
        };
        part.Box.Span(min, max, strip);
        return part;
    }

    /// <summary>The point that stays where it is when the size changes, as a share of the size.</summary>
    public static T Hold<T>(this T part, float x, float y) where T : IUi
    {
        part.Box.Hold = new Vector2(x, y);
        return part;
    }

    /// <summary>The point about which the part turns and grows, as a share of its size; the part stays where it is.</summary>
    public static T Pivot<T>(this T part, float x, float y) where T : IUi
    {
        part.Box.Pivot = new Vector2(x, y);
        return part;
    }

    public static T Turn<T>(this T part, float degrees) where T : IUi
    {
        part.Box.Object.Angle = degrees;
        return part;
    }

    public static T Scale<T>(this T part, float scale) where T : IUi
    {
        part.Box.Object.LocalScale = new Vector3(scale);
        return part;
    }

    public static T Named<T>(this T part, string name) where T : IUi
    {
        part.Box.Object.Name = name;
        return part;
    }

    public static T Shown<T>(this T part, bool isShown) where T : IUi
    {
        part.Box.Object.IsShown = isShown;
        return part;
    }

    public static T Hidden<T>(this T part) where T : IUi => part.Shown(false);

    /// <summary>Lets the pointer through to what lies below, as a decoration should.</summary>
    public static T Untouchable<T>(this T part) where T : Graphic
    {
        part.IsTouchable = false;
        return part;
    }

    /// <summary>The colour that multiplies the part's own, and its opacity.</summary>
    public static T Tint<T>(this T part, Vector4 colour) where T : IUi, ITinted
    {
        part.Tint = colour;
        return part;
    }

    public static T Opacity<T>(this T part, float opacity) where T : IUi, ITinted =>
        part.Tint(part.Tint with { W = opacity });
}
