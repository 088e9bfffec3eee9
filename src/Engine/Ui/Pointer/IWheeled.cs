namespace GameLib.Engine;

/// <summary>Answers the mouse wheel while the pointer is over it.</summary>
public interface IWheeled
{
    void Wheeled(float notches);
}
