using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The performance skills, and which of them each skill level offers.</summary>
public sealed class PerfSkillDataTable : DataTable<PerfSkillDataTable>, IDataTable<PerfSkillDataTable>
{
    private Dictionary<int, SPerfSkill> tablePuzzlePerfSkillDic = [];

    public List<SPerfSkill> tablePuzzlePerfSkill = [];
    public List<SPerfSkillLv> tablePuzzlePerfSkillLv = [];

    public static PerfSkillDataTable? Load() => ResourcesLoader.LoadTable<PerfSkillDataTable>("perfskill");

    public static SPerfSkill GetPerfomanceSkillInfo(int _skill_idx) => instance.tablePuzzlePerfSkillDic.GetValueOrDefault(_skill_idx);

    /// <summary>The skill that a slot offers at the player's grade.</summary>
    public static SPerfSkill GetPerfomanceSkillInfo(EPerfomanceSkillSlot _slot)
    {
        var level = GradeDataTable.GetUserGradeUpInfo(PlayerInfo.Instance.avatar.GetGrade()).skillLv;
        var row = level == 0 ? default : instance.tablePuzzlePerfSkillLv.Find(row => row.skillLv == level);
        return GetPerfomanceSkillInfo(_slot switch
        {
            EPerfomanceSkillSlot.Skill_1 => row.skill_1,
            EPerfomanceSkillSlot.Skill_2 => row.skill_2,
            EPerfomanceSkillSlot.Skill_3 => row.skill_3,
            EPerfomanceSkillSlot.Skill_4 => row.skill_4,
            _ => row.skill_5,
        });
    }

    /// <summary>The skill of a player who hasn't chosen one; 0 when the grade has none.</summary>
    public static int GetInitPerfomanceSkill() => GetPerfomanceSkillInfo(EPerfomanceSkillSlot.Skill_1).skillIndex;

    public static string GetPerfomanceSkillAnim(int _skill_idx) => GetPerfomanceSkillInfo(_skill_idx).anim;

    /// <summary>The lowest grade that opens a slot.</summary>
    public static int GetSkillUseNeedGrade(EPerfomanceSkillSlot _slot) =>
        GradeDataTable.instance.tableGradeUpgrade.Where(grade => grade.skillLv == (int)_slot + 1).Select(static grade => grade.index).DefaultIfEmpty().Min();

    protected override void Index() => tablePuzzlePerfSkillDic = tablePuzzlePerfSkill.By(static row => row.skillIndex);
}
