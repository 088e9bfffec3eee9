namespace GameLib.PlayScreen;

/// <summary>The offer to continue a failed play.</summary>
/// <param name="add">Moves or seconds that it gives.</param>
/// <param name="sale">In percent.</param>
/// <param name="bombs">How many square, line, five-match and rainbow bombs come with it.</param>
public delegate void GameFailCallback(int count, int price, int add, int sale, List<int>? bombs);
