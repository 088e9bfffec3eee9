using System.Numerics;

namespace GameLib.Packs;

/// <summary>The grades of cards, from 0 to 3, and the colours of their light.</summary>
public static class PackGrade
{
    public const int Finest = 3, Fine = 2;

    private static readonly Vector4 gold = Colour.Parse("#FFC93C"), violet = Colour.Parse("#C566FF"), blue = Colour.Parse("#4FB4FF");

    public static Vector4 LightOf(int grade) => grade switch
    {
        Finest => gold,
        Fine => violet,
        _ => blue,
    };
}
