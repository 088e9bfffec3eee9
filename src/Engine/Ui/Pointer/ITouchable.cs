namespace GameLib.Engine;

/// <summary>A box at which the pointer stops. Its touches go to the nearest parts above that take them.</summary>
public interface ITouchable : IUi
{
    bool IsTouchable { get; }
}
