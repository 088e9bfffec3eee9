/*
 * Opens the bundles that lie next to the test program and checks that their tables agree with each
 * other, with the songs of Setlist and with enums of the game. Most tests parse a table of the
 * game_data bundle as JSON and compare two sets of names or numbers, so that a failure lists the
 * entries that differ. Numbers reads one whole-number column of a list for them, and Texts joins
 * the language table with the lines of the dialogs. xUnit makes a new instance for each test case,
 * so each opens game_data again and shares no state with the others.
 */
using System.Globalization;
using System.Text.Json;
using GameLib.AssetBuilder.Sounds;

namespace GameLib.Tests;

/// <summary>Goes over the tables and texts as they ship, next to the program.</summary>
public class ShippedTablesTests
{
    /// <summary>
    /// Only a name that the bundle lacks fails the test. A table that the bundle has beyond these
    /// passes unnoticed, so a new table is guarded once its name is added here.
    /// </summary>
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
        using var list = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder, "version.json")));
        var items = list.RootElement.GetProperty("Items");
        // An empty list would pass the loop below without a single check, so one entry that must
        // be there is asked for first.
        Assert.Contains(items.EnumerateArray(), item => item.GetProperty("filename").GetString() == "android");
        foreach (var item in items.EnumerateArray())
        {
            var file = Path.Combine(folder, item.GetProperty("filename").GetString()!);
            Assert.Equal(item.GetProperty("size").GetInt64(), new FileInfo(file).Length);
            Assert.Equal(item.GetProperty("crc").GetUInt32(), Bundle.Open(file).Crc);
        }
        var manifest = Bundle.Open(Path.Combine(folder, "android")).Load<AssetBundleManifest>(AssetBundleManifest.AssetName)!;
        Assert.True(manifest.Dependencies.ContainsKey("game_data"));
    }

    /// <summary>The sounds of matches follow the key of the song, and dancers follow its tempo.</summary>
    [Fact]
    public void TheKeyAndTheTempoOfEverySongAreKnown()
    {
        var keys = JsonDocument.Parse(gameData.Load<string>("soundsupporter")!).RootElement.GetProperty("keys");
        // ToDictionary throws when an id comes twice, so a song with two rows fails here as well.
        var tempos = JsonDocument.Parse(gameData.Load<string>("bgm")!).RootElement.GetProperty("tableBgm").EnumerateArray()
            .ToDictionary(static row => row.GetProperty("id").GetString()!, static row => row.GetProperty("bpm").GetInt32());
        foreach (var song in Setlist.Songs())
        {
            // A minor key has the same notes as the major key three semitones higher.
            var key = (Pitch.Class(song.Key, out var mode) + (mode == "m" ? 3 : 0)) % 12;
            // The list starts with the key, where 7 to 11 are written as -5 to -1. A class of 9
            // gives -3 in major, but (9 + 3) % 12 = 0 in minor.
            var known = new List<int> { key > 6 ? key - 12 : key };
            var (bar, lift) = (0, 0);
            foreach (var section in song.Sections)
            {
                // Adds a pair only where the lift changes: the bar at which the section starts,
                // then the new lift, which the same expression remembers for the next section.
                // Sections of 8, 8 and 4 bars with lifts 0, 0 and 2 add 16 and 2. The bars of the
                // section must be added after this, or the pair would name its end.
                if (section.Lift != lift) known.AddRange([bar, lift = section.Lift]);
                bar += section.Bars;
            }
            // A song without an entry becomes "unknown", and one without a tempo gets 0 below, so
            // both fail in the comparison, which shows the name of the song, and not with an
            // exception that hides it.
            var told = keys.TryGetProperty(song.Name, out var list) ? string.Join(' ', list.EnumerateArray()) : "unknown";
            Assert.Equal((song.Name, string.Join(' ', known), song.Bpm), (song.Name, told, tempos.GetValueOrDefault(song.Name)));
        }
    }

    /// <summary>Some sounds are listed by name for special rules. One that is misspelt would play out of key, or be too quiet under the music.</summary>
    [Fact]
    public void TheSoundsWithRulesOfTheirOwnExist()
    {
        // Rules are found by the ending of their names, so a new one is checked without a change
        // here. Its value must be an array, since EnumerateArray throws on anything else.
        var rules = JsonDocument.Parse(gameData.Load<string>("soundsupporter")!).RootElement.EnumerateObject().Where(static rule => rule.Name.EndsWith("Sound") || rule.Name.EndsWith("Sounds"));
        var names = rules.SelectMany(static rule => rule.Value.EnumerateArray()).Select(static name => name.GetString()!);
        Assert.Empty(names.Except(Enum.GetNames<ESOUND_EFFECT>()));
    }

    /// <summary>
    /// Every song is played somewhere, and every song that is played exists. The launcher's song is left out, since the launcher knows it
    /// by itself.
    /// </summary>
    [Fact]
    public void TheSongsAreThoseThatPlaySomewhere()
    {
        var names = JsonDocument.Parse(gameData.Load<string>("soundsupporter")!).RootElement;
        // A field with Bgm in its name holds either one song or an array of them. Both forms are
        // turned into a list, so that they can be joined.
        string[] playing =
        [
            .. names.EnumerateObject().Where(static field => field.Name.Contains("Bgm", StringComparison.Ordinal))
                .SelectMany(static field => field.Value.ValueKind == JsonValueKind.Array ? [.. field.Value.EnumerateArray()] : new[] { field.Value }).Select(static name => name.GetString()!),
        ];
        var songs = Setlist.Songs().Except([Setlist.Launcher]).Select(static song => song.Name).ToHashSet();
        // Leaves the names that are on one side only: songs that no field plays, and played names
        // that no song has. A name that is played in several places counts once.
        songs.SymmetricExceptWith(playing);
        Assert.Empty(songs);
        // The file of a song's bundle has its name in lower case, while the clip inside keeps the
        // spelling of the table.
        Assert.All(playing, song => Assert.NotNull(Bundle.Open(Path.Combine(folder, song.ToLowerInvariant())).Load<SoundClip>(song)));
    }

    /// <summary>Levels of matches are left out, since they have limits of their own. For a new level, ./sweep --best finds the best play.</summary>
    [Fact]
    public void ServersKnowTheBestPlayOfEveryLevel()
    {
        // Keeps the levels below the first duel and those from MASTER_CHALLENGE_IDX on, so only
        // the range between them is left out. The check goes one way: a best play for a level that
        // is not in the puzzle table passes.
        var levels = Numbers("puzzle", "tablePuzzleLevelInfo", "stage").Where(static level => level < MyPuzzleLevel.DuelLevelId(0) || level >= GameConfiguration.MASTER_CHALLENGE_IDX);
        Assert.Empty(levels.Except(Numbers("server", "tableBestPlay", "stage")));
    }

    [Fact]
    public void EveryStoryIsWrittenAndHasItsPlace()
    {
        var written = Numbers("dialog", "tableDialog", "dialogueID");
        var asked = Numbers("puzzle", "tablePuzzleLevelInfo", "scenarioEvent").Concat(Numbers("puzzle", "tablePuzzleChapter", "epilogue")).ToArray();

        // Compares both ways, so a story that nothing asks for fails just like one that is asked
        // for but not written. Distinct is needed because each line of a story repeats its number.
        // A 0 in the puzzle table asks for no story, and 1000 and 1001 may be written without
        // being asked for there.
        Assert.Equal(written.Except([1000, 1001]).Distinct().Order(), asked.Except([0]).Distinct().Order());
    }

    /// <summary>The lines of a story are numbered. A missing number would end the story there.</summary>
    [Fact]
    public void EveryLineOfAStoryCanBePlayed()
    {
        var dialog = JsonDocument.Parse(gameData.Load<string>("dialog")!).RootElement;
        var rows = dialog.GetProperty("tableDialog").Deserialize<SDialog[]>(WireJson.Options)!;
        // The dialogue of a row may be a value of EStoryFadeType in place of the number of a text,
        // so both are accepted.
        HashSet<int> texts = [.. Numbers("dialog", "tableDialogueLanguage", "dialogue"), .. Enum.GetValues<EStoryFadeType>().Cast<int>()];
        HashSet<string> motions = ["0", .. dialog.GetProperty("tableDialogAnim").EnumerateArray().Select(row => row.GetProperty("dialogKey").GetString()!)];
        var places = Bundle.Open(Path.Combine(folder, "img_story"));

        foreach (var story in rows.GroupBy(row => row.dialogueID))
        {
            Assert.Equal(Enumerable.Range(1, story.Count()), story.Select(row => row.count));
            Assert.All(story, row =>
            {
                Assert.Contains(row.dialogue, texts);
                Assert.True(row.narration == 0 || texts.Contains(row.narration));
                Assert.Contains(row.motion, motions);
                // A bg shorter than two characters needs no picture. A longer one must load from
                // img_story.
                Assert.True(row.bg.Length < 2 || places.Load<Picture>(row.bg) != null, row.bg);
            });
        }
    }

    /// <summary>Many texts are asked for by a number of a table, so that a new row needs new texts.</summary>
    [Theory]
    [InlineData("avatar", "tableAvatar", "partsID", "{0}")]
    [InlineData("dailymission", "tableDailyMission", "missionType", "daily_mission_explain_lang_{0:0000}_01", "daily_mission_explain_lang_{0:0000}_02")]
    [InlineData("event_pack", "tableEventPackSet", "setId", "event_pack_set_title_{0}")]
    [InlineData("gamedata", "tableItemObtainPath", "itemId", "item_explain_{0}")]
    [InlineData("inapp", "tableInAppInfo", "packageId", "package_{0:00}_title", "package_{0:00}_des", "package_{0:00}_des_plus")]
    [InlineData("npc", "tableNPC", "index", "dialogue_npc_{0}", "npc_{0:000}")]
    [InlineData("puzzle", "tablePuzzleChapter", "chapter", "puzzle_chapter_{0:00}")]
    [InlineData("questmission", "tableQuestMission", "missionType", "quest_mission_explain_lang_{0:0000}_01", "quest_mission_explain_lang_{0:0000}_02", "missions_ment_{0:00}")]
    [InlineData("timemission", "tableTimeMissionInfo", "index", "time_mission_title_lang_{0:000}")]
    [InlineData("worldboss", "tableWorldBossInfo", "avatarId", "street_boss_dialog_{0:0000}_00", "street_boss_talk_{0:0000}_00", "street_boss_talk_{0:0000}_01", "street_boss_reward_{0:0000}_06")]
    public void EveryRowHasItsTexts(string table, string list, string column, params string[] keys)
    {
        HashSet<string> written = [.. Texts().Select(text => text.index)];
        var numbers = Numbers(table, list, column);

        // Without this, a list that has become empty would pass, since it asks for no texts. The
        // keys are then filled in per row: a missionType of 7 asks for
        // daily_mission_explain_lang_0007_01.
        Assert.NotEmpty(numbers);
        Assert.Empty(numbers.SelectMany(number => keys.Select(key => string.Format(CultureInfo.InvariantCulture, key, number))).Except(written));
    }

    /// <summary>Bombs and colours are only counted for the missions of the day: a quest that asks for them would never end.</summary>
    [Fact]
    public void NoQuestAsksForWhatOnlyTheDayCounts() =>
        Assert.DoesNotContain(Numbers("questmission", "tableQuestMission", "missionType"), static kind => MissionSets.InPlays.Contains((EMissionType)kind));

    [Fact]
    public void EveryTextIsWholeInAllLanguages()
    {
        var wrong = new List<string>();
        foreach (var text in Texts())
        {
            string[] columns = [text.kr, text.en, text.ch, text.jp];
            // Empty texts are sorted out first, and each text is reported for its first mistake
            // only. The mistakes are collected, so that one run shows them for all texts.
            if (columns.Any(string.IsNullOrWhiteSpace)) wrong.Add($"{text.index} is empty in a language");
            else if (columns.Select(Placeholders).Distinct().Count() > 1) wrong.Add($"{text.index} has other placeholders in a language");
            else if (columns.Any(static column => column.Contains(@"\n"))) wrong.Add($"{text.index} spells out a line break");
        }
        Assert.Empty(wrong);
    }

    /// <summary>The number of values that a text takes; fails when it is no valid format.</summary>
    private static int Placeholders(string text)
    {
        var count = 0;
        while (true)
        {
            try
            {
                // Format throws when a placeholder has no value, so values are added until it
                // succeeds: "{0} of {1}" fails with none and with one, and returns 2. The highest
                // placeholder decides, so "{1}" alone also gives 2. At nine values the filter no
                // longer catches the exception, which ends the loop for broken formats and fails
                // the test.
                _ = string.Format(CultureInfo.InvariantCulture, text, [.. Enumerable.Repeat<object>(1, count)]);
                return count;
            }
            catch (FormatException) when (count < 9)
            {
                count++;
            }
        }
    }

    /// <summary>
    /// Throws when the list or the column is missing or a value is no whole number, so a renamed
    /// column cannot pass as an empty result. Repeated numbers are kept.
    /// </summary>
    private int[] Numbers(string table, string list, string column) =>
        [.. JsonDocument.Parse(gameData.Load<string>(table)!).RootElement.GetProperty(list).EnumerateArray().Select(row => row.GetProperty(column).GetInt32())];

    private IEnumerable<Text> Texts()
    {
        var language = gameData.Load<Dictionary<string, List<Text>>>("language")!;
        // Fails when a list is added to or removed from the language table, so that no test goes
        // over fewer or other lists unnoticed.
        Assert.Equal(["tableObjectLanguage", "tableSystemLanguage", "tableUiLanguage"], language.Keys.Order(StringComparer.Ordinal));
        // The number of a line serves as its index, in the digits of the JSON. The column called
        // language is the one that is compared as kr.
        var lines = JsonDocument.Parse(gameData.Load<string>("dialog")!).RootElement.GetProperty("tableDialogueLanguage").EnumerateArray()
            .Select(line => new Text(line.GetProperty("dialogue").GetRawText(), Of(line, "language"), Of(line, "en"), Of(line, "ch"), Of(line, "jp")));
        return language.Values.SelectMany(list => list).Concat(lines);

        static string Of(JsonElement line, string column) => line.GetProperty(column).GetString()!;
    }

    private sealed record Text(string index, string kr, string en, string ch, string jp);
}
