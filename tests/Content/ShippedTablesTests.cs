using System.Globalization;
using System.Text.Json;
using GameLib.Engine;

namespace GameLib.Tests;

/// <summary>Goes over the tables and texts as they ship, next to the program.</summary>
public class ShippedTablesTests
{
    private static readonly string[] tables =
    [
        "avataranim", "avatar", "avatar_motion", "contest", "dialog", "gamedata", "grade", "language", "perfskill",
        "playerlevel", "questmission", "tailorshop", "eventstage", "tutorial", "npc", "attendance",
        "timemission", "rankreward", "help", "emoticon", "bgm", "soundsupporter", "battle_royal", "event_pack", "vendor",
        "puzzle", "puzzlestagedata", "worldboss", "dailymission", "loading", "collection", "seasonpath", "inapp", "duelcontroller",
    ];

    private readonly string folder = Path.Combine(AppContext.BaseDirectory, "bundles");
    private readonly Bundle gameData = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data"));

    [Fact]
    public void EveryTableIsThere() => Assert.Empty(tables.Except(gameData.Names<string>()));

    [Fact]
    public void VersionListDescribesEveryBundle()
    {
        using JsonDocument list = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder, "version.json")));
        JsonElement items = list.RootElement.GetProperty("Items");
        Assert.Contains(items.EnumerateArray(), item => item.GetProperty("filename").GetString() == "android");
        foreach (JsonElement item in items.EnumerateArray())
        {
            string file = Path.Combine(folder, item.GetProperty("filename").GetString()!);
            Assert.Equal(item.GetProperty("size").GetInt64(), new FileInfo(file).Length);
            Assert.Equal(item.GetProperty("crc").GetUInt32(), Bundle.Open(file).Crc);
        }
        var manifest = Bundle.Open(Path.Combine(folder, "android")).Load<AssetBundleManifest>(AssetBundleManifest.AssetName)!;
        Assert.True(manifest.Dependencies.ContainsKey("game_data"));
    }

    [Fact]
    public void EverySongThatPlaysIsThere()
    {
        JsonElement names = JsonDocument.Parse(gameData.Load<string>("soundsupporter")!).RootElement;
        foreach (JsonProperty field in names.EnumerateObject().Where(field => field.Name.Contains("Bgm", StringComparison.Ordinal)))
        {
            foreach (JsonElement name in field.Value.ValueKind == JsonValueKind.Array ? [.. field.Value.EnumerateArray()] : new[] { field.Value })
            {
                string song = name.GetString()!;
                Assert.NotNull(Bundle.Open(Path.Combine(folder, song.ToLowerInvariant())).Load<SoundClip>(song));
            }
        }
    }

    [Fact]
    public void EveryStoryBeforeAStageIsWritten()
    {
        JsonElement dialog = JsonDocument.Parse(gameData.Load<string>("dialog")!).RootElement;
        JsonElement puzzle = JsonDocument.Parse(gameData.Load<string>("puzzle")!).RootElement;
        int[] written = [.. dialog.GetProperty("tableDialog").EnumerateArray().Select(line => line.GetProperty("dialogueID").GetInt32())];
        int[] asked = [.. puzzle.GetProperty("tablePuzzleLevelInfo").EnumerateArray().Select(stage => stage.GetProperty("scenarioEvent").GetInt32())];

        Assert.NotEmpty(asked);
        Assert.Empty(asked.Except([0, .. written]));
    }

    [Fact]
    public void EveryTextIsWholeInAllLanguages()
    {
        var wrong = new List<string>();
        foreach (Text text in Texts())
        {
            string[] columns = [text.kr, text.en, text.ch, text.jp];
            if (columns.Any(string.IsNullOrWhiteSpace)) wrong.Add($"{text.index} is empty in a language");
            else if (columns.Select(Placeholders).Distinct().Count() > 1) wrong.Add($"{text.index} has other placeholders in a language");
        }
        Assert.Empty(wrong);
    }

    /// <summary>The number of values that a text takes; fails when it is no valid format.</summary>
    private static int Placeholders(string text)
    {
        int count = 0;
        while (true)
        {
            try
            {
                _ = string.Format(CultureInfo.InvariantCulture, text, [.. Enumerable.Repeat<object>(1, count)]);
                return count;
            }
            catch (FormatException) when (count < 9)
            {
                count++;
            }
        }
    }

    private IEnumerable<Text> Texts()
    {
        var language = gameData.Load<Dictionary<string, List<Text>>>("language")!;
        Assert.Equal(["tableObjectLanguage", "tableSystemLanguage", "tableUiLanguage"], language.Keys.Order(StringComparer.Ordinal));
        return language.Values.SelectMany(list => list);
    }

    private sealed record Text(string index, string kr, string en, string ch, string jp);
}
