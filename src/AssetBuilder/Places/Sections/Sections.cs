using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Places;

/// <summary>The places behind the screens of the menu, by the names that the game asks for.</summary>
public static class Sections
{
    public static IReadOnlyDictionary<string, Section> All { get; } = new Dictionary<string, Section>
    {
        ["section_quests"] = new(Stages.Studio, 0x6A48D8) { Lean = 0.25f },
        ["section_ranking"] = new(Stages.GoldenHall, 0xB03A74) { Lean = 0.5f },
        ["section_contest"] = new(Catwalk.Make, 0xC03A98) { Lean = 0.3f },
        ["section_friends"] = new(Outdoors.Beach, 0x1E7CA8) { Lean = 0.85f },
        ["section_tailor"] = new(MakeUpRoom.Make, 0xB04AB8) { Lean = 0.3f },
        ["section_shop"] = new(Outdoors.FunFair, 0x3A6AE8) { Lean = 0.55f },
    };

    /// <summary>Each section has a bundle to itself, named like it.</summary>
    public static IEnumerable<BodySource> Sources() => All.Select(static section => new BodySource(section.Key, PlaceModels.MadeFrom, bundle =>
    {
        var page = bundle.AddPage(SectionPhoto.Width, SectionPhoto.Height, SectionPhoto.ToPixels(section.Value));
        bundle.AddPicture(section.Key, page, new(0, 0, SectionPhoto.Width, SectionPhoto.Height), 1, new(0.5f), default);
    }));
}
