using R3;

namespace GameLib.Puzzle;

/// <summary>
/// An invented opponent who really plays: a board of its own without pictures, and a hand that moves at a person's pace. Many can run in
/// turn on one thread; none of them touches the caller's world.
/// </summary>
public sealed class ResidentPlayer : IDisposable
{
    /// <summary>Longer steps are split, since fast players would lose moves by them.</summary>
    private const float LongestFrame = 0.05f;

    private readonly World world;
    private readonly PuzzleManager play;
    private readonly BoardPlayer hand;
    private bool isPlaying, isBroken;

    /// <param name="setup">As for a person's play. Its level is the one of the text.</param>
    /// <param name="level">The level's text.</param>
    /// <param name="skill">From 0, a novice, to 3, an expert.</param>
    public ResidentPlayer(PlaySetup setup, string level, float skill, int seed)
    {
        world = World.Beside(seed);
        world.Faulted = (where, fault) =>
        {
            isBroken = true;
            Log.Error($"A resident's board: {where}", fault);
        };
        using (world.Enter())
        {
            MyPuzzleLevel.instance.Load(MyPuzzleLevel.LevelName(setup.Level), level);
            play = PuzzleManager.instance;
            play.Begin(setup);
            play.pvpController_.OnPlayerAttackAsObservable().Subscribe(this, static (blow, resident) => resident.Struck?.Invoke(blow));
            play.danceActuator_.ObserveDanceTime().Where(static isOn => isOn).Subscribe(this, static (_, resident) => resident.Danced?.Invoke());
        }
        hand = new BoardPlayer(Skill.At(skill), new Random(seed));
    }

    /// <summary>Raised within <see cref="Step"/> when the resident attacks.</summary>
    public event Action<PlayerAttackInfo>? Struck;

    /// <summary>Raised within <see cref="Step"/> when the resident's dance time begins.</summary>
    public event Action? Danced;

    public int Score => play.curScore.Value;

    public DanceRecord Turns => play.danceRecord;

    /// <summary>The lives left in a battle; each time the board runs out of moves costs one.</summary>
    public int Lives => play.shuffleLifeCnt.CurrentValue;

    /// <summary>Obstacles of opponents that lie on the board.</summary>
    public int Obstacles { get; private set; }

    /// <summary>Whether the resident has lost.</summary>
    public bool IsOut => isBroken || play.state.CurrentValue is EPuzzleState.Dead or EPuzzleState.GameOver;

    /// <summary>Begins the play. Until then each step only prepares the board.</summary>
    public void Begin()
    {
        using var visit = world.Enter();
        isPlaying = true;
        play.pvpController_.On(play.kind.LosesCells);
        if (play.kind.LosesCells) play.redZoneActuator_.On();
    }

    /// <summary>Queues an opponent's attack, which lands in the next steps.</summary>
    public void Suffer(long from, EPvpAttackType type, int blocks)
    {
        using var visit = world.Enter();
        play.pvpController_.PlayerDamaged(new SDamageInfo(from, type, blocks, default));
    }

    public void UseSkill(byte attackType)
    {
        using var visit = world.Enter();
        play.pvpController_.SpecialAttack(attackType);
    }

    public void Step(float seconds)
    {
        if (IsOut) return;
        using var visit = world.Enter();
        for (var left = seconds; left > 0 && !IsOut; left -= LongestFrame) StepFrame(Math.Min(left, LongestFrame));
    }

    public void Dispose()
    {
        using var visit = world.Enter();
        world.Dispose();
    }

    private void StepFrame(float seconds)
    {
        if (isPlaying)
        {
            play.GoOnFrom(play.state.CurrentValue);
            hand.Act(seconds);
        }
        world.Step(seconds);
        world.EndFrame();
        Obstacles = 0;
        foreach (var block in BlockManager.instance.rentedBlocks)
        {
            if (block is ImpedimentBlock)
                Obstacles++;
        }
    }
}
