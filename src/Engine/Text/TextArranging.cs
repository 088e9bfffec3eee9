using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace GameLib.Engine;

// From a string to lines of placed letters.
public sealed partial class TextLayout
{
    private readonly List<Letter> letters = [];
    private readonly List<TextLine> lines = [];
    private Markup? markup;
    private Vector2 size;
    private bool isWordBroken;

    /// <summary>Whether a font is still being opened for one of its letters.</summary>
    internal bool IsComing { get; private set; }

    private void Arrange()
    {
        if (isArranged && !IsComing) return;
        (isArranged, IsComing) = (true, false);
        letters.Clear();
        lines.Clear();
        (size, wholeScale, isWordBroken) = (default, 0, false);
        var fonts = Fonts;
        ReadLetters(fonts);
        if (Limit > 0 && letters.Sum(static letter => letter.Advance) > Limit) Shorten(fonts, 0, letters.Count, Limit);
        BreakLines(fonts);
        if (MostLines == 0 || lines.Count <= MostLines) return;
        var last = lines[MostLines - 1];
        Shorten(fonts, last.First, last.End, Width);
        lines.Clear();
        size = default;
        BreakLines(fonts);
    }

    private void ReadLetters(Fonts fonts)
    {
        markup?.Clear();
        for (var i = 0; i < Text.Length;)
        {
            if (HasMarkup && Text[i] == '<' && (markup ??= new Markup()).Read(Text.AsSpan(i)) is > 0 and var tag)
            {
                i += tag;
                continue;
            }
            // Half a surrogate pair shows as a missing character.
            if (Rune.DecodeFromUtf16(Text.AsSpan(i), out var rune, out var length) != System.Buffers.OperationStatus.Done) length = 1;
            if (!Signs.IsUnseen(rune))
            {
                // Most fonts have few of the many kinds of blanks.
                var seen = Rune.IsWhiteSpace(rune) && !LineBreaks.IsSpace(rune.Value) || rune.Value == '\t' ? ' ' : rune.Value;
                var (face, glyph) = rune.Value == '\n' ? (Fonts.Box, 0) : fonts.Find(seen, Text.AsSpan(i), ref length);
                IsComing |= face == Fonts.Coming;
                var letterSize = markup?.Size ?? Size;
                var advance = rune.Value == '\n' ? 0 : fonts.Advance(face, glyph) * letterSize;
                letters.Add(new Letter(i, rune.Value, face, glyph, letterSize, markup?.Colour, advance, 0));
            }
            i += length;
        }
    }

    /// <summary>Ends the text within one of its lines, in an ellipsis.</summary>
    private void Shorten(Fonts fonts, int first, int end, float width)
    {
        const char ellipsis = '…';
        var length = 1;
        var (face, glyph) = fonts.Find(ellipsis, "…", ref length);
        IsComing |= face == Fonts.Coming;
        var sign = new Letter(Text.Length, ellipsis, face, glyph, Size, null, fonts.Advance(face, glyph) * Size, 0);
        var room = width - letters[first..end].Sum(static letter => letter.Advance);
        while (end > first + 1 && (room < sign.Advance || LineBreaks.IsSpace(letters[end - 1].Character))) room += letters[--end].Advance;
        letters.RemoveRange(end, letters.Count - end);
        letters.Add(sign);
    }

    private void BreakLines(Fonts fonts)
    {
        var all = CollectionsMarshal.AsSpan(letters);
        var (first, breakAt, pen) = (0, 0, 0f);
        for (var i = 0; i < all.Length; i++)
        {
            ref var letter = ref all[i];
            if (letter.Character == '\n')
            {
                EndLine(fonts, all, first, i);
                (first, breakAt, pen) = (i + 1, i + 1, 0);
                continue;
            }
            if (i > first)
            {
                ref var before = ref all[i - 1];
                if (before.Face == letter.Face && before.Size == letter.Size) pen += fonts.Kerning(letter.Face, before.Glyph, letter.Glyph) * letter.Size;
                if (LineBreaks.IsAllowed(before.Character, letter.Character)) breakAt = i;
            }
            if (Width > 0 && i > first && !LineBreaks.IsSpace(letter.Character) && pen + letter.Advance > Width + 0.01f)
            {
                // A word longer than a line is broken where the line ends.
                if (breakAt <= first) (breakAt, isWordBroken) = (i, true);
                EndLine(fonts, all, first, breakAt);
                (first, pen, i) = (breakAt, 0, breakAt - 1);
                continue;
            }
            letter.X = pen;
            pen += letter.Advance;
        }
        EndLine(fonts, all, first, all.Length);
    }

    private void EndLine(Fonts fonts, ReadOnlySpan<Letter> all, int first, int end)
    {
        var (width, largest) = (0f, 0f);
        for (var i = first; i < end; i++)
        {
            if (!LineBreaks.IsSpace(all[i].Character)) width = all[i].X + all[i].Advance;
            largest = MathF.Max(largest, all[i].Size);
        }
        if (largest == 0) largest = Size;
        var height = fonts.LineHeight * largest;
        var top = lines.Count == 0 ? 0 : lines[^1].Top + lines[^1].Height * LineSpacing;
        // The letters stand in the middle of their line, wherever the font's makers put the spare room.
        var baseline = top + (height - (fonts.Ascent + fonts.Descent) * largest) / 2 + fonts.Ascent * largest;
        var textIndex = first < all.Length ? all[first].Index : Text.Length;
        lines.Add(new TextLine(first, end, textIndex, width, top, baseline, height));
        size = new Vector2(MathF.Max(size.X, width), top + height);
    }
}
