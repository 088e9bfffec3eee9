namespace GameLib.Player;

/// <summary>Marks a film. Nothing is celebrated while it is to be seen.</summary>
public sealed class Film : Component
{
    protected override void OnShow() => Celebrations.instance.Films++;

    protected override void OnHide()
    {
        // The world may be about to end.
        if (World.Find<Celebrations>() is { } programme) programme.Films--;
    }
}
