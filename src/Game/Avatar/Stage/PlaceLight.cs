using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>The light of each scenery on the avatars in it. It falls almost white, so that white cloth stays white; the place colours shadows and edges.</summary>
public static class PlaceLight
{
    /// <summary>How much brighter the avatars' rims are on the beat.</summary>
    private const float Pulse = 0.55f;

    /// <summary>How bright the avatars' rims are between beats.</summary>
    private const float Rest = 0.72f;

    private static readonly Dictionary<EPuzzleWorldType, FigureLight> lights = new()
    {
        [EPuzzleWorldType.Training] = Of("#FAF6FF", "#C4BAFF", "#5FB8F0", "#F080C0", 0.30f),
        [EPuzzleWorldType.License] = Of("#FFF6EE", "#F0A496", "#D8583C", "#F0B050", 0.22f),
        [EPuzzleWorldType.BasketBall] = Of("#F6F6FF", "#A4A8FF", "#4898F0", "#E070A8", 0.10f),
        [EPuzzleWorldType.ShowStage] = Of("#FCF4FF", "#D0B0FF", "#38C8F0", "#F058B0", 0.34f),
        [EPuzzleWorldType.CocoBeach] = Of("#FFF8EC", "#F8A4A4", "#F89048", "#E86890", 0),
        [EPuzzleWorldType.Club] = Of("#F0F6FF", "#949CFA", "#30D8E8", "#C050F0", 0.36f),
        [EPuzzleWorldType.BattleRoyal] = Of("#FFF4F2", "#B8A0E0", "#40D0F0", "#58B8F0", 0.26f),
        [EPuzzleWorldType.MonashPark] = Of("#F8FFF4", "#A0CCDC", "#F0B878", "#48C8C0", 0),
        [EPuzzleWorldType.StarSquare] = Of("#F8F4FF", "#B098F8", "#58A0F8", "#F0C858", 0.20f),
        [EPuzzleWorldType.MasterChallenge] = Of("#FFFAEC", "#F0B484", "#F8C040", "#E87848", 0.36f),
    };

    /// <summary>The light in the film of dance time.</summary>
    public static FigureLight DanceTime { get; } = Of("#FFF4FC", "#E8B0F0", "#48D8F0", "#F060B8", 0.30f);

    /// <summary>The light in the empty hall after a lost play.</summary>
    public static FigureLight EmptyHall { get; } = Of("#C8CCF4", "#A0A0E4", "#4870D8", "#7058C8", 0.16f);

    public static FigureLight Of(EPuzzleWorldType place) => lights.GetValueOrDefault(place, FigureLight.Studio);

    /// <param name="hit">1 on the beat, falling to 0.</param>
    public static FigureLight OnBeat(this FigureLight light, float hit) => light with { Rims = Rest + Pulse * hit };

    private static FigureLight Of(string key, string shadow, string right, string left, float polish) =>
        new(Part(key), Part(shadow), Part(right) * 0.8f, Part(left) * 0.8f) { Polish = polish };

    private static Vector3 Part(string colour)
    {
        var parsed = Colour.Parse(colour);
        return new(parsed.X, parsed.Y, parsed.Z);
    }
}
