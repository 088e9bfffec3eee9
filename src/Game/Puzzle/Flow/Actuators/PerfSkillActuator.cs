using System.Numerics;
using R3;

namespace GameLib;

/// <summary>The player's performance skill. It never charges yet.</summary>
public sealed partial class PerfSkillActuator : Component
{
    /// <summary>The normal block that charges the skill; none without one.</summary>
    public EBlockProductID soulProductID { get; set; } = EBlockProductID.None;

    /// <summary>The bomb that the skill makes.</summary>
    public EBlockProductID bombProductID { get; set; } = EBlockProductID.None;

    /// <summary>Where the souls fly to.</summary>
    public Vector3 perfSkillSrcCollSpot { get; set; }

    /// <summary>Souls that have arrived since the skill last went off.</summary>
    public ReactiveProperty<int> curSoulCollCnt { get; } = new(0);

    /// <summary>Souls that charge the skill; 0 without one.</summary>
    public int fillSoulCnt { get; set; }

    public ReactiveProperty<bool> isPerfSkillReady { get; } = new(false);

    /// <summary>The skill for the next play.</summary>
    public void SetPerfSkill(SPerfSkill _skill) { }

    /// <summary>Sets the skill off. It is announced, but makes no bombs yet.</summary>
    public void Act()
    {
        ClearPerfSkill();
        Object.Send(new PerfSkillActInfo());
    }

    public void ClearPerfSkill()
    {
        curSoulCollCnt.Value = 0;
        isPerfSkillReady.Value = false;
    }
}
