namespace GameLib;

public enum EPvpAttackType
{
    Normal,
    Special,
}
