namespace GameLib.Puzzle;

/// <summary>Random picks, all drawn from the world's own source, so that a seed repeats a play.</summary>
public static partial class PuzzleUtil
{
    /// <summary>An integer from <paramref name="start"/> to before <paramref name="end"/>.</summary>
    public static int PickRandomNumberInRange(int start, int end) => World.Current.Random.Next(start, end);

    /// <summary>The first of the shuffled numbers from <paramref name="start"/> on.</summary>
    public static int[] PickRandomNumbersInRange(int start, int count, int pick) =>
        ShuffleNumbersInRange(start, count)[..Math.Clamp(pick, 0, count)];

    public static int[] ShuffleNumbersInRange(int start, int count)
    {
        var numbers = new int[count];
        for (var i = 0; i < count; i++) numbers[i] = start + i;
        World.Current.Random.Shuffle(numbers);
        return numbers;
    }

    public static T? GetElementRandomlyOnArray<T>(T[]? array) => GetElementRandomlyOnList(array);

    public static T? GetElementRandomlyOnList<T>(IReadOnlyList<T>? list) =>
        list is { Count: > 0 } ? list[PickRandomNumberInRange(0, list.Count)] : default;

    public static T? GetElementRandomlyOnEnumerable<T>(IEnumerable<T>? elements) => GetElementRandomlyOnList(elements?.ToList());

    public static BaseBlock? GetRandomBlockFromQuery(IEnumerable<BaseBlock> blocks) => GetElementRandomlyOnEnumerable(blocks);
}
