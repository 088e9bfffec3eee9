using R3;

namespace GameLib.Puzzle;

/// <summary>
/// The skill of the rival in a score battle: a gauge that fills with every second, and obstacles that fly onto the
/// player's board when it is full.
/// </summary>
public sealed partial class NpcSkillActuator : Component
{
    public const int SKILLGAUGE_FULL = 1000;

    private const float LaunchSeconds = 0.8f;

    private readonly BlockQueue<EBlockProductID> genBlockQueue_ = new();
    private SNpcSkill npcSkillInfo_;
    private IDisposable? clock;
    private Routine? skillLaunchCrt;

    public ReactiveProperty<int> skillGauge { get; } = new(0);

    /// <summary>Whether a lesson sets the gauge by hand.</summary>
    public bool manualGaugeControl { get; set; }

    public bool IsOn => skillLaunchCrt != null;

    public bool IsSkillGaugeFull => skillGauge.Value == SKILLGAUGE_FULL;

    /// <summary>A landed normal block, which a chain can bind.</summary>
    public static bool BindBlockReplCondition(WorldTile tile) =>
        tile.block is NormBlock { state: BaseBlock.State.Land, isReplacable: true } block && BlockSpawnerFactory.instance.Spawnable(block.productID);

    /// <summary>Sets the rival, whose gauge fills with the timer's seconds.</summary>
    public void Setup(SNpcSkill _skill, PuzzleTimer _timer)
    {
        clock?.Dispose();
        clock = null;
        skillGauge.Value = 0;
        npcSkillInfo_ = _skill;
        if (npcSkillInfo_.npcId == 0) return;
        // A timer reports its whole time when it starts; that is no elapsed second. Nor are those that the bonus spends.
        clock = _timer.remainedTimeSec.Where(seconds => IsOn && seconds > 0 && !manualGaugeControl && seconds < _timer.startTimeSec)
            .Subscribe(this, static (_, rival) => rival.skillGauge.Value = Math.Min(rival.skillGauge.Value + rival.npcSkillInfo_.gauge, SKILLGAUGE_FULL));
    }

    public void On() => skillLaunchCrt ??= Start(Watch());

    public void Off()
    {
        skillLaunchCrt?.Stop();
        skillLaunchCrt = null;
    }

    /// <summary>Removes the rival's blocks without points.</summary>
    public void DestroyAllNpcSkillBlocks()
    {
        if (!SpawnPattern.TryRead(npcSkillInfo_.skillType, out var type, out var product)) return;
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.block is { isReplacable: true } block && (type == EBlockType.None ? block.productID == product : block.blockType == type))
                block.KillSelfLoudly(false);
        }
    }

    protected override void OnDestroy()
    {
        clock?.Dispose();
        skillGauge.Dispose();
    }

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Until(() => IsSkillGaugeFull && PuzzleManager.instance.state.CurrentValue is EPuzzleState.Idle or EPuzzleState.Play);
            yield return Wait.For(Launch());
        }
    }

    private IEnumerator<Wait> Launch()
    {
        var product = !SpawnPattern.TryRead(npcSkillInfo_.skillType, out var type, out var fixedProduct) ? EBlockProductID.None
            : type == EBlockType.None ? fixedProduct : PuzzleUtil.GetElementRandomlyOnArray(SpawnPattern.ProductsOf(type));
        Func<WorldTile, bool> condition = product.Group() == EBlockGroup.Bind ? BindBlockReplCondition : static tile => tile.isVacant || BindBlockReplCondition(tile);
        try
        {
            if (product != EBlockProductID.None && PuzzleUtil.TryFindBlockReplacementTargets(condition, out var targets, npcSkillInfo_.skillValue))
            {
                foreach (var target in targets) genBlockQueue_.Enqueue((target, product));
                NpcSkillGenTween();
                Object.Send(new NpcSkillActInfo());
            }
            using (PzlBoardManager.instance.BeginWork()) yield return Wait.Seconds(LaunchSeconds);
            while (genBlockQueue_.Any())
            {
                if (genBlockQueue_.Dequeue() is ({ } target, var thrown))
                    Install(target, thrown);
            }
        }
        finally
        {
            genBlockQueue_.Abandon();
        }
        skillGauge.Value = 0;
        // What was thrown onto the resting board may match.
        if (PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle) PuzzleManager.instance.SetState(EPuzzleState.Play);
    }

    private void NpcSkillGenTween()
    {
        foreach (var (target, product) in genBlockQueue_)
        {
            if (target != null)
                Looks.Now.ThrowBlock(product, Looks.Spots.npcSkillGenSpot, target.Object.Position, LaunchSeconds);
        }
    }

    private static void Install(BaseBlock target, EBlockProductID product)
    {
        if (target.baseTile is not { } tile || BlockManager.instance.Rent(product, null, tile.Object.Position) is not { } thrown) return;
        // A chain lies on top of its target; anything else replaces it.
        if (!BaseBlock.ReplaceThenKillSelfOld(target, thrown, false)) thrown.SetTile(tile);
        Looks.Now.Show(EFxType.Fx_Pzl_Performance_End, thrown.Object.Position, thrown.spriteRoot);
    }
}
