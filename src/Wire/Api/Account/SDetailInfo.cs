namespace GameLib.Wire;

/// <summary>The contents of a player's detail card. A rank of 0 is none.</summary>
public sealed record SDetailInfo
{
    public long rankExp, rankFp, rankBsp;
    public int stageClear;
    public string comment = "";
    public SDualRecord duelRecord;
    public SBattleRoyalRecord brRecord;
}
