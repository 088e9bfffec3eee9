using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>
/// Blows between players. What the player breaks becomes blows for others, and their blows become obstacles here. Other classes choose who
/// is hit, and tell them.
/// </summary>
public sealed class PuzzlePVPController : Component, IUpdated
{
    private const float FlightSeconds = 0.25f;
    private const float OtherBlowDelay = 0.2f;

    /// <summary>The amount that a blow adds to the power gauge, without the grade's share.</summary>
    private const float GaugeOfBlow = 10;

    private const float GradeShare = 50;

    /// <summary>Up to this count, the hits of one opponent are no harassment yet.</summary>
    private const int Bearable = 7;

    /// <summary>The weight of a special attack when the hits of one opponent are counted, if it is the first of them. Its number of blocks is added.</summary>
    private const int SpecialWeight = 4;

    private readonly Queue<SDamageInfo> damageQueue = new();
    private readonly Dictionary<long, int> damageCounts_ = [];
    private readonly ReactiveProperty<long> attacker = new(0);
    private readonly ReactiveProperty<float> power = new(0);
    private readonly ReactiveProperty<int> powerLevel = new(0);
    private DisposableBag disposables_;
    private int blockCount_;
    private Vector3 lastBlockPos_;

    /// <summary>The last attacker, published again at each hit.</summary>
    public ReadOnlyReactiveProperty<long> lastAttacker => attacker;

    public ReadOnlyReactiveProperty<float> curPowerGauge => power;

    public ReadOnlyReactiveProperty<int> curPowerLevel => powerLevel;

    /// <summary>Whether blows fill the gauge. Without that the level stays the first.</summary>
    public bool powerGaugeOn { get; set; }

    private static PuzzleManager Play => PuzzleManager.instance;

    private static PowerLadder Ladder => Play.setup.Ladder;

    public Observable<PlayerAttackInfo> OnPlayerAttackAsObservable() => Object.On<PlayerAttackInfo>();

    public Observable<PlayerDamagedInfo> OnPlayerDamagedAsObservable() => Object.On<PlayerDamagedInfo>();

    public void On(bool _power_gauge_on)
    {
        Reset();
        powerGaugeOn = _power_gauge_on;
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(this, static (block, blows) => blows.Count(block)).AddTo(ref disposables_);
        Play.state.Subscribe(this, static (state, blows) =>
        {
            if (state is EPuzzleState.Idle or EPuzzleState.Ready) blows.blockCount_ = 0;
        }).AddTo(ref disposables_);
    }

    public void Off() => Reset();

    public void Reset()
    {
        disposables_.Clear();
        StopRoutines();
        blockCount_ = 0;
        // Published even when it was 0 already, since the levels of power may have changed.
        power.OnNext(0);
        damageQueue.Clear();
        damageCounts_.Clear();
    }

    /// <summary>Queues an opponent's blow, which lands as soon as the board can be hit.</summary>
    public void PlayerDamaged(SDamageInfo _info) => damageQueue.Enqueue(_info);

    /// <summary>Strikes with a skill.</summary>
    public void SpecialAttack(byte _attack_type)
    {
        if (powerGaugeOn) AddPowerGaugeValue(GaugeFor(Play.setup.Benefits.SkillLevel));
        Attack(_attack_type, Looks.Spots.perfSkillSrcCollSpot, Ladder[powerLevel.Value].addSkillBlock);
    }

    public void AddPowerGaugeValue(float _inc) => power.Value += _inc;

    public bool IsAttackReady() => blockCount_ >= Ladder[powerLevel.Value].needBlock;

    public bool IsPuzzleStateInAttackAvailable() => Play.state.CurrentValue is EPuzzleState.Idle or EPuzzleState.Play;

    public void PlayAttackFx(Vector3 _from, Vector3 _to, float _duration)
    {
        if (Looks.Now.Show(EFxType.Fx_Pzl_Player_Attack_Fire, _from) is { } shot) shot.Object.Move(_to, _duration).OnEnd(shot.FadeOut);
    }

    /// <summary>Shows a blow between two other players.</summary>
    public void PlayOtherAttackFx(Vector3 _from, Vector3 _to, float _duration)
    {
        if (Looks.Now.Show(EFxType.Fx_Pzl_BR_Other_Attack_Fire, _from) is not { } shot) return;
        shot.Object.Move(_to, _duration).Delay(OtherBlowDelay).OnEnd(() =>
        {
            shot.FadeOut();
            Looks.Now.Show(EFxType.Fx_Pzl_BR_Other_Attack_Hit, _to);
        });
    }

    public void Update()
    {
        if (damageQueue.Count > 0 && IsPuzzleStateInAttackAvailable()) TakeDamage();
    }

    protected override void OnWake() => power
        .Subscribe(this, static (gauge, blows) => blows.powerLevel.Value = Ladder.At((int)MathF.Round(gauge)).level).AddTo(this);

    protected override void OnDestroy()
    {
        disposables_.Dispose();
        attacker.Dispose();
        power.Dispose();
        powerLevel.Dispose();
    }

    private static float GaugeFor(int grade) => (grade / GradeShare + 1) * GaugeOfBlow;

    private void Count(BlockExploInfo block)
    {
        if (block.blockLayer != WorldTile.Layer.MAIN) return;
        lastBlockPos_ = block.finalPos;
        blockCount_++;
        if (!IsAttackReady()) return;
        if (powerGaugeOn) AddPowerGaugeValue(GaugeFor(Play.setup.Benefits.Grade));
        Attack((byte)EPvpAttackType.Normal, lastBlockPos_, 1);
        blockCount_ = 0;
    }

    private void Attack(byte type, Vector3 from, int count) => Object.Send(new PlayerAttackInfo(count, type, FlightSeconds, from));

    private void TakeDamage()
    {
        long striker = 0;
        while (damageQueue.TryDequeue(out var blow))
        {
            striker = blow.from;
            if (!damageCounts_.TryAdd(striker, (blow.attackType == EPvpAttackType.Special ? SpecialWeight : 1) + blow.blockCount)) damageCounts_[striker]++;
            Start(Damaged(blow));
        }
        attacker.OnNext(striker);
        if (striker < 1) return;
        var harassment = Math.Max(0, damageCounts_[striker] - Bearable);
        if (harassment > 0) damageCounts_.Clear();
        Object.Send(new PlayerDamagedInfo(striker, harassment));
    }

    /// <summary>Drops one impediment, or a large one for a special blow. The number of blocks in a blow only tells how hard the player is harassed.</summary>
    private IEnumerator<Wait> Damaged(SDamageInfo blow)
    {
        if (!IsPuzzleStateInAttackAvailable()) yield break;
        yield return Wait.For(blow.attackType == EPvpAttackType.Special
            ? ImpedimentAttack.DoSpecialAttack(blow.attackStartPoint, ImpedimentAttack.Delay, ImpedimentAttack.Duration)
            : ImpedimentAttack.DoNormalAttack(blow.attackStartPoint, 1, ImpedimentAttack.Delay, ImpedimentAttack.Duration));
    }
}
