namespace GameLib.Engine;

public sealed record WindowSettings
{
    public string Title { get; init; } = "";

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>Whether the window is that large on every screen, as for photographs.</summary>
    public bool IsExact { get; init; }

    /// <summary>Frames a second.</summary>
    public int FrameRate { get; init; } = 33;

    /// <summary>What the frames and the world go by instead of the machine's clock, for films that don't depend on the machine's pace.</summary>
    public TimeProvider? Time { get; init; }

    /// <summary>What chance begins with, where each run must be the same.</summary>
    public int? Seed { get; init; }

    /// <summary>Smooth edges of solid bodies, where the device can. What is flat has soft edges without it.</summary>
    public bool IsMultisampled { get; init; }

    /// <summary>Whether the program passes its arguments to <see cref="ShaderHelpers.TryHelp"/> first, so that it can be started as a helper of its own.</summary>
    public bool HasHelpers { get; init; }

    /// <summary>Where to save a photograph of the window, for tests; null for none.</summary>
    public string? PhotoPath { get; init; }

    /// <summary>When to take it, counted from the start. The program ends then.</summary>
    public float PhotoSeconds { get; init; } = 1;
}
