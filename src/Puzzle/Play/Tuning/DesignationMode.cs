/*
 * Keeps a switch and three queues of target cells in one object of the current world, so that
 * worlds do not share them. Each dequeue takes the next cell and returns the block that lies there
 * at that moment. The queues work whether or not the switch is on.
 */
namespace GameLib.Puzzle;

/// <summary>Lets a tutorial decide where rockets, dance souls and performance skills land.</summary>
public static class DesignationMode
{
    private sealed class Shared
    {
        public bool On;
        public readonly Queue<Cell> Rockets = new(), DanceSouls = new(), PerfSkills = new();
    }

    public static bool On
    {
        get => Common.On;
        set => Common.On = value;
    }

    public static Queue<Cell> rocketTargetPlaceQ => Common.Rockets;

    public static Queue<Cell> danceSoulTargetQ => Common.DanceSouls;

    public static Queue<Cell> perfSkillTargetQ => Common.PerfSkills;

    private static Shared Common => World.Current.Single<Shared>();

    public static BaseBlock? DequeueRocketTargetBlock() => Dequeue(rocketTargetPlaceQ);

    public static BaseBlock? DequeueDanceSoulTargetBlock() => Dequeue(danceSoulTargetQ);

    public static BaseBlock? DequeuePerfSkillTargetBlock() => Dequeue(perfSkillTargetQ);

    public static void Clear()
    {
        foreach (var queue in (Queue<Cell>[])[rocketTargetPlaceQ, danceSoulTargetQ, perfSkillTargetQ]) queue.Clear();
    }

    /// <summary>
    /// The cell is spent even if no block is found there, so null means either an empty queue or a
    /// vacant cell.
    /// </summary>
    private static BaseBlock? Dequeue(Queue<Cell> cells) =>
        cells.TryDequeue(out var cell) ? PzlBoardManager.instance.GetTile(cell)?.block : null;
}
