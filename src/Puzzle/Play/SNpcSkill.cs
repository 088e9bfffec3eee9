namespace GameLib.Puzzle;

/// <summary>The skill of a rival. All zero stands for none.</summary>
public struct SNpcSkill
{
    public int npcId;
    public int avatarId;

    /// <summary>The amount that each second adds to the gauge.</summary>
    public int gauge;

    /// <summary>The code of the blocks that the rival throws.</summary>
    public string skillType { readonly get => field ?? ""; set; }

    /// <summary>How many blocks are thrown at once.</summary>
    public int skillValue;
}
