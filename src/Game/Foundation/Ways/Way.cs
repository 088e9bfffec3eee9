using R3;

namespace GameLib.Foundation;

/// <summary>The way from one place to the next. Its steps belong to it, and end when another way takes its place.</summary>
public sealed class Way : Stay
{
    private readonly Ways owner;

    internal Way(Ways owner) => this.owner = owner;

    /// <summary>The scene that is being loaded for the next place.</summary>
    internal string Destination { get; private set; } = "";

    /// <summary>What shows the next place besides that scene.</summary>
    internal object? Ground { get; private set; }

    /// <summary>The last place is left for good, and its belongings end.</summary>
    /// <param name="ground">What is there even if the way doesn't lead on.</param>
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

    /// <summary>The player is there.</summary>
    /// <param name="shownBy">The objects and scenes that show the place, and speak for it.</param>
    public void Arrive(params ReadOnlySpan<object?> shownBy) => owner.Arrive(this, shownBy);

    /// <summary>Takes a step that may lead on along the same way. If it doesn't, the player stays where the way has come to.</summary>
    public void LeadOn(Action? step) => owner.LeadOn(this, step);

    /// <summary>The player stays.</summary>
    public void CallOff() => owner.CallOff(this);
}
