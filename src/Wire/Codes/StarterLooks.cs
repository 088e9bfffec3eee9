namespace GameLib.Wire;

/// <summary>The outfits that new players choose from. Where one has nothing, the basic clothes are worn.</summary>
public static class StarterLooks
{
    private const int WhiteSocks = 31000000;

    private static readonly int[][] female = [[WhiteSocks], [20300101, 20400101, WhiteSocks], [20200201, 20300201, 20500201, WhiteSocks]];
    private static readonly int[][] male = [[], [10300101, 10400101], [10200201, 10300201, 10500201]];

    public static int Count => female.Length;

    public static int[] Of(bool isMale, int look) => (isMale ? male : female)[look];
}
