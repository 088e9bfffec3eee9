namespace GameLib.AssetBuilder.Levels;

/// <summary>The blocks that spawn spots make besides the level's colours.</summary>
internal sealed class LevelSpawnRules
{
    // Boxes and chains have codes, too, but don't fall.
    private static readonly HashSet<string> codes =
    [
        "nb", "nb1", "nb2", "nb3", "nb4", "nb5", "nb6", "bt", "bt1", "bt2", "bt3", "ju", "cs1", "cs2",
        "ta", "ta1", "ta2", "ta3", "pw", "pw1", "pw2", "sq", "hb", "vb", "fb", "rb",
    ];

    public string Minimum { get; private set; } = "";

    public string Maximum { get; private set; } = "";

    public string Sequence { get; private set; } = "";

    /// <summary>Sets one rule. Returns the reason if it is wrong, otherwise null.</summary>
    public string? Set(string kind, string text)
    {
        switch (kind)
        {
            case "min": Minimum = text; break;
            case "max": Maximum = text; break;
            case "sequence": Sequence = text; break;
            default: return $"a spawn rule is min, max or sequence, not {kind}";
        }
        foreach (var part in text.Split([',', '(', ')'], StringSplitOptions.RemoveEmptyEntries))
        {
            var pair = part.Split('=');
            if (!codes.Contains(pair[0])) return $"nothing that falls has the code {pair[0]}";
            if (kind == "sequence" ? pair.Length != 1 : pair.Length != 2 || !int.TryParse(pair[1], out _))
                return $"\"{part}\" doesn't fit a {kind} rule";
        }
        return null;
    }
}
