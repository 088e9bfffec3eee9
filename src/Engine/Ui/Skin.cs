using System.Numerics;

namespace GameLib.Engine;

/// <summary>The look that all controls share: where pictures are found by name, and how texts look unless they say otherwise.</summary>
public sealed class Skin
{
    /// <summary>Looks a picture up in whatever bundles are loaded. Without it nothing has pictures.</summary>
    public Func<string, Picture?>? Find { get; set; }

    /// <summary>The pictures that come in several colours: those of the colour "teal" have names that end in "_teal".</summary>
    public IReadOnlySet<string> Coloured { get; set; } = new HashSet<string>();

    public TextStyle Text { get; set; } = 26;

    public TextStyle Button { get; set; } = new(28) { Outline = 2, OutlineColour = new Vector4(0.1f, 0.03f, 0.25f, 0.8f) };

    /// <summary>The face of a button that can't be pressed.</summary>
    public Material Disabled { get; } = new() { Grey = 0.85f };

    /// <summary>The colour behind selected text.</summary>
    public Vector4 Selection { get; set; } = new(0.2f, 0.6f, 0.9f, 0.6f);

    /// <summary>Finds a picture. If it comes in several colours, it has that of the part that shows it.</summary>
    public Picture? Picture(string name, IUi part) =>
        Picture(Coloured.Contains(name) && part.Box.Object.GetAbove<SkinColour>() is { } colour ? $"{name}_{colour.Name}" : name);

    public Picture? Picture(string name)
    {
        if (Find is not { } find) return null;
        var found = find(name);
        if (found == null) Missing.Tell($"picture \"{name}\"");
        return found;
    }
}
