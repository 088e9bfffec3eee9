namespace GameLib.Player;

/// <summary>Marks an object as a film. Nothing is celebrated while one is shown.</summary>
public sealed class Film : Component
{
    protected override void OnShow() => Celebrations.instance.Films++;

    protected override void OnHide()
    {
        // When the game closes, the celebrations may be gone already.
        if (World.Find<Celebrations>() is { } programme) programme.Films--;
    }
}
