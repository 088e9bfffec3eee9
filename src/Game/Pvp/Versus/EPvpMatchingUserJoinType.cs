/*
 * Tells PvpMatchingUserUI whether a place is empty, and which backing it gets.
 */
namespace GameLib.Pvp;

public enum EPvpMatchingUserJoinType
{
    Off,
    On,
    VipOn,
}
