namespace GameLib;

/// <summary>How far any mission is, as the server counts it.</summary>
public static class MissionState
{
    public const int Open = 0, RewardReady = 1, Rewarded = 2;
}
