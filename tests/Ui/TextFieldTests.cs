/*
 * Checks a text field from the key or letter reported to World.Input to the text, label, caret and
 * selection that come of it. The constructor gives each test a focused field, as letters reach a
 * field only while it has the focus. The overloads of Type report keys or letters and then let
 * frames pass, while tests that need several events within one frame report them to World.Input
 * themselves. A modifier reported as held stays down until it is reported as up, so the shortcuts
 * between the two reports see it.
 */
namespace GameLib.Tests;

public sealed class TextFieldTests : UiFixture
{
    private readonly TextField field;

    public TextFieldTests()
    {
        // The field stays in its default place, so tests that add something else to press or to
        // focus put it 100 lower.
        field = Canvas.AddTextField("이름");
        Click(field);
    }

    [Fact]
    public void KoreanIsComposedAtTheCaret()
    {
        Assert.True(field.IsFocused);
        Assert.NotNull(World.Single<Display>().TypingArea);
        Type("안세요");
        Type(Key.Left);
        Type(Key.Left);
        // Text under composition shows in the label at the caret, here after the first letter, but
        // isn't part of Text until it is reported as typed.
        World.Input.Composition = "녀";
        Frame();
        Assert.Equal(("안세요", "안녀세요"), (field.Text, field.Label.Text));
        Assert.True(field.Underline.Width > 5);
        // The input method has the keys while it composes.
        Type(Key.Backspace);
        Assert.Equal("안세요", field.Text);
        // Deleting the last composed letter doesn't also delete text.
        World.Input.Composition = "";
        // Composition ends and the key goes down before the same frame, so the field must still
        // know that it was composing.
        Type(Key.Backspace);
        Assert.Equal("안세요", field.Text);
        Type("녕하");
        Assert.Equal(("안녕하세요", "안녕하세요"), (field.Text, field.Label.Text));
        // While the key that has deleted the last composed letter is still held, it deletes no text, even if it did so long before.
        Type(Key.Backspace);
        World.Input.Composition = "ㅎ";
        Frame(60);
        World.Input.Composition = "";
        World.Input.ReportKey(Key.Backspace, true);
        Frame(6);
        Assert.Equal("안녕세요", field.Text);
    }

    /// <summary>The letter before the press may have come in the same frame.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APressTakesOverWhatIsBeingComposed(bool keepsFocus)
    {
        var seen = new List<string>();
        var button = Canvas.AddButton("button_round", "보내기").At(0, -100).Size(200, 60).OnClick(() => seen.Add(field.Text));
        field.KeepsFocus = keepsFocus;
        field.OnEnd(seen.Add);
        Type("안녕하");
        // No frame passes between this letter, the composition and the press, so the field has to
        // take in both before the button's action reads its text.
        World.Input.ReportText('세');
        World.Input.Composition = "요";
        Click(button);
        Assert.All(seen, static text => Assert.Equal("안녕하세요", text));
        // Without this count an empty list would pass the check above. The click adds one entry,
        // and the end of the focus another if the field doesn't keep it.
        Assert.Equal(keepsFocus ? 1 : 2, seen.Count);
        Assert.Equal("", World.Input.Composition);
        Frame();
        Assert.Equal("안녕하세요", field.Label.Text);
    }

    [Fact]
    public void SelectionClipboardAndLimit()
    {
        field.Limit = 8;
        Type("abcdef");
        Type(Key.Left, true);
        Type(Key.Left, true);
        Assert.Equal("ef", field.Selected);
        World.Input.ReportKey(Key.LeftControl, true);
        Type(Key.X);
        Assert.Equal(("abcd", "ef"), (field.Text, World.Single<Clipboard>().Text));
        Type(Key.V);
        Type(Key.V);
        Type(Key.V);
        // Two pastes fill the limit, 4 + 2 + 2 = 8, and the third has no room left.
        Assert.Equal("abcdefef", field.Text);
        Type(Key.A);
        World.Input.ReportKey(Key.LeftControl, false);
        // The letter replaces the selected text, while the line break and the control character
        // around it are dropped.
        Type("\n한\u0007");
        Assert.Equal("한", field.Text);

        // A character that counts as two either fits or is left out, and is deleted as a whole.
        field.Limit = 2;
        // The note takes two chars, so 1 + 2 = 3 is over the limit of 2 and fits the limit of 3.
        Type("🎵");
        Assert.Equal("한", field.Text);
        field.Limit = 3;
        Type("🎵");
        Type(Key.Backspace);
        Assert.Equal("한", field.Text);
    }

