namespace GameLib.Tests;

public sealed class ReturnedKeysTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <param name="before">What the input method was composing.</param>
    /// <param name="typed">The text that it finished because of the presses.</param>
    /// <param name="after">What it composes after the presses.</param>
    [Theory]
    [InlineData("요", "요", "", "Enter", "Enter")]
    [InlineData("", "", "", "Enter", "Enter")]
    [InlineData("", "", "", "Backspace", "Backspace")]
    [InlineData("", "", "", "1 blank", "1 ")]
    [InlineData("요", "요", "ㄱ", "1 r", "1")]
    // The input method uses the press to change a syllable, or to begin one.
    [InlineData("하", "", "ㅎ", "Backspace", "")]
    [InlineData("ㅎ", "", "하", "k", "")]
    [InlineData("", "", "ㅎ", "1", "")]
    // The input method uses the press to change the language.
    [InlineData("", "", "", "Blank", "")]
    // Other input methods use a press to confirm a word, or turn it into a character of their own.
    [InlineData("に", "に", "", "Enter", "")]
    [InlineData("", "，", "", "1", "")]
    public void OnlyWhatTheInputMethodDoesNotUseIsGivenBack(string before, string typed, string after, string presses, string reported)
    {
        var input = world.Input;
        var keys = new ReturnedKeys(input);
        input.Composition = before;
        foreach (var press in presses.Split(' '))
        {
            keys.Press(press switch
            {
                "blank" => new KeyStroke(Key.Space, ' '),
                "Blank" => new KeyStroke(Key.Space, ' ', IsShifted: true),
                { Length: 1 } => new KeyStroke(null, press[0]),
                _ => new KeyStroke(Enum.Parse<Key>(press), '\0'),
            });
        }
        keys.Finish(typed);
        input.Composition = after;
        keys.Decide();
        world.Step(0.03f);
        Assert.Equal(reported, string.Concat(input.Text) + string.Concat(((Key[])[Key.Enter, Key.Backspace]).Where(input.WasPressed)));
    }

    /// <summary>A text field closes at one of the presses, and another one opens while the key is held and repeats itself.</summary>
    [Fact]
    public void EachPressOfAReturnedKeyCountsOnce()
    {
        var keys = new ReturnedKeys(world.Input);
        var presses = 0;
        for (var i = 0; i < 2; i++)
        {
            Press();
            Press();
            Assert.True(keys.HoldsKeys);
            keys.Press(new KeyStroke(Key.Enter, '\0'));
            keys.Release(Key.Enter);
            Frame();
            Assert.False(keys.HoldsKeys);
            Frame();
        }
        Assert.Equal(2, presses);

        // The window loses the focus, so it never hears that the key was released.
        Press();
        world.Input.ReleaseAll();
        keys.Forget();
        Frame();
        Press();
        Assert.Equal(4, presses);

        void Press()
        {
            keys.Press(new KeyStroke(Key.Enter, '\0'));
            Frame();
        }

        void Frame()
        {
            keys.Decide();
            world.Step(0.03f);
            if (world.Input.WasPressed(Key.Enter)) presses++;
        }
    }

    [Fact]
    public void APressThatWasPassedOnCountsOnceAndAQuickReleaseIsKept()
    {
        var keys = new ReturnedKeys(world.Input);
        keys.Press(new KeyStroke(Key.Enter, '\0'));
        keys.PassOn();
        keys.Press(new KeyStroke(Key.Left, '\0'));
        keys.Release(Key.Left);
        keys.Decide();
        world.Step(0.03f);
        Assert.Equal((false, true), (world.Input.WasPressed(Key.Enter), world.Input.WasPressed(Key.Left)));
        world.Step(0.03f);
        Assert.False(world.Input.IsHeld(Key.Left));
    }
}
