using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameLib.Tests;

/// <summary>Goes over the avatars' clothes as they ship.</summary>
public class WardrobeTests
{
    private static readonly string folder = Path.Combine(AppContext.BaseDirectory, "bundles");

    private readonly Dictionary<string, Bundle> bundles = [];

    private sealed record Part(int partsID, string parts, string partsName, string assetID)
    {
        [JsonPropertyName("set_parts")]
        public string Slots { get; init; } = "";
    }

    [Fact]
    public void EveryPartHasItsModelIconAndName()
    {
        var skeleton = Open("avatar_body").Load<Skeleton>("avatar")!;
        var names = Rows("language", "tableObjectLanguage").Select(row => row.GetProperty("index").ToString()).ToHashSet();
        var parts = Rows("avatar", "tableAvatar").Select(row => row.Deserialize<Part>()!).ToArray();
        Assert.NotEmpty(parts);
        foreach (var part in parts)
        {
            var id = part.partsID.ToString();
            Assert.Contains(id, names);
            Assert.NotNull(Open("img_parts_" + part.assetID).Load<Picture>(id));
            if (part.parts == "c")
            {
                Assert.NotNull(Open(part.assetID).Load<Surface>(part.partsName)?.Texture);
                continue;
            }
            var model = Open(part.assetID).Load<Model>(part.partsName);
            Assert.NotNull(model);
            Assert.NotEmpty(model.Meshes);
            Assert.All(model.Meshes.SelectMany(mesh => mesh.Bones), bone => Assert.True(skeleton.Find(bone.Name) >= 0, $"{id} hangs on {bone.Name}"));
            Assert.All(model.Meshes, mesh => Assert.True(mesh.Level(2).Indices.Length <= mesh.Level(0).Indices.Length));
        }
    }

    [Fact]
    public void WhatIsSoldCanAlsoBeWon()
    {
        const int firstPlace = 10;
        var sold = Rows("avatar", "tableAvatar").Where(static row => row.GetProperty("dpType").GetInt32() == 1).ToArray();
        Assert.NotEmpty(sold);
        Assert.All(sold, static row => Assert.Contains(row.GetProperty("obtainArea").GetString()!.Split(','), static way => int.Parse(way) >= firstPlace));
    }

    [Fact]
    public void EveryPortraitCanBeStacked()
    {
        var profiles = Open("img_profile");
        foreach (var part in Rows("avatar", "tableAvatar").Select(row => row.Deserialize<Part>()!))
        {
            string[] pictures = part.parts switch
            {
                "f" => [$"{part.partsID}_0", $"{part.partsID}_1", $"{part.partsID}_2"],
                "h" or "u" => [part.partsID.ToString()],
                "t" when part.Slots.Contains('h') => [part.partsID.ToString()],
                _ => [],
            };
            foreach (var name in pictures) Assert.Equal(profiles.Load<Picture>("10100059_0")!.Size, profiles.Load<Picture>(name)!.Size);
        }
    }

    private Bundle Open(string name) => bundles.TryGetValue(name, out var open) ? open : bundles[name] = Bundle.Open(Path.Combine(folder, name));

    private IEnumerable<JsonElement> Rows(string table, string list) =>
        JsonDocument.Parse(Open("game_data").Load<string>(table)!).RootElement.GetProperty(list).EnumerateArray();
}
