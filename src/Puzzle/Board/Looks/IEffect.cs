namespace GameLib.Puzzle;

/// <summary>An effect that is being shown.</summary>
public interface IEffect
{
    SceneObject Object { get; }

    /// <summary>Starts it from the beginning.</summary>
    void Play();

    /// <summary>Turns it clockwise, in radians.</summary>
    void Turn(float radians);

    /// <summary>Lets it die out by itself.</summary>
    void FadeOut();
}
