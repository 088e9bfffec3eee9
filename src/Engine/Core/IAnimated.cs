namespace GameLib.Engine;

/// <summary>Takes its pose once a frame, when all routines and tweens have run and before the late updates.</summary>
public interface IAnimated
{
    void Animate();
}
