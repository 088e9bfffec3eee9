/*
 * Turns digits and short shouts into picture sources. The listed words reach the last Word
 * overload by two ways: Lettering supplies the letters of fixed texts, and FontLetters those of
 * texts looked up by key. That overload bends the letters into an arch, slants them and paints
 * glow, edge, body and sparkles in this order. Digits skip the arch and the glow but share Edge
 * and Paint, so both kinds look alike. Letter shapes of words are made while the list is read, and
 * the painting waits until a source is drawn.
 */
using GameLib.AssetBuilder.Tables;
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Digits and the shouts of the play, in the game's display letters.</summary>
internal static class WordPictures
{
    private const int DigitWidth = 92;
    private const int DigitHeight = 128;

    private static readonly Tint sun = Tint.Of(0xFFFDE0, 0xFFD84A, 0xFF8A1E, 0x7A1E4E);
    private static readonly Tint rose = Tint.Of(0xFFE3F4, 0xFF7CC0, 0xF0309A, 0x5A1470);
    private static readonly Tint ice = Tint.Of(0xF0FFFF, 0x7CF0FF, 0x1E9CF0, 0x1C2A8C);
    private static readonly Tint grape = Tint.Of(0xFBEBFF, 0xCF94FF, 0x7E3CF0, 0x341080);
    private static readonly Tint lime = Tint.Of(0xF6FFD8, 0xA4F25A, 0x22B45C, 0x0C4A54);
    private static readonly Tint fire = Tint.Of(0xFFF0B0, 0xFF7A3C, 0xE8205C, 0x5A0A3C);

    public static IEnumerable<PictureSource> All =>
    [
        .. "0123456789".Select(digit => Digit($"digit_{digit}", digit)),
        Digit("digit_x", 'x'),
        Word("word_nice", "NICE!", 150, lime),
        Word("word_amazing", "AMAZING!", 150, ice),
        Word("word_wonderful", "WONDERFUL!", 150, rose),
        Word("word_unbelievable", "UNBELIEVABLE!", 150, sun),
        Word("word_great", "GREAT", 170, ice),
        Word("word_perfect", "PERFECT", 170, sun),
        Word("word_ready", "READY", 200, ice),
        Word("word_go", "GO!", 240, sun),
        Word("word_clear", "CLEAR!", 220, sun),
        Word("word_ko", "KO", 260, fire),
        Word("word_ko_1", "K", 260, fire),
        Word("word_ko_2", "O", 260, fire),
        Word("word_win", "WIN", 220, sun),
        Word("word_lose", "LOSE", 220, grape),
        Word("word_hurry_up", "HURRY UP!", 160, fire),
        Word("word_dance_time", "DANCE TIME", 170, grape),
        Word("word_vs", "VS", 240, fire),
        Word("word_battle_royal", "BATTLE ROYAL", 170, sun),
        Word("word_winner", "WINNER", 190, sun),
        Word("word_first", "1ST!", 230, sun),
        Word("word_time_up", "TIME UP!", 190, fire),
        Word("word_game_over", "GAME OVER", 170, fire),
        Word("word_level_up", "UI_LEVEL_UP", sun),
        Word("word_passed", "license_passed", sun),
    ];

    /// <summary>All figures are equally wide, so that a running counter does not tremble; marks are narrower.</summary>
    private static PictureSource Digit(string name, char sign)
    {
        // The sign is measured with the same 96 and 32 with which it is drawn below; if they
        // differed, the extra 28 would no longer be its margin.
        var width = char.IsDigit(sign) ? DigitWidth : (int)Lettering.Width(sign.ToString(), 96, 32) + 28;
        return new("img_ui", name, width, DigitHeight, canvas =>
        {
            using var path = Lettering.Centred(sign.ToString(), width / 2f, 60, 96, 32);
            using var edge = Edge(path, 96);
            Paint(canvas, path, edge, Palette.White, 96);
        });
    }

    private static PictureSource Word(string name, string word, float size, Tint tint) =>
        Word(name, [.. Lettering.Letters(word, size, 34, 4)], Lettering.Width(word, size, 34, 4), size, tint);

