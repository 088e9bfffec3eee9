namespace GameLib.Wire;

/// <summary>The conditions and rewards of a license grade.</summary>
public struct SGradeUpgrade
{
    public int index;

    /// <summary>The player's level.</summary>
    public int needLv;

    /// <summary>The fashion level.</summary>
    public int needFLv;

    /// <summary>The stage that must have been cleared.</summary>
    public int needStage;

    /// <summary>In percent.</summary>
    public int incScore;

    public int incDen;
    public int addMoves;
    public int skillLv;

    /// <summary>The price of a try.</summary>
    public int gstageDen;

    public int gstagePhase;

    public string gstageSet { readonly get => field ?? ""; set; }
}
