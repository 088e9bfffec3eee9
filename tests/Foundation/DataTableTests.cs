/*
 * Checks the game's data tables in two ways. One test compares the shipped game_data with the
 * loaded tables by reflection. The others call the static lookups of single tables, and where they
 * need certain rows, they first put a small table of their own in place with Use. The clock comes
 * from GameFixture, so whatever depends on the day or month is computed from World.Clock.Machine
 * and not from the real date.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json.Nodes;

namespace GameLib.Tests;

public sealed class DataTableTests : GameFixture
{
    /// <summary>A field that no column fills would always stay empty, without any error.</summary>
    [Fact]
    public void EveryFieldOfEveryTableHasItsColumn()
    {
        // Maps the name of a JSON list to its rows. Empty lists are left out, so a table field
        // whose list is empty or missing fails at the lookup below.
        var lists = new Dictionary<string, JsonArray>();
        foreach (var text in ResourcesLoader.LoadAll<string>("game_data", BundlePriority.Kept))
        {
            foreach (var (name, value) in JsonNode.Parse(text)!.AsObject())
            {
                if (value is JsonArray { Count: > 0 } rows)
                    lists[name] = rows;
            }
        }

        // Each generic property of TableReaders names its table type as first argument. Those
        // types without a public Load that takes no parameters give null, which OfType drops.
        var getters = typeof(TableReaders).GetProperties().Where(static reader => reader.PropertyType.IsGenericType)
            .Select(static reader => reader.PropertyType.GetGenericArguments()[0].GetMethod("Load", Type.EmptyTypes)).OfType<MethodInfo>().ToList();
        // Without this, a search by reflection that finds nothing would let the test pass with no
        // table checked.
        Assert.True(getters.Count > 20);
        foreach (var getter in getters)
        {
            var table = getter.Invoke(null, null);
            Assert.True(table != null, getter.ReturnType.Name);
            foreach (var field in getter.ReturnType.GetFields(BindingFlags.Public | BindingFlags.Instance))
            {
                // Only lists whose element type has a name with S in front are compared.
                if (field.GetValue(table) is not IList rows || !field.FieldType.GetGenericArguments()[0].Name.StartsWith('S')) continue;
                Assert.True(lists.TryGetValue(field.Name, out var written) && rows.Count == written.Count, $"{getter.ReturnType.Name}: {field.Name}");
                // The first row exists, since the counts are equal and empty lists never got into
                // the dictionary.
                var row = rows[0]!.GetType();
                // Public fields and writable properties count as members. Computed properties need
                // no column.
                var members = row.GetFields().Select(member => member.Name).Concat(row.GetProperties().Where(member => member.CanWrite).Select(member => member.Name));
                // Only the columns of the first written row are looked at. Rows that aren't JSON
                // objects have no names to compare.
                if (written[0] is JsonObject columns) Assert.Empty(members.Where(member => !columns.ContainsKey(member)).Select(member => $"{row.Name}.{member}"));
            }
        }
    }

    [Fact]
    public void TextsComeInTheirListsAndLanguages()
    {
        LanguageDataTable.Use(new LanguageDataTable
        {
            tableSystemLanguage = [new SLang { index = "KEY", kr = "{0}개", en = "{0} of {1}" }, new SLang { index = "ODD", kr = "{0} {" }],
            tableUiLanguage = [new SLang { index = "ui", kr = "화면" }, new SLang { index = "ui", kr = "다시" }],
        });
        // Each list is searched by itself: "ui" is known to the interface texts but not to the
        // system texts, where the answer is the key behind a dollar sign. Of two rows with the
        // same key the first one counts.
        Assert.Equal(("{0}개", "$ui", "화면", "$none"),
            (LanguageDataTable.GetSystemLanguage("KEY"), LanguageDataTable.GetSystemLanguage("ui"), LanguageDataTable.GetUILanguage("ui"), LanguageDataTable.GetObjectLanguage("none")));
        // A text with broken placeholders comes back unchanged instead of throwing.
        Assert.Equal("{0} {", LanguageDataTable.GetSystemLanguage("ODD").With(1));
        // A bare placeholder groups thousands, while one with a format of its own follows that:
        // 2026 stays without a comma and 7 becomes 07.
        Assert.Equal("1,200덴, 2026년, 07", "{0}덴, {1:0}년, {2:00}".With(1200, 2026, 7));

        CommonModulesInstance.instance.languageType = ELANGUAGE_TYPE.EN;
        var label = new SceneObject("Text").Add(new Label { Text = "before" });
        var text = label.Object.Add(new AUILocalText());
        // An unknown key leaves the label as it was, so no dollar sign reaches the screen.
        text.Set(AUILocalText.ELANG_TYPE.SYSTEM, "none");
        Assert.Equal("before", label.Text);
        text.Set(AUILocalText.ELANG_TYPE.SYSTEM, "KEY", 2, 3);
        Assert.Equal("2 of 3", label.Text);
        // A dollar sign in front would mark a key without text, as in the lookups above.
        Assert.NotEqual('$', InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_BUNDLE_OPEN_FAIL")[0]);
    }

    [Fact]
    public void ListsInTextsAreReadAsWritten()
    {
        // Spaces around numbers don't matter, what is no number becomes 0, and so does a missing
        // second coordinate: "5" gives the cell (5, 0). Texts lose only the outer spaces, so " b"
        // keeps the one after the comma.
        Assert.Equal([1, 2, 3], GameDataTable.ConvertStringToIntArray(" 1,2, 3 "));
        Assert.Equal([10, 0, 7], GameDataTable.ConvertStringColonToIntArray("10:x:7"));
        Assert.Equal([0.5f], GameDataTable.ConvertStringToFloatArray("0.5"));
        Assert.Equal([new Cell(1, 2), new Cell(3, 4), new Cell(5, 0)], GameDataTable.ConvertStringToVector3IntArray("1,2/3,4/5"));
        Assert.Equal(["a", " b"], GameDataTable.ConvertStringToStringArray(" a, b "));
        Assert.Empty(GameDataTable.ConvertStringToIntArray(""));
    }

    /// <summary>
    /// Two to eight characters pass, one or nine don't. Each refusal must show its own message, so
    /// the reason is checked as well as the result.
    /// </summary>
    [Theory]
    [InlineData("가나", null)]
    [InlineData("abcdefgh", null)]
    [InlineData("a", "msg_err_wrong_length")]
    [InlineData("abcdefghi", "msg_err_wrong_length")]
    [InlineData("a b", "msg_err_space")]
    [InlineData("a<b>", "msg_err_letters")]
    [InlineData("별ㅋㅋ", "msg_err_letters")]
    [InlineData("", "msg_err_no_name")]
    [InlineData("x운영자", "msg_err_banword")]
    public void NicknameIsRefusedWithItsReason(string nickname, string? reason)
    {
        Assert.Equal(reason == null, GameDataTable.TryNicknameFilter(nickname));
        // An accepted name must not open the message box, whose text is still empty in a new game.
        Assert.Equal(reason == null ? "" : LanguageDataTable.GetUILanguage(reason), CommonUIInstance.instance.popup.text);
    }

    /// <summary>
    /// Only the first rank of a band gets a label: 2 gives "2 ~ 5", and 5, in the same band, gives
    /// nothing. Rank 0 belongs to band 0, and 5,001 opens the last band, which has no upper end.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(1, 1, "1")]
    [InlineData(2, 2, "2 ~ 5")]
    [InlineData(5, 2, "")]
    [InlineData(11, 4, "11 ~ 100")]
    [InlineData(5000, 11, "")]
    [InlineData(5001, 12, "5,001")]
    [InlineData(long.MaxValue, 12, "")]
    public void RankBelongsToItsBand(long rank, int band, string label)
    {
        Assert.Equal(band, RankRewardDataTable.ConvertRankToID(rank));
        // The last band takes a different word from the others. Ranks without a label get no word
        // either.
        var word = label.Length == 0 ? "" : LanguageDataTable.GetSystemLanguage(band == 12 ? "SYS_TEXT_RANK_OVER" : "SYS_TEXT_RANK");
        Assert.Equal(label + word, RankRewardDataTable.GetRankRewardRange(rank));
    }

    /// <summary>
    /// The same range is told with the word behind it or in front of it, depending on the word that
    /// the language has.
    /// </summary>
    [Theory]
    [InlineData("위", "2 ~ 5위")]
    [InlineData("No. ", "No. 2 ~ 5")]
    public void RankHasItsWordOnTheSideOfTheLanguage(string word, string label)
    {
        LanguageDataTable.Use(new LanguageDataTable { tableSystemLanguage = [new SLang { index = "SYS_TEXT_RANK", kr = word }] });
        Assert.Equal(label, RankRewardDataTable.GetRankRewardRange(2));
    }

    [Fact]
    public void PackageChainIsTheSameFromEveryLinkAndACircleEnds()
    {
        // Packages 1, 2 and 3 form a chain, listed out of order, where cond2 names the package
        // before. Packages 8 and 9 name each other, so a search that just followed cond2 would
        // never end.
        InAppDataTable.Use(new InAppDataTable
        {
            tableInAppInfo =
            [
                Link(3, 2), Link(1, 0), Link(2, 1), Link(8, 9), Link(9, 8),
                new SInAppInfo { packageId = 5, cond1 = 5, rubyReal = 3, immediatelyReward = "201:1", toDt = "1970-01-05 10:00" },
            ],
        });
        foreach (var from in (int[])[1, 2, 3]) Assert.Equal([1, 2, 3], InAppDataTable.FindRelayInAppProductInfo(from)!.Select(row => row.packageId));
        Assert.Equal(2, InAppDataTable.FindRelayInAppProductInfo(8)!.Length);
        // Package 5 has another cond1 than the links and so belongs to no chain.
        Assert.Null(InAppDataTable.FindRelayInAppProductInfo(5));
        Assert.Equal((true, false), (InAppDataTable.IsRandomBoxReward(5), InAppDataTable.IsRandomBoxReward(1)));
        // The three real rubies come first as gift type 2, then the pair written as "201:1".
        Assert.Equal([(2, 3), (201, 1)], InAppDataTable.GetPackageReward(5).Select(reward => (reward.giftType, reward.giftValue)));
        Assert.True(InAppDataTable.GetRemainDay("1970-01-05 10:00") < 0);
        Assert.Equal(0, InAppDataTable.GetRemainDay(World.Clock.Machine.GetUtcNow().ToString("yyyy-MM-dd")));

        static SInAppInfo Link(int id, int before) => new() { packageId = id, cond1 = 10, cond2 = before };
    }

    /// <summary>
    /// Day 7 gets the daily 100 and the bonus of week 1, and day 14 only the bonus of week 2, as it
    /// has no daily row. The row of another month is passed over, though it has week 1 too.
    /// </summary>
    [Fact]
    public void WeekOfAttendanceHasItsBonusInThisMonthOnly()
    {
        var month = World.Clock.Machine.GetLocalNow().ToString("yyyyMM");
        AttendanceDataTable.Use(new AttendanceDataTable
        {
            tableDayAttendance = [new SDayAttendance { day = 7, type = 1, reward = 100 }],
            tableWeekAttendance =
            [
                new SWeekAttendance { ym = "200001", week = 1, type = 2, rewardMale = 9 },
                new SWeekAttendance { ym = month, week = 2, type = 2, rewardMale = 2 },
                new SWeekAttendance { ym = month, week = 1, type = 2, rewardMale = 1, rewardFemale = 5 },
            ],
        });
        // The bonus is the 1 of rewardMale, not the 5 of rewardFemale.
        Assert.Equal([100, 1], AttendanceDataTable.GetAttendanceReward(7).Select(reward => reward.giftValue));
        Assert.Equal([2], AttendanceDataTable.GetAttendanceReward(14).Select(reward => reward.giftValue));
        Assert.Empty(AttendanceDataTable.GetAttendanceReward(0));
        // The weeks come back in order although week 2 is listed first.
        Assert.Equal([1, 2], AttendanceDataTable.GetCurrDateWeekAttendanceReward().Select(row => row.week));
    }
}
