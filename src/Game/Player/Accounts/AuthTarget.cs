/*
 * Lists the kinds of account; their numbers are stored, so the order must stay.
 */
namespace GameLib.Player;

public enum AuthTarget
{
    None,
    Google,
    Apple,
    Guest,
}
