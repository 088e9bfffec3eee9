namespace GameLib;

/// <summary>Whether a screen of the main menu is coming, there or going. Only one that is there takes input.</summary>
public enum ESceneStete
{
    Enter,
    Idle,
    Exit,
}
