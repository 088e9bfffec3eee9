using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// A text broken into lines. It is laid out anew only when something changed, needs no screen, and measures the same at
/// every scale. Understands &lt;color=#RRGGBB&gt; and &lt;size=N&gt; with their ends where <see cref="HasMarkup"/> is set.
/// All lengths are in units, those of <see cref="Size"/>.
/// </summary>
public sealed partial class TextLayout
{
    public string Text { get; set; } = "";

    /// <summary>The height of the letters' square.</summary>
    public float Size { get; set; } = 24;

    /// <summary>Lines are broken to fit in; 0 for no limit.</summary>
    public float Width { get; set; }

    public TextAlign Align { get; set; }

    /// <summary>The distance of two lines, as a multiple of the font's own.</summary>
    public float LineSpacing { get; set; } = 1;

    public bool HasMarkup { get; set; } = true;

    public Vector4 Colour { get; set; } = Vector4.One;

    /// <summary>How far the outline reaches out from the letters; 0 for none.</summary>
    public float Outline { get; set; }

    public Vector4 OutlineColour { get; set; } = new(0, 0, 0, 1);

    public Vector4 ShadowColour { get; set; }

    /// <summary>Right and up; the shadow is soft and shows where its colour is not clear.</summary>
    public Vector2 ShadowOffset { get; set; }

    /// <summary>The room that the text takes with its present <see cref="Width"/>.</summary>
    public Vector2 PreferredSize => throw new NotImplementedException();

    public int LineCount => throw new NotImplementedException();

    /// <summary>The lower left corner of the caret before a character of <see cref="Text"/>, from the upper left of the text.</summary>
    public Vector2 CaretAt(int index) => throw new NotImplementedException();

    /// <summary>The height of a caret.</summary>
    public float LineHeight => throw new NotImplementedException();

    /// <summary>The caret position nearest to a point that is given from the upper left of the text.</summary>
    public int IndexAt(Vector2 point) => throw new NotImplementedException();
}
