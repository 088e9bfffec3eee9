using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A participant of a battle: a player with a board on the client, or an invented one with a board on the server.</summary>
internal sealed class Fighter(long player, string nick, bool isVip, ResidentPlayer? board)
{
    /// <summary>How long before idle players count as asleep they are warned.</summary>
    public const byte WarningSeconds = 20;

    /// <summary>After how many seconds without a move a player counts as asleep. No board survives that long without one.</summary>
    private const float LongestIdleSeconds = 120;

    /// <summary>
    /// How many more blows a player can suffer than strike before the reports count as made up. On a board that has lost cells, each
    /// suffered blow counts for more than one. Removing obstacles strikes others, and a player who removes none runs out of moves. No
    /// simulated player, from the slowest to the fastest possible, got above 102.
    /// </summary>
    private const float MostUnanswered = 150;

    /// <summary>
    /// After how many blows a board must have reported an obstacle. Each blow leaves one, and the best simulated experts hid none for
    /// longer than four blows.
    /// </summary>
    private const int MostUnseen = 25;

    /// <summary>
    /// How many blows a player may strike at once, and per second in the long run. A rainbow bomb that meets other bombs gives many at
    /// once, but nobody keeps up that rate.
    /// </summary>
    private const float BlowsAtOnce = 25, BlowsPerSecond = 4;

    private readonly int[] skillsUsed = new int[(int)BattleAim.First + 1];
    private readonly HashSet<long> attackers = [];
    private float blows = BlowsAtOnce;
    private float idle;
    private bool isWarned;
    private float unanswered;
    private int unseen;

    public long Player => player;

    public string Nick => nick;

    public bool IsVip => isVip;

    /// <summary>The board of an invented player; null for real ones.</summary>
    public ResidentPlayer? Board => board;

    /// <summary>Whether the fighter paid to enter. Without that only points are at stake.</summary>
    public bool HasPaid { get; init; }

    /// <summary>Whether this is one of the player's first battles.</summary>
    public bool IsNewcomer { get; init; }

    /// <summary>Whether the board must have died long ago, though the game doesn't report it.</summary>
    public bool IsIdle => IsAsleep || board == null && IsMadeUp;

    /// <summary>Whether the player has made no move for too long.</summary>
    public bool IsAsleep => board == null && idle > LongestIdleSeconds;

    /// <summary>Whether the reports can't come from a real board.</summary>
    public bool IsMadeUp { get; private set; }

    public bool IsLoaded { get; set; }

    public byte Life { get; private set; } = SndBattleRoyalHpState.AllLives;

    public byte Box { get; private set; }

    /// <summary>Whether the others must still be told how many lives this fighter has.</summary>
    public bool IsNews { get; set; }

    /// <summary>The player who hit last; 0 for nobody.</summary>
    public long LastAttacker { get; private set; }

    /// <summary>The place in the battle; 0 until the fighter is out.</summary>
    public int Rank { get; private set; }

    public long OutAt { get; private set; }

    public List<long> Kills { get; } = [];

    /// <summary>How many knock-outs are in the player's record. More can come after the player is out, from blows that were struck before.</summary>
    public int KillsBooked { get; set; }

    /// <summary>When the connection ended in the midst of the battle; null while it holds.</summary>
    public long? LeftAt { get; set; }

    /// <summary>The earnings of the battle; null until they are booked.</summary>
    public MatchEarnings? Earnings { get; set; }

    /// <summary>What was booked since the player was last told the result.</summary>
    public Changes Changes { get; set; }

    /// <summary>Whether nothing of this battle counts for the player.</summary>
    public bool IsCalledOff { get; set; }

    /// <summary>Whether the player waits for the result, which is sent once it is booked.</summary>
    public bool WantsResult { get; set; }

    public bool HasClapped { get; set; }

    /// <summary>In how many seconds an invented player uses its next skill.</summary>
    public float NextSkill { get; set; }

    /// <param name="seconds">The seconds since the last step.</param>
    /// <param name="isLocked">Whether the boards have lost all the cells that they ever lose. By then no fighter has all lives.</param>
    public void Step(float seconds, bool isLocked)
    {
        IsMadeUp |= board == null && (unanswered > MostUnanswered || unseen > MostUnseen || isLocked && Life == SndBattleRoyalHpState.AllLives);
        blows = Math.Min(BlowsAtOnce, blows + BlowsPerSecond * seconds);
        idle += seconds;
        if (board == null) return;
        board.Step(seconds);
        TakeReport((byte)board.Lives, (byte)Math.Min(board.Obstacles, byte.MaxValue));
    }

    /// <summary>
    /// Notes a move by the player, which is the only proof that somebody plays. Falling blocks remove obstacles and strike by themselves,
    /// and a board without a move costs a life.
    /// </summary>
    public void Move() => (idle, isWarned) = (0, false);

    /// <summary>Whether the player must be warned now. Returns true once, until the next move.</summary>
    public bool TakeWarning()
    {
        if (isWarned || board != null || idle <= LongestIdleSeconds - WarningSeconds) return false;
        return isWarned = true;
    }

    /// <summary>Takes over what the player's board reports. Lives never increase.</summary>
    public void TakeReport(byte life, byte box)
    {
        IsNews |= life < Life || box != Box;
        if (box > 0) unseen = 0;
        (Life, Box) = (Math.Min(Life, life), box);
    }

    /// <summary>Counts a blow. Returns false when it comes too soon or the skill is used up.</summary>
    public bool Strike(byte skill)
    {
        if (blows < 1 || skill > 0 && (skill >= skillsUsed.Length || skillsUsed[skill] >= SndBattleRoyalAttack.UsesOfSkill)) return false;
        blows--;
        unanswered = Math.Max(0, unanswered - 1);
        if (skill > 0) skillsUsed[skill]++;
        return true;
    }

    /// <param name="from">The attacker.</param>
    /// <param name="skill">The skill that strikes; 0 for none.</param>
    /// <param name="blocks">The obstacles that come with the blow.</param>
    /// <param name="weight">How much the blow counts: 1 on a whole board, and more the smaller it is.</param>
    public void Suffer(long from, byte skill, byte blocks, float weight)
    {
        attackers.Add(from);
        LastAttacker = from;
        unanswered += weight;
        unseen++;
        board?.Suffer(from, skill > 0 ? EPvpAttackType.Special : EPvpAttackType.Normal, blocks);
    }

    /// <summary>Names the attacker who gets the credit. Ignored if that player has not struck this fighter.</summary>
    public void Blame(long attacker)
    {
        if (attackers.Contains(attacker)) LastAttacker = attacker;
    }

    public void GoOut(int rank, long now)
    {
        Rank = rank;
        OutAt = now;
        IsNews = true;
        if (rank > 1) Life = 0;
        board?.Dispose();
    }
}
