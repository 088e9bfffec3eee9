using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

/// <summary>The places behind the screens of the menu, by the names that the game asks for.</summary>
public static class Sections
{
    public static IReadOnlyDictionary<string, Section> All { get; } = new Dictionary<string, Section>
    {
        ["section_quests"] = new(Stages.Studio, 0x6A48D8, static () => Speakers(0, 70)) { Lean = 0.25f },
        ["section_ranking"] = new(Stages.GoldenHall, 0xB03A74, static () => Column(0, 84)) { Lean = 0.5f },
        ["section_contest"] = new(Catwalk.Make, 0xC03A98, static () => Heads()) { Lean = 0.3f },
        ["section_friends"] = new(Outdoors.Beach, 0x1E7CA8, static () => Leaves()) { Lean = 0.85f },
        ["section_tailor"] = new(MakeUpRoom.Make, 0xB04AB8, static () => Dummy()) { Lean = 0.3f },
        ["section_shop"] = new(Outdoors.FunFair, 0x3A6AE8, static () => Balloons()) { Lean = 0.55f },
    };

    /// <summary>Each has a bundle to itself, named like it.</summary>
    public static IEnumerable<BodySource> Sources() => All.Select(static section => new BodySource(section.Key, PlaceModels.MadeFrom, bundle =>
    {
        var page = bundle.AddPage(SectionPhoto.Width, SectionPhoto.Height, SectionPhoto.ToPixels(section.Value));
        bundle.AddPicture(section.Key, page, new(0, 0, SectionPhoto.Width, SectionPhoto.Height), 1, new(0.5f), default);
    }));

    private static SKPath Speakers(float left, float right) => Shapes.Box(left - 60, 300, right, 600, 10);

    private static SKPath Column(float left, float right) =>
        Shapes.Box(left - 60, 0, right - 22, 600).Plus(Shapes.Box(left - 60, 440, right, 480, 6)).Plus(Shapes.Box(left - 60, 480, right + 20, 600, 6));

    /// <summary>The audience beside the catwalk.</summary>
    private static SKPath Heads()
    {
        var heads = Shapes.Circle(34, 470, 42).Plus(Shapes.Box(-40, 505, 118, 640, 40));
        return heads.Plus(Shapes.Circle(900, 500, 46)).Plus(Shapes.Box(824, 538, 1000, 640, 40)).Plus(Shapes.Circle(800, 545, 34));
    }

    private static SKPath Leaves()
    {
        var leaves = Shapes.Ellipse(-20, 560, 60, 40);
        for (var i = 0; i < 5; i++) leaves = leaves.Plus(Shapes.Svg("M0 14 C40 -30 130 -34 190 0 C130 26 40 30 0 14 Z", 0, 0, 1).At(-16, 552, 1.1f, -84 + i * 19));
        return leaves;
    }

    /// <summary>A tailor's dummy.</summary>
    private static SKPath Dummy() =>
        Shapes.Svg("M-10 300 C34 300 40 330 36 352 C92 366 100 420 78 470 C66 500 76 540 92 620 L-60 620 L-60 352 Z", 0, 0, 1);

    private static SKPath Balloons()
    {
        var balloons = Shapes.Ellipse(6, 330, 48, 58);
        return balloons.Plus(Shapes.Ellipse(58, 408, 40, 50)).Plus(Shapes.Ellipse(-14, 470, 52, 62)).Plus(Outline.Pen("M58 450 C50 500 30 540 26 600", 4));
    }
}
