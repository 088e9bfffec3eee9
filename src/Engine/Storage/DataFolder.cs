namespace GameLib.Engine;

/// <summary>The folder of the player's own data: settings, downloads, logs.</summary>
public static class DataFolder
{
    private const string Name = "Encore";

    /// <summary>The environment variable that names another folder, for tests and for trying things without touching the player's data.</summary>
    public const string Variable = "ENCORE_DATA";

    public static string Path { get; } = Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } chosen
        ? System.IO.Path.GetFullPath(chosen)
        : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), Name);
}
