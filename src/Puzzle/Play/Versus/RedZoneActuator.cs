using R3;

namespace GameLib.Puzzle;

/// <summary>Takes the outer cells of a battle's board, by the battle's schedule.</summary>
public sealed class RedZoneActuator : Component, IUpdated
{
    /// <summary>How long cells are marked before they are removed.</summary>
    private const int WarningSeconds = 3;

    private const float RemovalDelay = 0.1f;

    /// <summary>The fewer blocks are left, the faster the board's rim pulses. Each count applies below its number of blocks.</summary>
    private static readonly (int Blocks, int Count)[] pulses = [(10, 3), (20, 2), (40, 1)];

    private const float PulseStrength = 0.7f;

    private readonly Dictionary<WorldTile, FxRental> warningFxs_ = [];
    private readonly List<WorldTile> removalTiles_ = [];
    private readonly Subject<Unit> warnings = new();
    private int elapsedTimeSec_;
    private Routine? activatorCrt_;

    /// <summary>Whether cells are about to be removed, during which nobody may swap.</summary>
    public bool IsRedAlertOn { get; private set; }

    /// <summary>Published when more cells have been marked for removal.</summary>
    public Observable<Unit> Warnings => warnings;

    public bool IsRedZoneActivating => activatorCrt_ != null;

    private double Now => PuzzleManager.instance.setup.Clock?.Invoke() ?? World.Clock.Time;

    /// <param name="since">When the play began, by its clock; null for now.</param>
    public void On(double? since = null)
    {
        Off();
        Start(Schedule(since ?? Now));
        Start(PulseRim());
    }

    public void Off()
    {
        StopRoutines();
        activatorCrt_ = null;
        elapsedTimeSec_ = 0;
        IsRedAlertOn = false;
        removalTiles_.Clear();
        foreach (var warning in warningFxs_.Values) warning.Dispose();
        warningFxs_.Clear();
    }

    /// <summary>Removes the marked cells as soon as the board rests.</summary>
    public void Update()
    {
        if (!IsRedAlertOn || IsRedZoneActivating || PuzzleManager.instance.state.CurrentValue != EPuzzleState.Idle || PzlBoardManager.instance.IsRearranging) return;
        activatorCrt_ = Start(Remove());
    }

    protected override void OnDestroy() => warnings.Dispose();

    private static IEnumerable<WorldTile> CellsDueAt(int second) => PuzzleManager.instance.setup.RedZone.TryGetValue(second, out var cells)
        ? cells.Select(static cell => PzlBoardManager.instance.GetTile(cell)).OfType<WorldTile>()
        : [];

    /// <summary>
    /// Counts the seconds since the start, of which one long frame may hold several. Marks the cells that will soon be removed, and hands
    /// over those whose time has come.
    /// </summary>
    private IEnumerator<Wait> Schedule(double start)
    {
        while (true)
        {
            while (Now - start < elapsedTimeSec_ + 1) yield return Wait.Frame;
            elapsedTimeSec_++;
            var warned = warningFxs_.Count;
            foreach (var tile in CellsDueAt(elapsedTimeSec_ + WarningSeconds))
                warningFxs_.TryAdd(tile, new FxRental(Looks.Now.Show(EFxType.Fx_Pzl_RedZone_Warning, tile.Object.Position)));
            if (warningFxs_.Count > warned)
            {
                Looks.Now.Play(ESOUND_EFFECT.battleroyal_redzone);
                warnings.OnNext(Unit.Default);
            }
            removalTiles_.AddRange(CellsDueAt(elapsedTimeSec_));
            if (removalTiles_.Count > 0 && !IsRedZoneActivating) IsRedAlertOn = true;
        }
    }

    private IEnumerator<Wait> Remove()
    {
        WorldTile[] tiles = [.. removalTiles_.Distinct()];
        removalTiles_.Clear();
        IsRedAlertOn = false;
        foreach (var tile in tiles) tile.Lock();
        var isRemoved = false;
        try
        {
            yield return Wait.Seconds(RemovalDelay);
            isRemoved = true;
        }
        finally
        {
            if (!isRemoved)
                foreach (var tile in tiles) tile.Unlock();
        }
        foreach (var tile in tiles)
        {
            if (warningFxs_.Remove(tile, out var warning))
                warning.Dispose();
        }
        PzlBoardManager.instance.RemoveRedZone(tiles);
        activatorCrt_ = null;
        PuzzleManager.instance.HandleFrozen();
    }

    private IEnumerator<Wait> PulseRim()
    {
        var board = PzlBoardManager.instance;
        board.ShowAlertOutlines();
        while (true)
        {
            var left = board.EnabledAllTilesQuery().Count(static tile => tile.GetMainBlock() is NormBlock or BombBlock);
            if (Array.Find(pulses, pulse => left < pulse.Blocks) is { Count: > 0 } fastest) board.PlayAlertOutlines(PulseStrength, fastest.Count);
            yield return Wait.Seconds(1);
        }
    }
}
