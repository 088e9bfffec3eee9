/*
 * Turns Text into placed letters and the lines that hold them, for the measuring, caret and
 * drawing code. Callers go through Arrange, which reads the letters, cuts them at the limits and
 * then breaks them into lines. The steps share two lists, in which a line is a range of indices
 * into letters. A letter's X counts from the start of its paragraph until EndLine makes it count
 * from its line.
 */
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
        // While a font is still coming, the text is arranged again on each call, since glyphs and
        // advances may change once it is there.
        if (isArranged && !IsComing) return;
        (isArranged, IsComing) = (true, false);
        letters.Clear();
        lines.Clear();
        size = default;
        // Forces Draw to check the glyphs of the new letters before it shows them.
        wholeScale = 0;
        isWordBroken = false;
        var fonts = Fonts;
        ReadLetters(fonts);
        if (Limit > 0 && letters.Sum(static letter => letter.Advance) > Limit) Shorten(fonts, 0, letters.Count, Limit);
        if (MostLines > 0)
        {
            // This first pass only finds where the last permitted line ends. Its lines are
            // dropped, as the ellipsis changes the letters and the final pass uses narrower
            // widths.
            BreakLines(fonts, isEven: false);
            if (lines.Count > MostLines && lines[MostLines - 1] is var last) Shorten(fonts, last.First, last.End, Width);
            lines.Clear();
            size = default;
        }
        BreakLines(fonts, isEven: true);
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
                // Most fonts have only a few of the many kinds of spaces.
                var seen = Rune.IsWhiteSpace(rune) && !LineBreaks.IsSpace(rune.Value) || rune.Value == '\t' ? ' ' : rune.Value;
                // A line break stays in the list as a letter without width, so that BreakLines can
                // find it and a caret can stand before it. Find may change length, and with it how
                // far the loop moves on.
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
        // Room is negative while the letters are too wide, and each letter dropped gives its
        // advance back. With a width of 100, five letters of 22 and a sign of 20 it goes from -10
        // to 12 to 34, so three letters stay. The first letter is kept even if it doesn't fit.
        var room = width - letters[first..end].Sum(static letter => letter.Advance);
        while (end > first + 1 && (room < sign.Advance || LineBreaks.IsSpace(letters[end - 1].Character))) room += letters[--end].Advance;
        letters.RemoveRange(end, letters.Count - end);
        letters.Add(sign);
    }

    private void BreakLines(Fonts fonts, bool isEven)
    {
        var all = CollectionsMarshal.AsSpan(letters);
        // Running up to and including the length gives an empty text one line, which CaretAt and
        // IndexAt rely on, and adds an empty line after a final line break. The increment steps
        // over the break itself.
        for (var first = 0; first <= all.Length; first++)
        {
            var end = first;
            var pen = 0f;
            for (; end < all.Length && all[end].Character != '\n'; end++)
            {
                ref var letter = ref all[end];
                if (end > first && all[end - 1] is var before && before.Face == letter.Face && before.Size == letter.Size)
                    pen += fonts.Kerning(letter.Face, before.Glyph, letter.Glyph) * letter.Size;
                letter.X = pen;
                pen += letter.Advance;
            }
            var width = isEven ? EvenWidth(all[first..end]) : Width;
            do
            {
                var next = first + LineEnd(all[first..end], width, out var isBroken);
                isWordBroken |= isBroken;
                EndLine(fonts, all, first, next);
                first = next;
            }
            while (first < end);
        }
    }

    /// <summary>The least width in which a paragraph has no more lines than it needs. All of them are about as long then, and no last word is left alone.</summary>
    private float EvenWidth(ReadOnlySpan<Letter> paragraph)
    {
        // Halves the range until it is within one unit. The count at fits never exceeds fewest,
        // and a broken word counts as int.MaxValue, so narrowing can't break one. If 100 gives two
        // lines and 50 gives three, 75 is tried next.
        var (tooSmall, fits) = (0f, Width);
        var fewest = CountLines(paragraph, fits);
        while (fewest is > 1 and < int.MaxValue && fits - tooSmall > 1)
        {
            var middle = (tooSmall + fits) / 2;
            if (CountLines(paragraph, middle) > fewest) tooSmall = middle;
            else fits = middle;
        }
        return fits;
    }

    /// <summary>The number of lines; <see cref="int.MaxValue"/> if a word had to be broken.</summary>
    private static int CountLines(ReadOnlySpan<Letter> paragraph, float width)
    {
        var lines = 0;
        do
        {
            paragraph = paragraph[LineEnd(paragraph, width, out var isBroken)..];
            if (isBroken) return int.MaxValue;
            lines++;
        }
        while (paragraph.Length > 0);
        return lines;
    }

    /// <summary>How many letters fit into a line. A word longer than that is broken where the line ends.</summary>
    private static int LineEnd(ReadOnlySpan<Letter> rest, float width, out bool isWordBroken)
    {
        isWordBroken = false;
        if (width <= 0) return rest.Length;
        // Starting at 1 leaves at least one letter in a line, without which BreakLines would never
        // end.
        for (var i = 1; i < rest.Length; i++)
        {
            ref readonly var letter = ref rest[i];
            // Spaces may hang over the edge, and the small tolerance absorbs rounding. Subtracting
            // the first X is needed because these letters still count from the paragraph's start.
            if (letter.X + letter.Advance - rest[0].X <= width + 0.01f || LineBreaks.IsSpace(letter.Character)) continue;
            var end = i;
            while (end > 0 && !LineBreaks.IsAllowed(rest[end - 1].Character, rest[end].Character)) end--;
            isWordBroken = end == 0;
            return isWordBroken ? i : end;
        }
        return rest.Length;
    }

    private void EndLine(Fonts fonts, Span<Letter> all, int first, int end)
    {
        var start = first < end ? all[first].X : 0;
        var width = 0f;
        var largest = 0f;
        for (var i = first; i < end; i++)
        {
            all[i].X -= start;
            if (!LineBreaks.IsSpace(all[i].Character)) width = all[i].X + all[i].Advance;
            largest = MathF.Max(largest, all[i].Size);
        }
        // A line without letters, such as an empty paragraph, takes the height of the text's own
        // size.
        if (largest == 0) largest = Size;
        var height = fonts.LineHeight * largest;
        var top = lines.Count == 0 ? 0 : lines[^1].Top + lines[^1].Height * LineSpacing;
        // The letters stand in the middle of their line, wherever the font's makers put the spare room.
        var baseline = top + (height - (fonts.Ascent + fonts.Descent) * largest) / 2 + fonts.Ascent * largest;
        // A line without letters begins at its line break, or at the end of the text.
        var textIndex = first < all.Length ? all[first].Index : Text.Length;
        lines.Add(new TextLine(first, end, textIndex, width, top, baseline, height));
        size = new Vector2(MathF.Max(size.X, width), top + height);
    }
}
