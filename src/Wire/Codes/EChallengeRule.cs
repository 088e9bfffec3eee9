namespace GameLib;

/// <summary>What a master stage forbids.</summary>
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
