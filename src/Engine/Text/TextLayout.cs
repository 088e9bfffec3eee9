using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// A text broken into lines. It is laid out anew only when something changed, needs no screen, and measures the same at
/// every scale. Understands &lt;color=#RRGGBB&gt; and &lt;size=N&gt; with their ends where <see cref="HasMarkup"/> is set.
/// All lengths are in units, those of <see cref="Size"/>.
/// </summary>
public sealed partial class TextLayout
{
    private bool isArranged;

    public string Text { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>The height of the letters' square.</summary>
    public float Size { get; set => Change(ref field, value); } = 24;

    /// <summary>Lines are broken to fit in; 0 for no limit.</summary>
    public float Width { get; set => Change(ref field, value); }

    /// <summary>Within <see cref="Width"/>, or within the longest line where that is 0.</summary>
    public TextAlign Align { get; set; }

    /// <summary>The width beyond which a single line ends in an ellipsis; 0 for no limit.</summary>
    public float Limit { get; set => Change(ref field, value); }

    /// <summary>A text that is broken into more lines ends in an ellipsis; 0 for no limit.</summary>
    public int MostLines { get; set => Change(ref field, value); }

    /// <summary>The distance of two lines, as a multiple of the font's own.</summary>
    public float LineSpacing { get; set => Change(ref field, value); } = 1;

    public bool HasMarkup { get; set => Change(ref field, value); } = true;

    public Vector4 Colour { get; set; } = Vector4.One;

    /// <summary>How far the outline reaches out from the letters; 0 for none.</summary>
    public float Outline { get; set; }

    public Vector4 OutlineColour { get; set; } = new(0, 0, 0, 1);

    /// <summary>The room that the text takes with its present <see cref="Width"/>.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Arrange();
            return size;
        }
    }

    /// <summary>Whether a word is longer than a line, so that it goes on in the next.</summary>
    public bool HasBrokenWord
    {
        get
        {
            Arrange();
            return isWordBroken;
        }
    }

    public int LineCount
    {
        get
        {
            Arrange();
            return lines.Count;
        }
    }

    /// <summary>The height of a line of plain text, and of a caret.</summary>
    public float LineHeight => Fonts.LineHeight * Size;

    /// <summary>How many of its letters are drawn; room is kept for all.</summary>
    public int Revealed { get; set; } = int.MaxValue;

    public int LetterCount
    {
        get
        {
            Arrange();
            return letters.Count;
        }
    }

    private static Fonts Fonts => World.Current.Single<Fonts>();

    /// <summary>The lower end of the caret before a character of <see cref="Text"/>, from the upper left of the text.</summary>
    public Vector2 CaretAt(int index)
    {
        Arrange();
        var line = lines[0];
        foreach (var next in lines)
        {
            if (next.TextIndex <= index)
                line = next;
        }
        var x = 0f;
        for (var i = line.First; i < line.End && letters[i].Index < index; i++) x = letters[i].X + letters[i].Advance;
        return new Vector2(StartOf(line) + x, -line.Top - line.Height);
    }

    /// <summary>The caret position nearest to a point that is given from the upper left of the text.</summary>
    public int IndexAt(Vector2 point)
    {
        Arrange();
        var line = lines[0];
        foreach (var next in lines)
        {
            if (next.Top <= -point.Y)
                line = next;
        }
        for (var i = line.First; i < line.End; i++)
        {
            if (point.X - StartOf(line) < letters[i].X + letters[i].Advance / 2)
                return letters[i].Index;
        }
        return line.End < letters.Count ? letters[line.End].Index : Text.Length;
    }

    private float StartOf(in TextLine line) => Align switch
    {
        TextAlign.Left => 0,
        TextAlign.Center => (BoxWidth - line.Width) / 2,
        _ => BoxWidth - line.Width,
    };

    private float BoxWidth => Width > 0 ? Width : size.X;

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isArranged = false;
    }
}
