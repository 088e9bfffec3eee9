using System.Globalization;
using System.Numerics;

namespace GameLib.Engine;

/// <summary>Reads the tags that change colour and size within a text. What is no tag stays text.</summary>
internal sealed class Markup
{
    private readonly Stack<Vector4?> colours = new();
    private readonly Stack<float> sizes = new();

    public Vector4? Colour => colours.TryPeek(out var colour) ? colour : null;

    public float? Size => sizes.TryPeek(out var size) ? size : null;

    public void Clear()
    {
        colours.Clear();
        sizes.Clear();
    }

    /// <summary>Takes in the tag at the start of a text and returns its length; 0 if there is none.</summary>
    public int Read(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf('>');
        if (end < 0) return 0;
        var tag = text[1..end];
        if (tag.SequenceEqual("/color")) colours.TryPop(out _);
        else if (tag.SequenceEqual("/size")) sizes.TryPop(out _);
        else if (tag.StartsWith("color=") && GameLib.Engine.Colour.TryParse(tag[6..].Trim("'\""), out var colour)) colours.Push(colour);
        else if (tag.StartsWith("size=") && float.TryParse(tag[5..].Trim("'\""), CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000) sizes.Push(size);
        else return 0;
        return end + 1;
    }
}
