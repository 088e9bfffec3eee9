namespace GameLib.Engine;

public sealed record WindowSettings
{
    public string Title { get; init; } = "";

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>Whether the window has exactly this <see cref="Width"/> and <see cref="Height"/> on every screen, as for photographs.</summary>
    public bool IsExact { get; init; }

    /// <summary>Frames a second.</summary>
    public int FrameRate { get; init; } = 33;

    /// <summary>A clock for the frames and the world in place of the machine's, for films that don't depend on the machine's pace.</summary>
    public TimeProvider? Time { get; init; }

    /// <summary>The seed of all random numbers, where each run must be the same.</summary>
    public int? Seed { get; init; }

    /// <summary>Whether the edges of solid bodies are smoothed, where the device can. What is flat has soft edges without it.</summary>
    public bool IsMultisampled { get; init; }

    /// <summary>Whether the program passes its arguments to <see cref="ShaderHelpers.TryHelp"/> first, so that it can be started as a helper of its own.</summary>
    public bool HasHelpers { get; init; }

    /// <summary>Where to save a photograph of the window, for tests; null for none.</summary>
    public string? PhotoPath { get; init; }

    /// <summary>When to take the photograph, in seconds from the start. The program ends then.</summary>
    public float PhotoSeconds { get; init; } = 1;
}
