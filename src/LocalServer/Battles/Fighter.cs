namespace GameLib.LocalServer;

/// <summary>Somebody in a battle: a player with a board at home, or a resident with one here.</summary>
internal sealed class Fighter(long player, string nick, bool isVip, ResidentPlayer? board)
{
    /// <summary>The lives of a whole board.</summary>
    public const byte AllLives = 4;

    /// <summary>A rainbow among bombs is a handful of blows at once; nobody goes on like that.</summary>
    private const float blowsAtOnce = 25, blowsPerSecond = 4;

    /// <summary>How often each skill may be used.</summary>
    private const int usesOfSkill = 2;

    private readonly int[] skillsUsed = new int[(int)BattleAim.First + 1];
    private readonly HashSet<long> attackers = [];
    private float blows = blowsAtOnce;

    public long Player => player;

    public string Nick => nick;

    public bool IsVip => isVip;

    /// <summary>Null for who plays at home.</summary>
    public ResidentPlayer? Board => board;

    public bool IsLoaded { get; set; }

    public byte Life { get; private set; } = AllLives;

    public byte Box { get; private set; }

    /// <summary>Whether the others haven't heard of its lives yet.</summary>
    public bool IsNews { get; set; }

    /// <summary>Who hit last; 0 for nobody.</summary>
    public long LastAttacker { get; private set; }

    /// <summary>0 while it lives.</summary>
    public int Rank { get; private set; }

    public long OutAt { get; private set; }

    public List<long> Kills { get; } = [];

    public BattleEarnings Earnings { get; set; }

    public bool HasClapped { get; set; }

    /// <summary>When a resident uses its next skill.</summary>
    public float NextSkill { get; set; }

    public void Step(float seconds)
    {
        blows = Math.Min(blowsAtOnce, blows + blowsPerSecond * seconds);
        if (board == null) return;
        board.Step(seconds);
        Report((byte)board.Lives, (byte)Math.Min(board.Obstacles, byte.MaxValue));
    }

    /// <summary>What its board says. Lives never come back.</summary>
    public void Report(byte life, byte box)
    {
        IsNews |= life < Life || box != Box;
        (Life, Box) = (Math.Min(Life, life), box);
    }

    /// <summary>Whether it may strike now.</summary>
    public bool Strike(byte skill)
    {
        if (blows < 1 || skill > 0 && (skill >= skillsUsed.Length || skillsUsed[skill] >= usesOfSkill)) return false;
        blows--;
        if (skill > 0) skillsUsed[skill]++;
        return true;
    }

    public void Suffer(long from, byte skill, byte blocks)
    {
        attackers.Add(from);
        LastAttacker = from;
        board?.Suffer(from, skill > 0 ? EPvpAttackType.Special : EPvpAttackType.Normal, blocks);
    }

    /// <summary>Whom it blames. Only who has really struck it can be blamed.</summary>
    public void Blame(long attacker)
    {
        if (attackers.Contains(attacker)) LastAttacker = attacker;
    }

    public void GoOut(int rank, long now)
    {
        (Rank, OutAt, IsNews) = (rank, now, true);
        if (rank > 1) Life = 0;
        board?.Dispose();
    }
}
