namespace GameLib.Foundation;

/// <summary>How long an opened bundle stays.</summary>
public static class BundlePriority
{
    /// <summary>The bundle stays for the whole run, as the data tables do.</summary>
    public const int Kept = 1;

    /// <summary>The bundle stays for some minutes after the last use.</summary>
    public const int Timed = 2;

    /// <summary>The bundle stays until the main scene is entered.</summary>
    public const int Scene = 3;
}
