/*
 * Checks how texts are broken into lines, cut, marked up and drawn, also when fonts are damaged or
 * letters not ready. The first tests only measure a TextLayout, at size 100 where WidthOf gives
 * the unit. The later ones show a WorldText through a DrawList and count quads, one for each
 * letter. Some register other Fonts or change the atlas, which is harmless to the rest because
 * each case has a new world.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class TextTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("오늘밤 무대의 주인공", 5, "오늘밤 |무대의 |주인공")]
    [InlineData("오늘밤무대의주인공", 5, "오늘밤무대|의주인공")]
    [InlineData("오늘밤 주인공 너", 7, "오늘밤 |주인공 너")]
    [InlineData("今夜の舞台、主役です", 5, "今夜の|舞台、主|役です")]
    [InlineData("今夜のコンテスト", 6, "今夜の|コンテスト")]
    [InlineData("跟着「节奏」吧", 3, "跟着|「节|奏」吧")]
    [InlineData("one\n\ntwo", 0, "one|||two")]
    [InlineData("", 0, "")]
    public void LinesBreakAsTheLanguageDoes(string text, int squares, string expected)
    {
        // Every one of these letters is one square wide or less.
        var layout = new TextLayout { Text = text, Size = 100 };
        // Three per cent are added so that rounding can't push the last letter out: five squares
        // are 5.15 letters wide. With 0 squares the width stays unlimited.
        if (squares > 0) layout.Width = squares * WidthOf(text[0]) * 1.03f;
        // In the expected text, three bars stand for an empty line. They shrink to two, so that
        // "one||two" splits into three parts. An empty text splits into one part and counts as one
        // line.
        Assert.Equal(expected.Replace("|||", "||").Split('|').Length, layout.LineCount);
        if (squares > 0) Assert.Equal(expected, string.Join('|', LinesOf(layout)));
        Assert.True(layout.Width == 0 || layout.PreferredSize.X <= layout.Width + 0.1f);
    }

    [Theory]
    [InlineData("오늘밤 무대의 주인공", 2)]
    [InlineData("오늘밤무대의주인공은 바로 당신", 1)]
    [InlineData("오늘\n\n밤", 2)]
    public void TooManyLinesEndInAnEllipsis(string text, int most)
    {
        var layout = new TextLayout { Text = text, Size = 100, Width = 5.2f * WidthOf('오') };
        var all = layout.LetterCount;
        Assert.True(layout.LineCount > most);
        layout.MostLines = most;
        Assert.Equal(most, layout.LineCount);
        Assert.InRange(layout.LetterCount, 2, all);
        Assert.True(layout.PreferredSize.X <= layout.Width);
        // A limit that isn't reached must bring back all the letters, so cutting may not lose them
        // for good.
        layout.MostLines = 9;
        Assert.Equal(all, layout.LetterCount);
    }

    [Fact]
    public void SizeAndColourChangeWithinATextAndOtherSignsStay()
    {
        var plain = new TextLayout { Text = "가나", Size = 20 };
        var marked = new TextLayout { Text = "가<color='#FF0000'><size=40>나</size></color>", Size = 20 };
        // Sizes 20 and 40 make 60 where the plain text has 20 + 20 = 40, hence 1.5 times the
        // width. The tallest letter sets the height of the line, hence twice the height.
        Assert.Equal(plain.PreferredSize.X * 1.5f, marked.PreferredSize.X, 1);
        Assert.Equal(plain.PreferredSize.Y * 2, marked.PreferredSize.Y, 1);
        // A lone sign, an unknown tag, a negative size, a colour by name and an open end must take
        // the same room as with markup turned off.
        foreach (var text in (string[])["1 < 2", "<b>", "<size=-4>", "<color=red>", "a<"])
            Assert.Equal(new TextLayout { Text = text, HasMarkup = false }.PreferredSize, new TextLayout { Text = text }.PreferredSize);
    }

    [Fact]
    public void TheCaretFindsItsWayBack()
    {
        var layout = new TextLayout { Text = "리듬에 맞춰 block\n\n두 번째 😀!", Size = 30, Width = 140, HasMarkup = false, Align = TextAlign.Center };
        for (var i = 0; i <= layout.Text.Length; i++)
        {
            // An emoji takes two chars, and there is no place for the caret between them.
            if (i > 0 && i < layout.Text.Length && char.IsLowSurrogate(layout.Text[i])) continue;
            var caret = layout.CaretAt(i);
            // Aims just right of the caret and at half the height of its line, since a point right
            // on the border could belong to either neighbour.
            Assert.Equal(i, layout.IndexAt(caret + new Vector2(0.01f, layout.LineHeight / 2)));
        }
    }

    [Fact]
    public void WithoutAFontThereAreBoxes()
    {
        var (wrong, cut) = (Path.GetTempFileName(), Path.GetTempFileName());
        File.WriteAllText(wrong, "no font at all");
        // The beginning is that of a real font, so this file fails later than the one that holds
        // mere text.
        File.WriteAllBytes(cut, File.ReadAllBytes(FontFiles.Find().First())[..5000]);
        world.Register(new Fonts([wrong, cut, "missing.ttf"]));
        File.Delete(wrong);
        File.Delete(cut);
        var camera = new SceneObject("Camera").Add<Camera>();
        new SceneObject("Text").Add<WorldText>().Layout.Text = "가나다";
        var list = new DrawList();
        list.Build(world, camera);
        // Each letter still gets a quad, with a box in it, and no exception comes through.
        Assert.Equal(3 * 4, list.Vertices.Length);
    }

    [Fact]
    public void AFolderThatCantBeReadLeavesTheFontsThatAreKnown()
    {
        world.Register(new Fonts(Files()));
        var camera = new SceneObject("Camera").Add<Camera>();
        // U+F0000 is for private use and not found in ordinary fonts, so the search goes past the
        // first file and meets the failing read. It takes two chars but makes one quad.
        new SceneObject("Text").Add<WorldText>().Layout.Text = "가\U000F0000나";
        var list = new DrawList();
        list.Build(world, camera);
        Assert.Equal(3 * 4, list.Vertices.Length);

        static IEnumerable<string> Files()
        {
            // An iterator only runs as far as it is read, so the first path is handed over before
            // the exception comes.
            yield return FontFiles.Find().First();
            throw new IOException("The disk is broken.");
        }
    }

    [Fact]
    public void AGrowingTextMakesDoWithAFewSizes()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        var text = new SceneObject("Text").Add<WorldText>();
        (text.Layout.Text, text.Layout.Size) = ("스테이지 클리어", 80);
        var list = new DrawList();
        var parts = new HashSet<Vector2>();
        // About 190 sizes, from 8 to 160. The texture coordinates of the first letter tell which
        // drawn copy is used, so few different ones mean that copies are stretched to nearby
        // sizes.
        for (var scale = 0.1f; scale < 2; scale += 0.01f)
        {
            text.Object.LocalScale = new Vector3(scale);
            list.Build(world, camera);
            parts.Add(list.Vertices[0].Uv);
        }
        Assert.InRange(parts.Count, 2, 10);
    }

    /// <summary>
    /// A text only appears when all of its letters are ready. That also holds when letters were thrown away to make room, and for a screen
    /// that had them before.
    /// </summary>
    [Fact]
    public void ATextIsWholeOrNotThereYet()
    {
        const int letters = 200;
        var atlas = world.Single<Fonts>().Atlas;
        atlas.IsPatient = false;
        var (camera, list) = (new SceneObject("Camera").Add<Camera>(), new DrawList());
        WorldText[] texts = [Add('가'), Add('나')];
        var (now, later) = (texts[0].Object, texts[1].Object);
        // Letters arrive over several frames, as the atlas isn't patient, so this draws until both
        // texts are there.
        while (Draw() < 2 * letters) { }
        later.IsShown = false;
        // Fills the atlas with 40 glyphs of a new size per round until its Turn changes. The first
        // text is drawn all the while and must stay whole. The second is hidden, so its letters
        // may go.
        for (var (size, turn) = (100f, atlas.Turn); atlas.Turn == turn; size++)
        {
            for (var glyph = 40; glyph < 80; glyph++) atlas.Get(0, glyph, size, 0);
            Assert.Equal(letters, Draw());
        }
        later.IsShown = true;
        int drawn;
        // Until its letters are back, the second text must be missing entirely. Any count other
        // than 200 or 400 would be a text in pieces.
        do Assert.True((drawn = Draw()) is letters or 2 * letters, $"{drawn} letters");
        while (drawn == letters);

        int Draw()
        {
            // The world isn't stepped here, so the test itself tells the atlas that a frame
            // begins.
            atlas.BeginFrame();
            list.Build(world, camera);
            return list.Vertices.Length / 4;
        }

        static WorldText Add(char first)
        {
            // The two texts share no letter, since 나 comes 1,176 places after 가 and each text
            // takes only 200.
            var text = new SceneObject("Text").Add<WorldText>();
            (text.Layout.Text, text.Layout.Size) = (string.Concat(Enumerable.Range(0, letters).Select(i => (char)(first + i))), 80);
            return text;
        }
    }

    private static float WidthOf(char letter) => new TextLayout { Text = letter.ToString(), Size = 100 }.PreferredSize.X;

    private static IEnumerable<string> LinesOf(TextLayout layout)
    {
        // The caret before the first letter of a line already stands on that line, so a new Y
        // begins a new piece. In "오늘밤 무대의 주인공" at five squares Y changes at 4 and 8, and the
        // spaces stay at the ends of their lines. A text of one letter or none skips the loop and
        // comes back whole.
        var (start, line) = (0, 0f);
        for (var i = 1; i < layout.Text.Length; i++)
        {
            var y = layout.CaretAt(i).Y;
            if (i == 1) line = layout.CaretAt(0).Y;
            if (y == line) continue;
            yield return layout.Text[start..i];
            (start, line) = (i, y);
        }
        yield return layout.Text[start..];
    }
}
