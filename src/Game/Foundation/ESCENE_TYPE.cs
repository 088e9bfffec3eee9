namespace GameLib.Foundation;

/// <summary>The scenes that stand alone on the screen.</summary>
public enum ESCENE_TYPE
{
    LAUNCHER,
    MAIN,
    STREET,
    INGAME,
    PUZZLE_ENTRY,
    PVP_LOADING,
    BATTLE_ROYAL_LOADING,
}
