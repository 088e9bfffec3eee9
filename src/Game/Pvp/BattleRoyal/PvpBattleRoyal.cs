namespace GameLib;

/// <summary>A battle among many players. There are none yet.</summary>
public sealed class PvpBattleRoyal : PvpCore
{
    /// <summary>The stage of the battle as its server announces it.</summary>
    public int currBattleRoyalStage { get; set; }

    /// <summary>When the next battle begins and ends, by the server's clock.</summary>
    public SSchedule schedule { get; set; }

    /// <summary>Who still dances, the player among them.</summary>
    public List<long> battleRoyalAliveUsers { get; } = [];

    public override void InitPlayerInfo() => battleRoyalAliveUsers.Clear();

    public bool IsBattleRoyalProgress() => ANetManager.Instance.unixTimeStamp is var now && now > schedule.fr && now < schedule.to;
}
