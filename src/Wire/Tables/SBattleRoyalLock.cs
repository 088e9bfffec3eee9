namespace GameLib.Wire;

/// <summary>Cells that a battle's board loses.</summary>
public struct SBattleRoyalLock
{
    public int stage;

    /// <summary>In seconds of play.</summary>
    public int lockTime;

    /// <summary>Written as x,y/x,y.</summary>
    public string lockPos { readonly get => field ?? ""; set; }
}
