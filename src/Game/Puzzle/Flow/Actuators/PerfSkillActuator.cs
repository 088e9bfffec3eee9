using System.Numerics;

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

    public bool isPerfSkillReady => false;

    /// <summary>The skill for the next play.</summary>
    public void SetPerfSkill(SPerfSkill _skill) { }
}
