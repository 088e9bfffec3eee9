namespace GameLib.Engine;

/// <summary>Is told at once when its box has another size.</summary>
public interface IResized
{
    void Resized();
}
