namespace GameLib.Menu;

/// <summary>The state of a main menu screen. It takes input only while idle.</summary>
public enum ESceneStete
{
    Enter,
    Idle,
    Exit,
}
