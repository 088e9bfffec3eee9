/*
 * Skill slots with implicit values: Skill_1 is 0, Skill_5 is 4.
 */
namespace GameLib.Foundation;

public enum EPerfomanceSkillSlot
{
    Skill_1,
    Skill_2,
    Skill_3,
    Skill_4,
    Skill_5,
}
