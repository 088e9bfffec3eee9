namespace GameLib.Wire;

/// <summary>The rules by which master stages forbid something.</summary>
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
