namespace GameLib.Engine;

/// <summary>Receives a call at once when the size of its box changes.</summary>
public interface IResized
{
    void Resized();
}