    /// <summary>A word of the game's language.</summary>
    /// <param name="key">Of the interface's texts.</param>
    private static PictureSource Word(string name, string key, Tint tint)
    {
        const float size = 200;
        // The text is looked up and its letters are built here, not in the drawing callback, so a
        // key that cannot be resolved shows up while the list is read.
        var (letters, width) = FontLetters.Of(InterfaceTexts.Korean(key), size);
        return Word(name, letters, width, size, tint);
    }

    /// <param name="letters">From the left, each where it stands in an upright line.</param>
    private static PictureSource Word(string name, IReadOnlyList<SKPath> letters, float width, float size, Tint tint)
    {
        const float slant = -0.1f;
        // Room for the glow.
        var margin = size * 0.34f;
        // Both sizes are cut to whole pixels. A size of 200 has a margin of 68 and a height of
        // 342, from 342.8.
        return new("img_ui", name, (int)(width + margin * 2), (int)(size + margin * 2.1f), canvas =>
        {
            // Even-odd filling keeps the holes of letters open whichever way their outlines run,
            // but letters that overlapped would cancel each other out there.
            using var whole = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
            for (var i = 0; i < letters.Count; i++)
            {
                var letter = letters[i];
                // Runs from -1 at the first letter to 1 at the last. A single letter gets 0, as
                // the division would otherwise be 0 / 0 and yield no valid position.
                var side = letters.Count > 1 ? i * 2f / (letters.Count - 1) - 1 : 0;
                var box = letter.Bounds;
                // Each letter is turned about its foot first and moved into the margins
                // afterwards. Outer letters tilt outwards by 3 degrees and sink by 9% of the size,
                // 18 units at 200, while the middle stays upright and highest.
                whole.AddPath(letter.Placed(SKMatrix.CreateRotationDegrees(side * 3, box.MidX, size)
                    .PostConcat(SKMatrix.CreateTranslation(margin, margin * 0.8f + side * side * size * 0.09f))));
            }
            using var upright = whole.Detach();
            // The skew comes first and shifts points further left the lower they lie, so the word
            // leans right. The move then gives back half of the shift that a point at a height of
            // one size receives.
            using var path = upright.Placed(SKMatrix.CreateTranslation(size * 0.05f, 0).PreConcat(SKMatrix.CreateSkew(slant, 0)));
            canvas.Glow(path, tint.Base.WithAlpha(150), size * 0.18f);
            using var edge = Edge(path, size);
            // Paint fills the edge afterwards and covers the inner half of this stroke, so a white
            // rim remains only outside the dark edge.
            canvas.Stroke(edge, SKColors.White, size * 0.07f);
            Paint(canvas, path, edge, tint, size);
            canvas.Sparkle(margin + width * 0.93f, margin * 0.95f, size * 0.13f);
            canvas.Sparkle(margin * 1.05f, margin + size * 0.86f, size * 0.09f);
        });
    }

    /// <summary>The outline of letters with a thick edge round them, which is thickest below.</summary>
    private static SKPath Edge(SKPath letters, float size)
    {
        // Joining the letters with a copy 6% lower, 12 units at a size of 200, before widening
        // them gives the extra thickness below. The caller owns the returned path and has to
        // dispose of it.
        using var foot = letters.Moved(0, size * 0.06f);
        return letters.Plus(foot).Edged(size * 0.08f, size * 0.07f);
    }

    /// <summary>A dark edge, a bright body, and a gloss that ends in a clean line.</summary>
    private static void Paint(SKCanvas canvas, SKPath path, SKPath edge, Tint tint, float size)
    {
        canvas.Fill(edge, tint.Line);
        canvas.Drop(path, tint.Light, tint.Base, tint.Dark);
        canvas.Lining(path, SKColors.White.WithAlpha(190), size * 0.022f, size * 0.008f);
        var box = path.Bounds;
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // The ellipse is centred on the top of the letters, so its lower half forms the gloss,
        // down to 44% of their height in the middle. Taking at least the size as width keeps the
        // curve shallow on a narrow sign such as a single digit.
        using var sheen = Shapes.Ellipse(box.MidX, box.Top, Math.Max(box.Width, size) * 0.75f, box.Height * 0.44f);
        canvas.Fill(sheen, SKColors.White.WithAlpha(76));
        canvas.Restore();
    }
}
