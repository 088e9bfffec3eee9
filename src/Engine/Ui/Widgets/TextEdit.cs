using System.Globalization;

namespace GameLib.Engine;

/// <summary>
/// A line of text being edited, with a caret and a selection. What is seen as one character stays whole, even if it takes several places of
/// the string, as emoji do.
/// </summary>
public sealed class TextEdit
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret itself when nothing is selected.</summary>
    public int Mark { get; private set; }

    /// <summary>How many places of the string the text may take at most; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Which characters may be typed; null for all.</summary>
    public Func<char, bool>? Accepts { get; set; }

    public int SelectionStart => Math.Min(Caret, Mark);

    public int SelectionEnd => Math.Max(Caret, Mark);

    public string Selected => Text[SelectionStart..SelectionEnd];

    /// <summary>Replaces everything and puts the caret at the end.</summary>
    public void Set(string text)
    {
        Text = "";
        Caret = Mark = 0;
        Insert(text);
    }

    /// <summary>Replaces the selection, as far as the limit allows.</summary>
    public void Insert(ReadOnlySpan<char> typed)
    {
        var kept = typed.Length <= 256 ? stackalloc char[typed.Length] : new char[typed.Length];
        var count = 0;
        foreach (var c in typed)
        {
            if (Signs.IsWritten(c) && Accepts?.Invoke(c) != false)
                kept[count++] = c;
        }
        if (count == 0) return;
        if (Limit > 0) count = StartOfSign(kept[..count], Limit - (Text.Length - Selected.Length));
        if (count > 0 && char.IsHighSurrogate(kept[count - 1])) count--;
        if (count <= 0) return;
        var start = SelectionStart;
        Text = string.Concat(Text.AsSpan(0, start), kept[..count], Text.AsSpan(SelectionEnd));
        Caret = Mark = start + count;
    }

    /// <summary>Deletes the selection, or the character on one side of the caret.</summary>
    public void Delete(int side)
    {
        if (Caret == Mark) Mark = Next(Caret, side);
        var start = SelectionStart;
        Text = Text.Remove(start, SelectionEnd - start);
        Caret = Mark = start;
    }

    /// <summary>Moves the caret by one character, or to the edge of a selection that it leaves.</summary>
    public void Step(int side, bool isSelecting)
    {
        if (!isSelecting && Caret != Mark) MoveTo(side < 0 ? SelectionStart : SelectionEnd, false);
        else MoveTo(Next(Caret, side), isSelecting);
    }

    public void MoveTo(int place, bool isSelecting)
    {
        Caret = StartOfSign(Text, place);
        if (!isSelecting) Mark = Caret;
    }

    public void SelectAll() => (Mark, Caret) = (0, Text.Length);

    private int Next(int from, int side) =>
        side < 0 ? StartOfSign(Text, from - 1) : from + StringInfo.GetNextTextElementLength(Text.AsSpan(from));

    /// <summary>Where the visible character at a place of the text begins. It may take several places.</summary>
    private static int StartOfSign(ReadOnlySpan<char> text, int place)
    {
        var at = 0;
        while (at < text.Length && at + StringInfo.GetNextTextElementLength(text[at..]) is var end && end <= place) at = end;
        return at;
    }
}
