using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>The light of each scenery on the avatars in it.</summary>
public static class PlaceLight
{
    /// <summary>How much brighter the rims are on the beat, and how dark between.</summary>
    private const float Pulse = 0.55f, Rest = 0.72f;

    private static readonly Dictionary<EPuzzleWorldType, FigureLight> lights = new()
    {
        [EPuzzleWorldType.Training] = Of("#F2EAFF", "#D4CCFF", "#5FB8F0", "#F080C0", 0.30f),
        [EPuzzleWorldType.License] = Of("#FFD6B4", "#F0A8A0", "#D8583C", "#F0B050", 0.22f),
        [EPuzzleWorldType.BasketBall] = Of("#E0E0FF", "#BCBCFF", "#4898F0", "#E070A8", 0.10f),
        [EPuzzleWorldType.ShowStage] = Of("#F4E4FF", "#DCC4FF", "#38C8F0", "#F058B0", 0.34f),
        [EPuzzleWorldType.CocoBeach] = Of("#FFD6A4", "#F8A8B0", "#F89048", "#E86890", 0),
        [EPuzzleWorldType.Club] = Of("#CCE6FF", "#A4ACFA", "#30D8E8", "#C050F0", 0.36f),
        [EPuzzleWorldType.BattleRoyal] = Of("#FFCABC", "#E8949C", "#F0A030", "#F04860", 0.26f),
        [EPuzzleWorldType.MonashPark] = Of("#E6F6E2", "#B0D4E0", "#F0B878", "#48C8C0", 0),
        [EPuzzleWorldType.StarSquare] = Of("#EADEFF", "#C0A8F8", "#58A0F8", "#F0C858", 0.20f),
        [EPuzzleWorldType.MasterChallenge] = Of("#FFEAB8", "#F0BC94", "#F8C040", "#E87848", 0.36f),
    };

    /// <summary>In the show of dance time.</summary>
    public static FigureLight DanceTime { get; } = Of("#FFEAF8", "#F0C0F0", "#48D8F0", "#F060B8", 0.30f);

    /// <summary>In the empty hall after a lost play.</summary>
    public static FigureLight EmptyHall { get; } = Of("#C8CCF4", "#A0A0E4", "#4870D8", "#7058C8", 0.16f);

    public static FigureLight Of(EPuzzleWorldType place) => lights.GetValueOrDefault(place, FigureLight.Studio);

    /// <param name="hit">1 on the beat, falling to 0.</param>
    public static FigureLight OnBeat(this FigureLight light, float hit) => light with { Rims = Rest + Pulse * hit };

    private static FigureLight Of(string key, string shadow, string right, string left, float polish) =>
        new(Part(key), Part(shadow), Part(right) * 0.8f, Part(left) * 0.8f) { Polish = polish };

    private static Vector3 Part(string colour) => Colour.Parse(colour) is var parsed ? new(parsed.X, parsed.Y, parsed.Z) : default;
}
