namespace GameLib.Foundation;

/// <summary>The state of the place where the player is. The main menu takes input only while idle.</summary>
public enum ESceneStete
{
    Enter,
    Idle,
    Exit,
}
