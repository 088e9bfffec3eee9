namespace GameLib.Engine;

/// <summary>What is built below this object has the pictures of another colour, where the skin has such.</summary>
public sealed class SkinColour(string name) : Component
{
    public string Name => name;
}
