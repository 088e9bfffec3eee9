/*
 * Holds the play's references to its actuators and its timer, through which the states and the
 * actuators themselves reach one another. FindActuators fills them all, taking the component that
 * the play's object already has or adding a new one. Until it has run they are null, although
 * their types don't say so, so it has to come before any use.
 */
namespace GameLib.Puzzle;

/// <summary>The actuators, which act on the board beside the player's swipes: components on the play's own object.</summary>
public partial class PuzzleManager
{
    public PuzzleItemActuator itemActuator_ { get; private set; } = null!;

    public PerfSkillActuator perfSkillActuator_ { get; private set; } = null!;

    public NpcSkillActuator npcSkillActuator_ { get; private set; } = null!;

    public WorldBossActuator worldBossActuator_ { get; private set; } = null!;

    public RedZoneActuator redZoneActuator_ { get; private set; } = null!;

    public DanceActuator danceActuator_ { get; private set; } = null!;

    public PuzzlePVPController pvpController_ { get; private set; } = null!;

    public BlockTouchingActuator blockTouchingActuator_ { get; private set; } = null!;

    public PuzzleMatchHinter matchHinter_ { get; private set; } = null!;

    public PuzzleTileFlowMaker tileFlowMaker_ { get; private set; } = null!;

    /// <summary>
    /// Using an item pauses it, and while it isn't running the world boss starts no blow.
    /// </summary>
    public PuzzleTimer singleGameTimer { get; private set; } = null!;

    /// <summary>
    /// Running it again finds the same components, so their state is kept.
    /// </summary>
    private void FindActuators()
    {
        itemActuator_ = Object.GetOrAdd<PuzzleItemActuator>();
        npcSkillActuator_ = Object.GetOrAdd<NpcSkillActuator>();
        worldBossActuator_ = Object.GetOrAdd<WorldBossActuator>();
        perfSkillActuator_ = Object.GetOrAdd<PerfSkillActuator>();
        redZoneActuator_ = Object.GetOrAdd<RedZoneActuator>();
        pvpController_ = Object.GetOrAdd<PuzzlePVPController>();
        matchHinter_ = Object.GetOrAdd<PuzzleMatchHinter>();
        danceActuator_ = Object.GetOrAdd<DanceActuator>();
        tileFlowMaker_ = Object.GetOrAdd<PuzzleTileFlowMaker>();
        blockTouchingActuator_ = Object.GetOrAdd<BlockTouchingActuator>();
        singleGameTimer = Object.GetOrAdd<PuzzleTimer>();
    }
}
