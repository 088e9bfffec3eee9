namespace GameLib.Wire;

/// <summary>The skills on offer at a skill level; 0 for none.</summary>
public struct SPerfSkillLv
{
    public int skillLv;
    public int skill_1;
    public int skill_2;
    public int skill_3;
    public int skill_4;
    public int skill_5;
}
