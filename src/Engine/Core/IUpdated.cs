namespace GameLib.Engine;

/// <summary>Stepped once a frame while running, in the order in which the components woke.</summary>
public interface IUpdated
{
    void Update();
}
