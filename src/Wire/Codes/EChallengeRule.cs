namespace GameLib.Wire;

/// <summary>What master stages forbid, or make harder.</summary>
public enum EChallengeRule
{
    None,
    NoSquare,
    NoCross,
    NoFiveMatch,
    NoRainbow,
    NoPerfSkill,
    HalfScore,
}
