namespace GameLib.Foundation;

/// <summary>Has Enter press a window's button, unless somebody types or something lies over it.</summary>
public sealed class EnterKey(Func<Button?> find) : Component, IUpdated
{
    void IUpdated.Update()
    {
        var (input, pointer) = (World.Input, World.Single<UiInput>());
        // With Alt, Enter changes to full screen.
        if (pointer.Focus != null || !input.WasPressed(Key.Enter) || input.IsHeld(Key.LeftAlt) || input.IsHeld(Key.RightAlt)) return;
        if (find() is { IsRunning: true } answer && pointer.CanReach(answer)) answer.Click();
    }
}
