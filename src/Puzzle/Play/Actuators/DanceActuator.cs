using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// Dance time. Some blocks hold a dance card, which flies to a slot when its block breaks in play; the third card brings the avatar onto
/// the stage, and for a while everything scores more. The rules set how long that is, not the screens that show it.
/// </summary>
public sealed partial class DanceActuator : Component
{
    public const int COLLECT_MAX_CNT = 3;
    public const int DANCESOUL_FULL_SPECIAL_SCORE = 3000;

    /// <summary>The points for each further card during dance time.</summary>
    public const int DANCESOUL_EXTRA_COLLECT_BONUS = 500;

    /// <summary>How long dance time lasts.</summary>
    public const float Seconds = 10;

    /// <summary>The second of dance time from which the avatar's own dances count.</summary>
    public const float ScoreSeconds = 4;

    private const int DANCESOUL_FULL_NORMAL_SCORE = 1000;
    private const float FlightSeconds = 1.4f;

    /// <summary>Where a block shows its card.</summary>
    private static readonly Vector3 cardOffset = new(0.207f, -0.139f, 0);

    private readonly ReactiveProperty<bool> danceTime = new(false);
    private readonly List<DanceSoulInfo> collectedSouls_ = [];
    private Routine? show;

    /// <summary>How many cards have reached their slots.</summary>
    private int landed;

    /// <summary>Whether new blocks may hold cards.</summary>
    public bool IsOn { get; private set; }

    public bool IsDanceTimeNow => danceTime.Value;

    public Observable<bool> ObserveDanceTime() => danceTime;

    /// <summary>Whether new blocks bring cards by chance.</summary>
    public bool DealsCards { get; set; } = true;

    public void On()
    {
        Reset();
        IsOn = true;
    }

    public void Off()
    {
        Reset();
        IsOn = false;
    }

    /// <summary>The number of collected cards, including those still flying.</summary>
    public int GetSoulCount() => collectedSouls_.Count;

    public DanceSoulInfo GetSoulInfo(int _idx) => collectedSouls_[_idx];

    public void FinishDanceTime()
    {
        show?.Stop();
        show = null;
        // Cards that still fly don't count towards the next three.
        StopRoutines();
        collectedSouls_.Clear();
        landed = 0;
        danceTime.Value = false;
    }

    /// <summary>The points at the start of dance time: more for three cards of one colour.</summary>
    public int CalcDanceTimeBonusScore() => collectedSouls_.Take(COLLECT_MAX_CNT).Select(static soul => soul.matchType).Distinct().Count() == 1
        ? DANCESOUL_FULL_SPECIAL_SCORE
        : DANCESOUL_FULL_NORMAL_SCORE;

    protected override void OnStart()
    {
        BlockManager.instance.OnBlockExploAsObservable().Where(static block => block.hasDanceSoul)
            .Subscribe(this, static (block, dance) => dance.SetFree(block)).AddTo(this);
        // The third card may have landed when no dance time could begin.
        PuzzleManager.instance.state.Where(static state => state == EPuzzleState.Idle).Subscribe(this, static (_, dance) => dance.BeginIfDue()).AddTo(this);
    }

    protected override void OnDestroy() => danceTime.Dispose();

    private static bool IsUnderWay() =>
        PuzzleManager.instance.state.CurrentValue is EPuzzleState.Play or EPuzzleState.Idle or EPuzzleState.Shuffle or EPuzzleState.Item;

    private void Reset()
    {
        FinishDanceTime();
        Looks.Now.ClearDanceCards();
    }

    private void SetFree(BlockExploInfo block)
    {
        if (!IsOn || !IsUnderWay()) return;
        var soul = new DanceSoulInfo(block.matchType, block.finalPos);
        collectedSouls_.Add(soul);
        Object.Send(soul);
        Start(Fly(soul, collectedSouls_.Count - 1));
    }

    private IEnumerator<Wait> Fly(DanceSoulInfo soul, int index)
    {
        var slots = Looks.Spots.soulSlotPosArray;
        Looks.Now.FlyDanceCard(soul.matchType, soul.sourcePosition + cardOffset, slots[Math.Min(index, slots.Length - 1)], FlightSeconds);
        yield return Wait.Seconds(FlightSeconds);
        Object.Send(new DanceSoulCollectInfo(index, soul));
        landed++;
        if (IsDanceTimeNow) PuzzleManager.instance.AddBonus(DANCESOUL_EXTRA_COLLECT_BONUS);
        else BeginIfDue();
    }

    private void BeginIfDue()
    {
        if (landed >= COLLECT_MAX_CNT && !IsDanceTimeNow && IsUnderWay()) show = Start(Dance());
    }

    private IEnumerator<Wait> Dance()
    {
        danceTime.Value = true;
        yield return Wait.Seconds(ScoreSeconds);
        PuzzleManager.instance.AddBonus(PuzzleManager.instance.setup.Benefits.DanceScore);
        yield return Wait.Seconds(Seconds - ScoreSeconds);
        show = null;
        FinishDanceTime();
    }
}
