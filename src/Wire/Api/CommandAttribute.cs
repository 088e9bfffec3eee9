namespace GameLib.Wire;

/// <summary>The path that a request goes to.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class CommandAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
