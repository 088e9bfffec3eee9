namespace GameLib;

/// <summary>The player's performance skill.</summary>
public sealed partial class PerfSkillActuator : Component
{
    /// <summary>The normal block that charges the skill; none without one.</summary>
    public EBlockProductID soulProductID { get; set; } = EBlockProductID.None;
}
