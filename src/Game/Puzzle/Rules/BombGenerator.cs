namespace GameLib;

/// <summary>Turns a special pattern into its special block.</summary>
public static class BombGenerator
{
    /// <summary>Sets up the merging of a pattern; false when its blocks can't merge, and nothing happens then.</summary>
    public static bool TryGenerateBomb(EBlockType type, IReadOnlyList<BaseBlock> blocks) => false;

    /// <summary>Has a pattern fail visibly, whose special block is forbidden.</summary>
    public static void FailToGenerateBomb(IReadOnlyList<BaseBlock> blocks) { }
}
