/*
 * Checks that the delivered fonts can draw what players write, and that text layouts cope with
 * invisible marks and with fonts that arrive late. The two broad tests gather characters or emoji,
 * pass each to IsSeen, and compare those that failed with an empty string, so a failure names
 * them. IsSeen asks the world's Fonts for a glyph, draws it and looks at the pixels. The bubble
 * test puts other Fonts into its world, which is new for each case.
 */
using System.Diagnostics;
using System.Text;

namespace GameLib.Tests;

/// <summary>Whatever players write can be read, with the fonts that the game is delivered with.</summary>
public sealed class LetterTests : IDisposable
{
    /// <summary>The characters that are shown as pictures by themselves. A dash stands for all characters between two.</summary>
    private const string Pictures = """
        🀄 🃏 🆎 🆑-🆚 🈁 🈚 🈯 🈲-🈶 🈸-🈺 🉐-🉑 🌀-🌠 🌭-🌵 🌷-🍼 🍾-🎓 🎠-🏊 🏏-🏓 🏠-🏰 🏴 🏸-🐾 👀 👂-📼 📿-🔽 🕋-🕎 🕐-🕧 🕺 🖕-🖖 🖤 🗻-🙏 🚀-🛅 🛌 🛐-🛒
        🛕-🛗 🛜-🛟 🛫-🛬 🛴-🛼 🟠-🟫 🟰 🤌-🤺 🤼-🥅 🥇-🧿 🩰-🩼 🪀-🪈 🪐-🪽 🪿-🫅 🫎-🫛 🫠-🫨 🫰-🫸
        ⌚-⌛ ⏩-⏬ ⏰ ⏳ ◽-◾ ☔-☕ ♈-♓ ♿ ⚓ ⚡ ⚪-⚫ ⚽-⚾ ⛄-⛅ ⛎ ⛔ ⛪ ⛲-⛳ ⛵ ⛺ ⛽ ✅ ✊-✋ ✨ ❌ ❎ ❓-❕ ❗ ➕-➗ ➰ ➿ ⬛-⬜ ⭐ ⭕
        """;

    /// <summary>
    /// Codes of two letters. The test turns each letter into a regional indicator, and a pair of
    /// those is a flag.
    /// </summary>
    private const string Countries = """
        AC AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX AZ BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT BV BW BY BZ CA CC CD CF CG CH CI CK CL CM CN CO CP CR CU CV CW CX CY CZ
        DE DG DJ DK DM DO DZ EA EC EE EG EH ER ES ET EU FI FJ FK FM FO FR GA GB GD GE GF GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT HU IC ID IE IL IM IN IO IQ IR IS IT
        JE JM JO JP KE KG KH KI KM KN KP KR KW KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW MX MY MZ NA NC NE NF NG NI NL NO NP
        NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC SD SE SG SH SI SJ SK SL SM SN SO SR SS ST SV SX SY SZ TA TC TD TF TG TH TJ TK TL TM TN TO TR
        TT TV TW TZ UA UG UM UN US UY UZ VA VC VE VG VI VN VU WF WS XK YE YT ZA ZM ZW
        """;

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void EverySyllableAndEveryLetterOfANameLeavesAMark()
    {
        var letters = GameTables.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data")).Value<string>("gamedata.characters_common_use");
        // Unicode has 11,172 composed Hangul syllables in a row from 가, and the table must list
        // them all. The next line then tries whatever the table holds.
        Assert.Empty(Enumerable.Range('가', 11_172).Select(static letter => (char)letter).Except(letters));
        Assert.Equal("", string.Concat(letters.Where(letter => !IsSeen($"{letter}", isPicture: false))));
    }

