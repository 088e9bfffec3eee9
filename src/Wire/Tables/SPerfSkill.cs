namespace GameLib.Wire;

/// <summary>A performance skill. All zero stands for none.</summary>
public struct SPerfSkill
{
    public int skillIndex;

    /// <summary>The colour, from 1, whose blocks charge the skill.</summary>
    public int block;

    /// <summary>1 square, 2 row, 3 column, 4 five-match and 5 rainbow bombs.</summary>
    public int type;

    /// <summary>How many bombs it makes.</summary>
    public int bombNum;

    /// <summary>How many blocks charge it.</summary>
    public int needBlock;

    public int skillScore;

    /// <summary>The avatar's animation while the skill is used.</summary>
    public string anim { readonly get => field ?? ""; set; }
}
