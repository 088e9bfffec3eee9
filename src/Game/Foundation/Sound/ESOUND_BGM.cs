/*
 * SoundManager picks and stores tracks by kind, beginning with Lancher, the zero value.
 */
namespace GameLib.Foundation;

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
