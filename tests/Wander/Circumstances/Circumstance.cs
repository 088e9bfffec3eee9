namespace GameLib.Tests;

/// <summary>Something in players' lives that the game must get along with. Its ToString() is part of the description of the world that a test prints.</summary>
internal abstract class Circumstance
{
    /// <summary>Called before anything runs.</summary>
    public virtual void Prepare(Surroundings life)
    {
    }

    /// <summary>Called whenever a game starts.</summary>
    public virtual void Begin(Surroundings life, PlayersMachine machine)
    {
    }

    /// <summary>Called now and then, while nobody is doing anything.</summary>
    public virtual void Happen(Surroundings life, PlayersMachine machine)
    {
    }

    /// <summary>Called when everything is over.</summary>
    public virtual void End()
    {
    }
}
