namespace GameLib.Engine;

/// <summary>Anything that stands on a box of the interface, and so can be placed and can hold other parts.</summary>
public interface IUi
{
    UiBox Box { get; }
}
