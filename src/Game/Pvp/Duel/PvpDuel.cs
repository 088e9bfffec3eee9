namespace GameLib;

/// <summary>A duel with another player. There are none yet.</summary>
public sealed class PvpDuel
{
    /// <summary>How the entry is paid: 2 for a film that was watched.</summary>
    public int usingHaertType { get; set; }

    /// <summary>Whether the player waits for a ranked duel.</summary>
    public bool isRankQueueRegist { get; set; }

    /// <summary>Who the player meets.</summary>
    public List<long> dualOtherSnList { get; } = [];

    public void InitPlayerInfo() { }
}
