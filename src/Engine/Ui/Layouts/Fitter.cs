namespace GameLib.Engine;

/// <summary>Makes its box as large as the contents on the same object ask for: a text, a picture or a layout.</summary>
public sealed class Fitter : Layout
{
    private bool fitsWidth, fitsHeight;
    private float maxWidth = float.PositiveInfinity;

    public bool FitsWidth
    {
        get => fitsWidth;
        set => Set(ref fitsWidth, value);
    }

    public bool FitsHeight
    {
        get => fitsHeight;
        set => Set(ref fitsHeight, value);
    }

    public float MaxWidth
    {
        get => maxWidth;
        set => Set(ref maxWidth, value);
    }

    protected override void Arrange()
    {
        if (FindContent() is not { } content) return;
        if (fitsWidth) Box.Width = MathF.Min(maxWidth, content is Label { Wraps: true } text ? text.WidthWithin(maxWidth) : content.PreferredWidth);
        if (fitsHeight) Box.Height = content.PreferredHeight;
    }

    /// <summary>A layout on the same object counts more than the picture behind it.</summary>
    private IContent? FindContent()
    {
        IContent? found = null;
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is not IContent content) continue;
            if (content is Layout) return content;
            found ??= content;
        }
        return found;
    }
}
