namespace GameLib;

/// <summary>The skill of the opponent in a score battle. Opponents don't use any yet.</summary>
public sealed partial class NpcSkillActuator : Component
{
    public void Setup(int _npc_idx, PuzzleTimer _timer) { }

    public void On() { }

    public void Off() { }

    public void DestroyAllNpcSkillBlocks() { }
}
