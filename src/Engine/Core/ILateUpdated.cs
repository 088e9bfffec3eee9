namespace GameLib.Engine;

/// <summary>Stepped once a frame after all routines and tweens, to follow what they moved.</summary>
public interface ILateUpdated
{
    void LateUpdate();
}
