using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>Shared helpers: directions, colours, block ids, random picks and questions about the board.</summary>
public static partial class PuzzleUtil
{
    private static readonly EMatchType[] matchTypeArray =
        [EMatchType.Type_1, EMatchType.Type_2, EMatchType.Type_3, EMatchType.Type_4, EMatchType.Type_5, EMatchType.Type_6];

    private static readonly Dictionary<EBlockGroup, EBlockType[]> typesByGroup =
        Enum.GetValues<EBlockType>().Where(static type => type != EBlockType.None).GroupBy(static type => type.Group())
            .ToDictionary(static group => group.Key, static group => group.Order().ToArray());

    private static readonly Dictionary<EBlockType, EBlockProductID[]> productsByType =
        Enum.GetValues<EBlockProductID>().Where(static id => id != EBlockProductID.None).GroupBy(static id => id.Type())
            .ToDictionary(static group => group.Key, static group => group.Order().ToArray());

    /// <summary>Searches and hits go round in this order.</summary>
    public static Cell[] fourDirections { get; } = [Cell.Left, Cell.Up, Cell.Right, Cell.Down];

    public static Cell[] eightDirections { get; } =
        [.. fourDirections, Vector2IntEx.leftup, Vector2IntEx.rightup, Vector2IntEx.leftdown, Vector2IntEx.rightdown];

    public static bool IsBlockTypeInGroup(EBlockType type, EBlockGroup group) => type.Group() == group;

    public static EBlockGroup GetBlockGroupByBlockType(EBlockType type) => type.Group();

    public static EBlockType GetBlockTypeByProductID(EBlockProductID id) => id.Type();

    public static EBlockGroup GetBlockGroupByProductID(EBlockProductID id) => id.Group();

    public static EMatchType GetMatchTypeByProductID(EBlockProductID id) => id.Colour();

    public static bool HasMatchType(EBlockType type) => ((int)type & 0x10) != 0;

    /// <summary>The types of a group in ascending order. Callers share the array.</summary>
    public static EBlockType[] GetBlockTypesInGroup(EBlockGroup group) => typesByGroup.GetValueOrDefault(group, []);

    /// <summary>The products of a type in ascending order.</summary>
    public static EBlockProductID[] GetProductIDsInType(EBlockType type, Func<EBlockProductID, bool>? predicate = null) =>
        [.. predicate == null ? Products(type) : Products(type).Where(predicate)];

    /// <summary>The product of a type and colour; 0 when there is none.</summary>
    public static EBlockProductID GetProductIDInType(EBlockType type, EMatchType colour) =>
        Array.Find(Products(type), id => id.Colour() == colour);

    /// <summary>The special block of a type and colour; the rainbow bomb has none.</summary>
    public static EBlockProductID GetBombProductID(EBlockType type, EMatchType colour) =>
        type == EBlockType.SbombRainbow ? EBlockProductID.Rainbow : GetProductIDInType(type, colour);

    public static EBlockProductID GetProductIDInTypeRandomly(EBlockType type, Func<EBlockProductID, bool>? predicate = null) =>
        GetProductIDsInType(type, predicate) is { Length: > 0 } products ? GetElementRandomlyOnArray(products) : EBlockProductID.None;

    /// <summary>The six colours. Callers share the array.</summary>
    public static EMatchType[] GetMatchTypesArray() => matchTypeArray;

    public static int GetTotalMatchTypeCount() => matchTypeArray.Length;

    /// <summary>A colour's place in the tables of effects and icons; -1 for none.</summary>
    public static int GetArrayIndexByMatchType(EMatchType colour) => Array.IndexOf(matchTypeArray, colour);

    public static EMatchType PickMatchTypeRandomly() => GetElementRandomlyOnArray(matchTypeArray);

    /// <summary>A bomb that the challenge doesn't forbid.</summary>
    public static EBlockType PickBombTypeRandomly(EChallengeRule rule) =>
        GetElementRandomlyOnArray(Array.FindAll(GetBlockTypesInGroup(EBlockGroup.Bomb), type => rule == EChallengeRule.None || BombTemplates.Find(type)?.Ban != rule));

    private static EBlockProductID[] Products(EBlockType type) => productsByType.GetValueOrDefault(type, []);
}
