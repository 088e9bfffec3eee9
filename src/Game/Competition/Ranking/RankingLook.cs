using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Competition;

/// <summary>The colours and signs of the three rankings and of the places in them.</summary>
public static class RankingLook
{
    private static readonly Vector4[] medals = [Colour.Parse("#FFD66B"), Colour.Parse("#D5DCF2"), Colour.Parse("#E79A62")];

    public static string SignOf(SRanking.ERankingType type) => type switch
    {
        SRanking.ERankingType.Fp => "hanger",
        SRanking.ERankingType.Bp => "bolt",
        _ => "star",
    };

    public static Picture? IconOf(SRanking.ERankingType type) => World.Current.Single<Skin>().Picture("icon_" + SignOf(type));

    public static string TitleOf(SRanking.ERankingType type) => LanguageDataTable.GetSystemLanguage(type switch
    {
        SRanking.ERankingType.Fp => "SYS_TEXT_FASHION_STAR_RANKING",
        SRanking.ERankingType.Bp => "SYS_TEXT_BATTLE_STAR_RANKING",
        _ => "SYS_TEXT_LEVEL_STAR_RANKING",
    });

    /// <summary>The colour of gold, silver or bronze; null for lower places.</summary>
    public static Vector4? MedalOf(long rank) => rank is >= 1 and <= 3 ? medals[rank - 1] : null;
}
