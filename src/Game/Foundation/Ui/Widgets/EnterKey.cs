namespace GameLib.Foundation;

/// <summary>Has Enter press a window's button, unless somebody types or something lies over it.</summary>
public sealed class EnterKey(Func<Button?> find) : Component, IUpdated
{
    void IUpdated.Update()
    {
        var (input, pointer) = (World.Input, World.Single<UiInput>());
        if (pointer.Focus != null || !input.WasPressed(Key.Enter)) return;
        if (find() is { IsRunning: true } answer && pointer.CanReach(answer)) answer.Click();
    }
}
