namespace GameLib.Engine;

/// <summary>Gives what is built below this object the pictures of another colour, where the skin has them.</summary>
public sealed class SkinColour(string name) : Component
{
    public string Name => name;
}
