/*
 * Turns key presses into changes of speed, stage resets and the use of items. Speed changes go
 * through SetSpeed, which writes the clock's Pace and then refreshes the label, so the two agree.
 * Shortcuts for a play pass through InPlay, which logs an error outside the puzzle scene.
 */
using System.Globalization;
using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>The keyboard shortcuts, and the game's speed, which most of them change.</summary>
public partial class DevPresenter
{
    private static Clock Clock => World.Current.Clock;

    /// <summary>Sets the game's speed, which stays the same whatever the screens of a play do.</summary>
    private void SetSpeed(float speed)
    {
        // Steps below zero end at 0, which counts as a pause.
        Clock.Pace = MathF.Max(0, speed);
        RefreshTimeScale();
    }

    public void RefreshTimeScale() => txtTimeScale.Text = Clock.Pace == 0 ? "일시 정지" : "x" + Clock.Pace.ToString("0.##", CultureInfo.InvariantCulture);

    private void AnswerFunctionKeys()
    {
        var input = World.Input;
        if (input.WasPressed(Key.F8)) Show(!isDevMode_);
        if (input.WasPressed(Key.F9)) txtTimeScale.Shown(!txtTimeScale.Object.IsShown);
    }

    private void AnswerKeys()
    {
        var input = World.Input;
        var isShifted = input.IsHeld(Key.LeftShift) || input.IsHeld(Key.RightShift);
        var isControlled = input.IsHeld(Key.LeftControl) || input.IsHeld(Key.RightControl);
        if (input.WasPressed(Key.F5)) InPlay(() => CommendPractice("reset"));
        // Shift + 1 is item 0 and Shift + 3 is item 2, so the order of EPuzzleItemType matters.
        for (var item = 0; isShifted && item < 3; item++)
        {
            if (input.WasPressed(Key.D1 + item))
                InPlay(() => Play.UseItem((EPuzzleItemType)item));
        }
        if (input.WasPressed(Key.Slash)) ChangeSpeed(1);
        if (input.WasPressed(Key.Comma)) ChangeSpeed(-1);
        if (input.WasPressed(Key.Period)) SetSpeed(1);
        // The speed before a pause isn't kept: leaving it gives 1.
        if (input.IsHeld(Key.LeftControl) && input.WasPressed(Key.Space)) SetSpeed(Clock.Pace == 0 ? 1 : 0);

        // With Shift the speed is first rounded down: 1.7 goes up to 2 or down to 0, and with Ctrl
        // too up to 11.
        void ChangeSpeed(int way) => SetSpeed(isShifted ? MathF.Floor(Clock.Pace) + way * (isControlled ? 10 : 1) : Clock.Pace + way * 0.1f);

        void InPlay(Action run)
        {
            if (isPuzzleScene_) run();
            else LogError("퍼즐씬에서만 사용 가능한 단축키 입니다.");
        }
    }
}
