namespace GameLib;

/// <summary>The kinds of music.</summary>
public enum ESOUND_BGM
{
    Lancher,
    Create,
    Main,
    Ingame,
    BattleRoyal,
    StarSquareVendor,
    StarSquareWorldBoss,
}
