namespace GameLib;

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
