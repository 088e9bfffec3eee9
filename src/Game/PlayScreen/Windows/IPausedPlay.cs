namespace GameLib.PlayScreen;

/// <summary>A play that can stand still while the player thinks about leaving it.</summary>
public interface IPausedPlay
{
    /// <summary>The speed of the play while it doesn't stand still.</summary>
    float Speed { get; }

    /// <summary>Whether the play may begin again at once.</summary>
    bool CanRestart { get; }

    void ReturnToMain();

    void Restart();
}