    [Fact]
    public void EveryEmojiIsOnePicture()
    {
        if (!File.Exists(FontFiles.Emoji)) Assert.Skip("The font NotoColorEmoji.ttf is not installed.");
        // For the flags, A becomes U+1F1E6 and the other letters follow: KR gives U+1F1F0 and
        // U+1F1F7. Digits and signs become keycaps with the two marks after them, and the hands
        // are tried with the five skin tones from U+1F3FB on.
        var all = Pictures.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries).SelectMany(Between)
            .Concat(Countries.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries)
                .Select(static country => string.Concat(country.Select(static letter => char.ConvertFromUtf32(letter - 'A' + 0x1F1E6)))))
            .Concat("#*0123456789".Select(static key => $"{key}\uFE0F\u20E3"))
            .Concat(from hand in "👍 👏 🙏 ✌ ☝ 💃 🕺 🧑‍🎤 🤷‍♀️".Split(' ') from skin in Enumerable.Range(0x1F3FB, 5) select WithSkin(hand, skin))
            .Concat("❤️ ❤️‍🔥 ☀️ ♥️ ✈️ 👩‍❤️‍👨 👨‍👩‍👧‍👦 👩🏻‍🤝‍👩🏿 🏴‍☠️ 🏳️‍🌈 🏴󠁧󠁢󠁳󠁣󠁴󠁿 👩🏽‍🎤 🐻‍❄️".Split(' '));
        Assert.Equal("", string.Join(' ', all.Where(emoji => !IsSeen(emoji, isPicture: true))));

        static string WithSkin(string hand, int skin)
        {
            // The skin tone must directly follow the first character, before any joiner. That
            // character takes two chars if it is a surrogate pair, such as 👍, and one if not, such
            // as ✌.
            var first = char.IsSurrogate(hand[0]) ? 2 : 1;
            return hand.Insert(first, char.ConvertFromUtf32(skin));
        }

        static IEnumerable<string> Between(string range)
        {
            // Without a dash there is one part, so first and last are the same and a single
            // character comes out.
            var ends = range.Split('-');
            for (var character = char.ConvertToUtf32(ends[0], 0); character <= char.ConvertToUtf32(ends[^1], 0); character++) yield return char.ConvertFromUtf32(character);
        }
    }

    /// <summary>Marks that only matter to other programs would otherwise be drawn as boxes.</summary>
    [Theory]
    [InlineData("가\u200B나\u200F\u2068다\uFEFF\u3164\r", 3)]
    [InlineData("♥\uFE0E 1 ★", 5)]
    [InlineData("🎉\u200D", 1)]
    [InlineData("\u00A0\u2003 ", 3)]
    public void WhatIsNotSeenTakesNoRoom(string text, int letters) => Assert.Equal(letters, new TextLayout { Text = text }.LetterCount);

    /// <summary>The font for emoji is only opened when the first one is shown, so its message is on the screen before the font is there.</summary>
    [Fact]
    public void ABubbleFitsItsTextOnceTheFontIsThere()
    {
        const string message = "👨‍👩‍👧‍👦🎉 앆!";
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        // The width to reach, measured with the fonts the world has at first, before others take
        // their place.
        var right = canvas.AddLabel(message, new TextStyle(30)).PreferredWidth;
        var late = new Fonts();
        // These fonts don't hold up a frame until letters are ready, so the bubble may first be
        // measured without them and must be measured again.
        late.Atlas.IsPatient = false;
        world.Register(late);
        var bubble = canvas.AddLabel("", new TextStyle(30)).Fit(width: true);
        bubble.Text = message;
        var list = new DrawList();
        // Real time sets the limit, because the steps of the world pass far faster than a font is
        // opened.
        var clock = Stopwatch.StartNew();
        do
        {
            world.Step(0.03f);
            list.Build(world, canvas.Camera);
            world.EndFrame();
        }
        while (bubble.Box.Width != right && clock.Elapsed.TotalSeconds < 20);
        Assert.Equal(right, bubble.Box.Width);
    }

    private bool IsSeen(string text, bool isPicture)
    {
        var fonts = world.Single<Fonts>();
        Rune.DecodeFromUtf16(text, out var first, out var length);
        // Length goes in as the chars of the first character and comes back as the chars that the
        // glyph stands for. A family that falls apart into single people comes back shorter than
        // the text and fails below.
        var (face, glyph) = fonts.Find(first.Value, text, ref length);
        var drawn = face == Fonts.Box ? default : fonts.Draw(face, glyph, 20, 0);
        // The middle part reads as (Colours != null) == isPicture: emoji must have colours and
        // letters must not. The box that stands in for a missing glyph was left at default, has no
        // coverage and so counts as unseen.
        return length == text.Length && drawn.Colours != null == isPicture && drawn.Coverage?.Any(static share => share > 100) == true;
    }
}
