namespace GameLib.Puzzle;

/// <summary>The cause of a hit.</summary>
/// <param name="hitSource1">The type whose match or explosion hits; none for items.</param>
/// <param name="combo">The combo that the hit belongs to.</param>
/// <param name="hitSource2">The second type of two specials that were combined.</param>
public readonly record struct HitSourceData(
    EBlockType hitSource1, HitType hitType, int combo, EBlockType hitSource2 = EBlockType.None)
{
    public static HitSourceData empty { get; } = new(EBlockType.None, HitType.None, 1);

    /// <summary>A power block's shot, the only thing that reaches unbreakable blocks.</summary>
    public bool IsPowerShot => hitSource1 == EBlockType.ObstPower;
}
