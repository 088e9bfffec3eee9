/*
 * Names three kinds of star; None is the default value.
 */
namespace GameLib.PlayScreen;

public enum EStarKind
{
    None,
    Normal,
    Master,
}
