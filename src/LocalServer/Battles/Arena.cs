using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The fighters of a battle, and who strikes whom. It knows neither connections nor balances.</summary>
/// <param name="luck">Its random numbers.</param>
/// <param name="redZone">Which cells the boards lose at which second.</param>
internal sealed class Arena(Random luck, Dictionary<int, Cell[]> redZone)
{
    /// <summary>For how many seconds nobody strikes a newcomer.</summary>
    private const int SparedSeconds = 60;

    /// <summary>After the first seconds, and until half of the field is out, only one in this many blows may hit a newcomer.</summary>
    private const int RareBlow = 2;

    private const int CellsOfBoard = 81;

    /// <summary>The shortest and the longest time between two skills that an invented player uses.</summary>
    private const float SoonestSkillSeconds = 15, LatestSkillSeconds = 55;

    private readonly List<(Fighter From, byte Skill, byte Blocks)> struck = [];
    private readonly int lastLock = redZone.Keys.Max();
    private float played;

    public List<Fighter> Fighters { get; } = [];

    public IEnumerable<Fighter> Living => Fighters.Where(static fighter => fighter.Rank == 0);

    /// <summary>Blows that have not been sent to anybody yet.</summary>
    public List<SAttackInfo> Attacks { get; } = [];

    /// <summary>Draws how well an invented player plays. Most are novices, and one in twenty is good.</summary>
    public static float DrawSkill(Random luck) => luck.NextSingle() switch
    {
        < 0.6f => 0,
        < 0.95f => 1,
        _ => 2,
    };

    /// <summary>Lets the invented players play from now on.</summary>
    public void Begin()
    {
        foreach (var fighter in Living)
        {
            fighter.NextSkill = NextSkill();
            if (fighter.Board is not { } board) continue;
            board.Struck += blow => struck.Add((fighter, blow.attackType, (byte)blow.blockCount));
            board.Begin();
        }
    }

    public void Step(float seconds)
    {
        played += seconds;
        foreach (var fighter in Living)
        {
            fighter.Step(seconds, isLocked: played > lastLock);
            if (fighter.Board == null || (fighter.NextSkill -= seconds) > 0) continue;
            fighter.NextSkill = NextSkill();
            var skill = (byte)luck.Next((int)BattleAim.MostObstacles, (int)BattleAim.First + 1);
            if (fighter.Strike(skill)) fighter.Board.UseSkill(skill);
        }
        foreach (var (from, skill, blocks) in struck) Strike(from, skill, blocks, powerLevel: 1);
        struck.Clear();
    }

    public void Strike(Fighter from, byte skill, byte blocks, byte powerLevel)
    {
        if (Aim(from, (BattleAim)skill) is not { } target) return;
        var lost = redZone.Sum(cells => cells.Key <= played ? cells.Value.Length : 0);
        target.Suffer(from.Player, skill, blocks, weight: (float)CellsOfBoard / (CellsOfBoard - lost));
        Attacks.Add(new SAttackInfo(from.Player, target.Player, blocks, skill, from.Life, from.Box, powerLevel));
    }

    /// <summary>Puts a fighter out in the lowest open place, and credits the last attacker.</summary>
    public void PutOut(Fighter fighter, long now)
    {
        fighter.GoOut(Living.Count(), now);
        Fighters.Find(other => other.Player == fighter.LastAttacker)?.Kills.Add(fighter.Player);
    }

    private Fighter? Aim(Fighter from, BattleAim aim)
    {
        var isSparing = played < SparedSeconds || Living.Count() > Fighters.Count / 2 && luck.Next(RareBlow) > 0;
        Fighter[] others = [.. Living.Where(fighter => fighter != from && !(isSparing && fighter.IsNewcomer))];
        if (others.Length == 0) others = [.. Living.Where(fighter => fighter != from)];
        if (others.Length == 0) return null;
        // Otherwise, among equals, the first to join would always be hit first.
        luck.Shuffle(others);
        if (aim == BattleAim.Anybody) return others[0];
        Array.Sort(others.Select(fighter => aim switch
        {
            BattleAim.MostObstacles => -fighter.Box,
            BattleAim.FewestObstacles => fighter.Box,
            _ => -fighter.Kills.Count,
        }).ToArray(), others);
        return others[luck.Next((others.Length + 1) / 2)];
    }

    private float NextSkill() => float.Lerp(SoonestSkillSeconds, LatestSkillSeconds, luck.NextSingle());
}
