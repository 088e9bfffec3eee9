namespace GameLib;

public enum EPvpMatchingUserJoinType
{
    Off,
    On,
    VipOn,
}