    [Fact]
    public void WhatIsSeenAsOneSignIsOne()
    {
        // Both signs are several characters held together by joiners, 8 and 7 chars long. The
        // joiners must survive, while the invisible characters typed around the signs are dropped.
        const string family = "👨‍👩‍👧", star = "👩🏽‍🎤";
        Type($"\u200B\u3164{family}\u202E{star}");
        Assert.Equal(family + star, field.Text);
        Type(Key.Left);
        Type("가");
        Type(Key.Backspace);
        Type(Key.Backspace);
        Assert.Equal(star, field.Text);
        // Three more chars would hold the first person of the family and a joiner, but a sign is
        // taken whole or not at all.
        field.Limit = star.Length + 3;
        Type(family);
        Assert.Equal(star, field.Text);
        // Pasting composes the single Korean letters into syllables, makes one space of the line
        // break inside and drops the one at the end. The result has 3 chars, which just fits the
        // limit, so the limit must apply after this.
        World.Single<Clipboard>().Text = "\u1112\u1161\u11AB\r\n\u110C\u116E\u11AF\n";
        World.Input.ReportKey(Key.LeftControl, true);
        Type(Key.V);
        Assert.Equal("한 줄" + star, field.Text);
    }

    /// <summary>Both keys may be up again before the frame begins, or the window may have lost the focus.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShortcutCountsHoweverShort(bool isLeft)
    {
        Type("춤");
        World.Input.ReportKey(Key.LeftControl, true);
        Frame();
        // The key goes down and up again, or everything is released, before the next frame, so the
        // field must go by what was pressed and not by what is still held.
        World.Input.ReportKey(Key.A, true);
        if (isLeft)
        {
            World.Input.ReleaseAll();
        }
        else
        {
            World.Input.ReportKey(Key.LeftControl, false);
            World.Input.ReportKey(Key.A, false);
        }
        Frame();
        Assert.Equal("춤", field.Selected);
        Frame();
        Assert.False(World.Input.IsHeld(Key.A) || World.Input.IsHeld(Key.LeftControl));
    }

    [Fact]
    public void PasswordsStayHiddenAndKeysRepeat()
    {
        field.IsPassword = true;
        Type("secret");
        Assert.Equal("••••••", field.Label.Text);
        World.Input.ReportKey(Key.LeftControl, true);
        Type(Key.A);
        Type(Key.C);
        World.Input.ReportKey(Key.LeftControl, false);
        Assert.Equal("", World.Single<Clipboard>().Text);
        // This ends the selection. Otherwise the first Backspace would delete everything at once,
        // and the test would say nothing about repeated keys.
        Type(Key.End);
        World.Input.ReportKey(Key.Backspace, true);
        // One second of holding the key must delete all six letters.
        Frame(60);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void FocusMovesOnAndEnds()
    {
        var log = new List<string>();
        var second = Canvas.AddTextField().At(0, -100).OnSubmit(t => log.Add($"submit {t}"));
        Type(Key.Tab);
        Assert.True(second.IsFocused);
        Type("go");
        // Enter with Alt changes the size of the window, and doesn't send the text.
        World.Input.ReportKey(Key.LeftAlt, true);
        Type(Key.Enter);
        World.Input.ReportKey(Key.LeftAlt, false);
        Assert.Empty(log);
        Type(Key.Enter);
        World.Input.ReportDown(new(5, 5));
        Frame();
        Assert.False(second.IsFocused);
        Assert.Null(World.Single<Display>().TypingArea);
        Type("lost");
        Assert.Equal(["submit go"], log);
        second.KeepsFocus = true;
        second.Focus();
        World.Input.ReportDown(new(5, 5));
        Frame();
        Assert.True(second.IsFocused);
        // Hiding the field takes the focus away at once, without a frame, even though it keeps its
        // focus when the player presses elsewhere.
        second.Object.IsShown = false;
        Assert.Null(World.Single<UiInput>().Focus);
    }

    [Fact]
    public void TabLeadsOnlyWhereAClickWould()
    {
        var second = Canvas.AddTextField().At(0, -100);
        // The panel covers the second field, so a click there wouldn't reach it, and Tab must pass
        // it over in both directions.
        var window = Canvas.AddImage("panel").At(0, -100).Size(600, 100);
        foreach (var isBack in (bool[])[false, true])
        {
            Type("춤");
            Type(Key.Tab, isBack);
        }
        // The text isn't selected either, or the next letter would replace it.
        Assert.Equal((true, "춤춤"), (field.IsFocused, field.Text));
        window.Hidden();
        Type(Key.Tab, true);
        Assert.True(second.IsFocused);
    }

    [Fact]
    public void ALongTextFollowsTheCaret()
    {
        Type(string.Concat(Enumerable.Repeat("긴 글 ", 30)));
        var view = field.Line.Parent!;
        Assert.True(field.Line.Width > view.Width);
        // The caret is at the end of a line wider than its view, so the line must have moved left
        // until the caret touches the right edge. Home brings back the left one.
        Assert.Equal(PixelOf(view, 1).X, PixelOf(field.Caret, 1).X, 1f);
        Type(Key.Home);
        Assert.Equal(PixelOf(view, 0).X, PixelOf(field.Caret, 0).X, 1f);
    }
}
