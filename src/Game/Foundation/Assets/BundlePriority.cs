namespace GameLib;

/// <summary>How long an opened bundle stays.</summary>
public static class BundlePriority
{
    /// <summary>For the whole run, as the data tables do.</summary>
    public const int Kept = 1;

    /// <summary>For some minutes after the last use.</summary>
    public const int Timed = 2;

    /// <summary>Until the main scene is entered.</summary>
    public const int Scene = 3;
}
