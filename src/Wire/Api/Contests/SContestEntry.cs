namespace GameLib.Wire;

/// <summary>An entry in a contest.</summary>
public sealed record SContestEntry
{
    public int aId;
    public long sn;
    public SAvatarInfo avatar;

    /// <summary>The pose.</summary>
    public string motion = "";

    public string comments = "";
    public float rating;
    public int voteCnt, winCnt, top1Cnt, top4Cnt, top8Cnt;
}
