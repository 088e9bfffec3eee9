using R3;

namespace GameLib.Foundation;

/// <summary>The player's way from one place to the next. Callbacks of its steps belong to it, and no longer run once another way has taken its place.</summary>
public sealed class Way : Stay
{
    private readonly Ways owner;

    internal Way(Ways owner) => this.owner = owner;

    /// <summary>The scene that is being loaded for the next place.</summary>
    internal string Destination { get; private set; } = "";

    /// <summary>The scene or panel that shows the next place besides the scene that is being loaded; null without one.</summary>
    internal object? Ground { get; private set; }

    /// <summary>Ends the stay at the last place for good.</summary>
    /// <param name="ground">The scene or panel where the player is if the way is called off.</param>
    public void Leave(object? ground = null)
    {
        Ground = ground;
        owner.Leave(ground);
    }

    /// <summary>Loads the scene of the next place. The player is there as soon as it is loaded.</summary>
    /// <param name="load">The scene that is being loaded.</param>
    /// <param name="ground">The scene below it, if that is a part of the place.</param>
    public SceneLoad Follow(SceneLoad load, object? ground = null)
    {
        Destination = load.Name;
        Log.Info($"On the way to {load.Name}");
        Own(Disposable.Create(load.Abandon));
        Leave(ground);
        return load;
    }

    /// <summary>Ends the way: the player has arrived at the next place.</summary>
    /// <param name="shownBy">The objects and scenes that show the place. Components in them belong to the new stay.</param>
    public void Arrive(params ReadOnlySpan<object?> shownBy) => owner.Arrive(this, shownBy);

    /// <summary>
    /// Runs a step that may begin the next way, although this one is still under way. If it doesn't, the player stays where this way has
    /// led.
    /// </summary>
    public void LeadOn(Action? step) => owner.LeadOn(this, step);

    /// <summary>Gives up the way. The player stays.</summary>
    public void CallOff() => owner.CallOff(this);
}
