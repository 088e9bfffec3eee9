using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Levels;

/// <summary>
/// The lines of a level file. A setting is a word with its values. A grid is a word alone on its line, with rows of signs indented below
/// it. What follows a # is a note.
/// </summary>
internal sealed class LevelFile
{
    public readonly record struct Setting(int Line, string[] Values);

    /// <summary>The rows of a grid from the top down.</summary>
    public readonly record struct Grid(int Line, List<Setting> Rows);

    private readonly List<(string Name, Setting Setting)> settings = [];
    private readonly Dictionary<string, Grid> grids = [];
    private readonly HashSet<string> asked = [];
    private readonly string file;

    public LevelFile(string file, string text)
    {
        this.file = file;
        string? open = null;
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i].Split('#')[0];
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (char.IsWhiteSpace(line[0]))
            {
                if (open == null) throw Error(i + 1, "a row of signs without a grid's name above it");
                grids[open].Rows.Add(new Setting(i + 1, words));
                continue;
            }
            open = words.Length == 1 ? words[0] : null;
            if (open == null) settings.Add((words[0], new Setting(i + 1, words[1..])));
            else if (!grids.TryAdd(open, new Grid(i + 1, []))) throw Error(i + 1, $"a second grid {open}");
        }
    }

    public SourceException Error(int line, string reason) => new(file, line, reason);

    public Grid? FindGrid(string name)
    {
        asked.Add(name);
        return grids.TryGetValue(name, out var grid) ? grid : null;
    }

    public IEnumerable<Setting> All(string name)
    {
        asked.Add(name);
        return settings.Where(setting => setting.Name == name).Select(static setting => setting.Setting);
    }

    public Setting? Find(string name) => All(name).Cast<Setting?>().LastOrDefault();

    /// <summary>The whole numbers of a setting, or the defaults if it is missing. It must have as many numbers as there are defaults.</summary>
    public int[] Numbers(string name, params int[] defaults)
    {
        if (Find(name) is not { } setting) return defaults;
        if (setting.Values.Length != defaults.Length) throw Error(setting.Line, $"{name} takes {defaults.Length} numbers");
        return [.. setting.Values.Select(value => Number(setting.Line, value))];
    }

    public int Number(int line, string text) =>
        int.TryParse(text, out var number) ? number : throw Error(line, $"\"{text}\" is no number");

    /// <summary>Reports a misspelt word, which would otherwise be without effect.</summary>
    public void RefuseUnknown()
    {
        foreach (var (name, setting) in settings)
        {
            if (!asked.Contains(name))
                throw Error(setting.Line, $"unknown setting {name}");
        }
        foreach (var (name, grid) in grids)
        {
            if (!asked.Contains(name))
                throw Error(grid.Line, $"unknown grid {name}");
        }
    }
}
