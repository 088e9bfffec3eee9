namespace GameLib.Wire;

/// <summary>The states of a mission, as the server numbers them.</summary>
public static class MissionState
{
    public const int Open = 0, RewardReady = 1, Rewarded = 2;
}
