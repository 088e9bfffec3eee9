using System.Numerics;

namespace GameLib.Engine;

/// <summary>A text in a box. It breaks into lines at the box's width, and can shrink until it fits.</summary>
public sealed class Label : Graphic, IContent, IResized
{
    /// <summary>How small a text without a <see cref="MinSize"/> may become where that keeps a word whole.</summary>
    private const float WholeWordShare = 0.6f;

    private readonly TextLayout layout = new() { HasMarkup = false };
    private TextStyle style = new();
    private bool isStale = true;

    /// <summary>Whether the text was measured while a font for its letters was still being opened.</summary>
    private bool isMeasuredEarly;

    public string Text
    {
        get => layout.Text;
        set
        {
            if (layout.Text == value) return;
            layout.Text = value;
            Changed();
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            style = value;
            (layout.Colour, layout.Outline, layout.OutlineColour) = (value.Colour, value.Outline, value.OutlineColour);
            layout.LineSpacing = value.LineSpacing;
            Changed();
        }
    }

    public Anchor Align
    {
        get;
        set
        {
            field = value;
            layout.Align = (TextAlign)((int)value % 3);
        }
    } = Anchor.Center;

    /// <summary>Whether lines break at the box's width.</summary>
    public bool Wraps
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = true;

    /// <summary>
    /// The size down to which a text may shrink if it is too large for its box, or has a word too long for a line. 0 keeps the size of its
    /// style, if that breaks no word.
    /// </summary>
    public float MinSize
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>Whether a single line that is too long even at its <see cref="MinSize"/> ends in an ellipsis. Not for numbers, which would say something else.</summary>
    public bool Shortens
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>A text that is broken into more lines ends in an ellipsis; 0 for no limit.</summary>
    public int MostLines
    {
        get => layout.MostLines;
        set
        {
            layout.MostLines = value;
            Changed();
        }
    }

    /// <summary>Whether colour and size tags in the text count. Never for words that players wrote.</summary>
    public bool HasMarkup
    {
        get => layout.HasMarkup;
        set
        {
            layout.HasMarkup = value;
            Changed();
        }
    }

    /// <summary>How many letters are seen, while a text is being written.</summary>
    public int Revealed
    {
        get => layout.Revealed;
        set => layout.Revealed = value;
    }

    /// <summary>The width of the text if no line were broken.</summary>
    public float PreferredWidth => WidthWithin(0);

    public float PreferredHeight => Measure(WrapWidth).Y;

    /// <summary>The text as it is drawn; change it through the label.</summary>
    public TextLayout Layout
    {
        get
        {
            if (isStale || layout.IsComing) Settle();
            return layout;
        }
    }

    /// <summary>The part of the box that the text takes.</summary>
    public Rect Written
    {
        get
        {
            var (area, size) = (Box.Area, Layout.PreferredSize);
            return new Rect(area.Min + (area.Size - size) * Align.Share(), size);
        }
    }

    internal Vector2 Corner
    {
        get
        {
            var area = Box.Area;
            var size = Layout.PreferredSize;
            var share = Align.Share();
            return new Vector2(area.X + (Wraps ? 0 : (area.Width - size.X) * share.X), area.Top - (area.Height - size.Y) * (1 - share.Y));
        }
    }

    private float WrapWidth => Wraps ? MathF.Max(1, Box.Width) : 0;

    /// <summary>The width of the text when its lines are broken at a given width; 0 for no limit.</summary>
    public float WidthWithin(float longest) => MathF.Ceiling(Measure(longest).X);

    public void Resized() => isStale = true;

    public override void Draw(DrawList list)
    {
        if (Text.Length == 0) return;
        list.Draw(Layout, Corner);
        if (!isMeasuredEarly || layout.IsComing) return;
        isMeasuredEarly = false;
        // Nothing may change while a frame is drawn.
        World.Post(() => Object?.Get<Fitter>()?.Invalidate());
    }

    private void Changed()
    {
        isStale = true;
        Object?.Get<Fitter>()?.Invalidate();
    }

    private Vector2 Measure(float width)
    {
        layout.Size = style.Size;
        layout.Width = width;
        layout.Limit = 0;
        isStale = true;
        var size = layout.PreferredSize;
        isMeasuredEarly |= layout.IsComing;
        return size;
    }

    private void Settle()
    {
        isStale = false;
        (layout.Width, layout.Limit) = (WrapWidth, 0);
        layout.Size = style.Size;
        // A box that grows with its text has room for the lines of a broken word, so the text needn't shrink.
        if (IsFitting || MinSize <= 0 && Object.Get<Fitter>() != null) return;
        // Whole sizes, so that neighbouring texts end up alike.
        var least = MinSize > 0 ? MinSize : MathF.Ceiling(style.Size * WholeWordShare);
        var (fits, tooLarge) = ((int)MathF.Min(least, style.Size), (int)MathF.Ceiling(style.Size));
        while (tooLarge - fits > 1)
        {
            var middle = (fits + tooLarge) / 2;
            layout.Size = middle;
            if (IsFitting) fits = middle;
            else tooLarge = middle;
        }
        layout.Size = fits;
        if (MinSize <= 0 && !IsFitting) layout.Size = style.Size;
        if (Shortens && !Wraps && !IsFitting) layout.Limit = Box.Width;
    }

    private bool IsFitting => !layout.HasBrokenWord && (MinSize <= 0 || layout.PreferredSize.Y <= Box.Height + 0.5f && layout.PreferredSize.X <= Box.Width + 0.5f);
}
