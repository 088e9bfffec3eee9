namespace GameLib.Wire;

/// <summary>The outfits that new players choose from. Where one has nothing, the basic clothes are worn.</summary>
public static class StarterLooks
{
    private const int whiteSocks = 31000000;

    private static readonly int[][] female = [[whiteSocks], [20300101, 20400101, whiteSocks], [20200201, 20300201, 20500201, whiteSocks]];
    private static readonly int[][] male = [[], [10300101, 10400101], [10200201, 10300201, 10500201]];

    public static int Count => female.Length;

    public static int[] Of(bool isMale, int look) => (isMale ? male : female)[look];
}
