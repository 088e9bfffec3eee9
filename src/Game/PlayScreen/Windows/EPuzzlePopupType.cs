namespace GameLib;

public enum EPuzzlePopupType
{
    GameOver,
    Exit,
    ExitLicense,
    ExitEvent,
}
