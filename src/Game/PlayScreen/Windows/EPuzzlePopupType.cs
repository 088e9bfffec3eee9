/*
 * Tells the popup for a lost play from those for leaving.
 */
namespace GameLib.PlayScreen;

public enum EPuzzlePopupType
{
    GameOver,
    Exit,
    ExitLicense,
    ExitEvent,
}
