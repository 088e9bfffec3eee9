namespace GameLib.Foundation;

/// <summary>Closes a small panel as soon as anything else is touched, since it lies over what the player wants to see next.</summary>
/// <param name="opener">The button that opens and closes it.</param>
internal sealed class GoesWithTouch(Button opener) : Component, IUpdated
{
    public void Update()
    {
        if (!World.Input.PointerPressed) return;
        for (var at = World.Single<UiInput>().Find(World.Input.Pointer); at != null; at = at.Parent)
        {
            if (at == Object || at == opener.Object)
                return;
        }
        Object.IsShown = false;
    }
}
