namespace GameLib.AssetBuilder.Levels;

/// <summary>
/// The signs that stand for blocks in the grids of a level. A letter names the kind, a digit the colour or strength.
/// </summary>
public static class LevelSymbols
{
    public const string Nothing = "-";
    public const string Ground = ".";

    private static readonly (string Sign, string Product, int Count)[] families =
    [
        ("", "Norm", 6),
        ("S", "Square", 6),
        ("F", "FiveMatch", 6),
        ("H", "HCross", 6),
        ("V", "VCross", 6),
        ("b", "Box", 4),
        ("p", "ButtonPot", 2),
        ("o", "Balloon1x", 4),
        ("O", "Balloon2x", 4),
        ("i", "Impediment", 2),
        ("m", "Macaron", 3),
        ("t", "PopStar", 3),
        ("w", "Power", 2),
        ("c", "HalfCapsule", 6),
        ("C", "WholeCapsule", 6),
    ];

    /// <summary>The signs of the main grid and what they put on a cell: a product, or an instruction to keep the cell empty.</summary>
    public static IReadOnlyDictionary<string, string> Blocks { get; } =
        families.SelectMany(static family => Enumerable.Range(1, family.Count)
                .Select(i => KeyValuePair.Create($"{family.Sign}{i}", $"{family.Product}{i}")))
            .Concat(
            [
                new("R", "Rainbow"),
                new("D", "Dripper"),
                new("G", "Giftbox"),
                new("J", "Juicy1"),
                new("*", "Norm"),
                new("x", "Disabled"),
            ])
            .ToDictionary();

    /// <summary>
    /// The signs for the directions of flows, rails and spawn spots: each with its code for flows, the last letter in the names of rails
    /// and spawn spots, and the step to the next cell.
    /// </summary>
    public static IReadOnlyDictionary<char, (int Code, char Ending, int X, int Y)> Arrows { get; } =
        new Dictionary<char, (int, char, int, int)>
        {
            ['^'] = (1, 'U', 0, 1),
            ['>'] = (2, 'R', 1, 0),
            ['v'] = (3, 'D', 0, -1),
            ['<'] = (4, 'L', -1, 0),
        };

    /// <summary>Whether a product's digit is its colour.</summary>
    public static bool HasColour(string product) => families.Any(family => family.Count == 6 && product[..^1] == family.Product);
}
