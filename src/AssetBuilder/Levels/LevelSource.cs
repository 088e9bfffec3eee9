namespace GameLib.AssetBuilder.Levels;

/// <summary>A level as its designer wrote it, read and checked.</summary>
internal sealed class LevelSource
{
    private static readonly string[] goals =
        ["colours", "bombs", "squares", "fives", "crosses", "rainbows", "boxes", "buttons", "trophies", "coffee", "stars", "lights"];

    private readonly LevelFile file;

    public LevelSource(string name, string text)
    {
        file = new LevelFile(name, text);
        Stage = file.Numbers("stage", 0)[0];
        Players = file.Numbers("players", 1)[0];
        ReadLimit();
        ReadGoal();
        Colours = ReadColours(file.Find("colours"), [1, 2, 3, 4, 5]);
        foreach (var rule in file.All("spawn")) ReadSpawnRule(rule);
        (Chapter, World, Difficulty) = (file.Numbers("chapter", 0)[0], file.Numbers("world", 1)[0], file.Numbers("difficulty", 1)[0]);
        (Story, Skill) = (file.Numbers("story", 0)[0], file.Numbers("skill", 0)[0]);
        Scores = file.Numbers("scores", 1000, 2000, 3000);
        Pot = file.Numbers("pot", 1, 3);
        ReadGift();
        Cells = new LevelGrids(file).Read();
        file.RefuseUnknown();
    }

    /// <summary>Refuses a level that can't be played well. A board made to try one thing needs no such check.</summary>
    public LevelSource Checked()
    {
        new LevelChecks(this, file).Run();
        return this;
    }

    public int Stage { get; }

    /// <summary>The number of players. A board for several has no goal, and doesn't end by itself.</summary>
    public int Players { get; }

    public bool IsTimed { get; private set; }
    public int Limit { get; private set; }
    public int? Opponent { get; private set; }

    /// <summary>Whether there is nothing to reach, so that only the score counts when the time is up.</summary>
    public bool IsForScore { get; private set; }

    public int GoalCount { get; private set; }
    public int GoalGroup { get; private set; }
    public int[] GoalColours { get; private set; } = [];

    /// <summary>How many small and large figures are buried.</summary>
    public int[] Buried { get; private set; } = [0, 0];

    public int[] Colours { get; }
    public LevelSpawnRules SpawnRules { get; } = new();

    /// <summary>The rules of single spawn spots by their letter.</summary>
    public Dictionary<char, LevelSpawnRules> SpotRules { get; } = [];

    public int Chapter { get; }
    public int World { get; }
    public int Difficulty { get; }
    public int Story { get; }
    public int Skill { get; }
    public int[] Scores { get; }

    /// <summary>The level of the buttons that a pot throws when it breaks, and how many it throws.</summary>
    public int[] Pot { get; }

    /// <summary>The contents of gift boxes: a bomb's code, how many, and their life in moves.</summary>
    public (string Code, int Count, int Life) Gift { get; private set; } = ("sq", 3, 5);

    /// <summary>All cells from the bottom up and from left to right. The linking of flows depends on this order.</summary>
    public IReadOnlyList<LevelCell> Cells { get; }

    public string Goal => goals[GoalGroup];

    private void ReadLimit()
    {
        IsTimed = file.Find("seconds") != null;
        Limit = file.Numbers(IsTimed ? "seconds" : "moves", 25)[0];
    }

    private void ReadGoal()
    {
        if (file.Find("beat") is { } battle)
        {
            Opponent = file.Number(battle.Line, string.Concat(battle.Values));
            return;
        }
        Buried = file.Numbers("bury", 0, 0);
        if (file.Find("goal") is not { } goal)
        {
            (GoalCount, GoalColours) = (40, [1]);
            return;
        }
        if (goal.Values is ["score"])
        {
            IsForScore = true;
            return;
        }
        if (goal.Values.Length < 2) throw file.Error(goal.Line, "a goal is a number and what to remove");
        GoalCount = file.Number(goal.Line, goal.Values[0]);
        GoalGroup = Array.IndexOf(goals, goal.Values[1]);
        if (GoalGroup < 0) throw file.Error(goal.Line, $"a goal is one of {string.Join(", ", goals)}, not {goal.Values[1]}");
        GoalColours = ReadColours(goal with { Values = goal.Values[2..] }, []);
        if (GoalGroup == 0 ? GoalColours.Length is < 1 or > 2 : GoalColours.Length > 0)
            throw file.Error(goal.Line, "a goal of colours names one or two, another goal none");
    }

    private int[] ReadColours(LevelFile.Setting? setting, int[] defaults)
    {
        if (setting is not { } given) return defaults;
        int[] colours = [.. given.Values.Select(value => file.Number(given.Line, value))];
        return colours.All(static colour => colour is >= 1 and <= 6) && colours.Distinct().Count() == colours.Length
            ? colours
            : throw file.Error(given.Line, "colours are different numbers from 1 to 6");
    }

    private void ReadSpawnRule(LevelFile.Setting rule)
    {
        var rules = SpawnRules;
        var values = rule.Values;
        if (values is [{ Length: 1 } spot, ..])
        {
            if (!SpotRules.TryGetValue(spot[0], out rules)) SpotRules[spot[0]] = rules = new LevelSpawnRules();
            values = values[1..];
        }
        var mistake = values.Length < 2 ? "a spawn rule is min, max or sequence and its codes" : rules.Set(values[0], string.Concat(values[1..]));
        if (mistake != null) throw file.Error(rule.Line, mistake);
    }

    private void ReadGift()
    {
        if (file.Find("gift") is not { } gift) return;
        if (gift.Values is not ["sq" or "hb" or "vb" or "fb" or "rb", _, _]) throw file.Error(gift.Line, "a gift is a bomb's code, a number and a life in moves");
        Gift = (gift.Values[0], file.Number(gift.Line, gift.Values[1]), file.Number(gift.Line, gift.Values[2]));
    }
}
