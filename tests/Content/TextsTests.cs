/*
 * Holds the shipped texts against the values that the game and the server really use: amounts and
 * odds, coupon codes, retired words, and questions that contain the word on their own cancel
 * button. Expected amounts come from tables, constants and the server data, and are compared with
 * the digits that Numbers finds in a text. Odds, Amounts and Page all read the one parsed server
 * document, while Content reads the shop table. The two word checks gather offending lines into a
 * sequence that must be empty, so a failure prints the lines themselves.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

/// <summary>Compares what the texts say with the tables that decide it.</summary>
public sealed partial class TextsTests : GameFixture
{
    private const int Minute = 60, Hour = 3600, Day = 86400;

    /// <summary>
    /// Elements taken from a document are valid only until it is disposed, so this one has to stay
    /// open while a test runs.
    /// </summary>
    private readonly JsonElement server = JsonDocument.Parse(Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data")).Load<string>("server")!).RootElement;

    /// <summary>The Korean text states every amount; the others may write small ones as words, but state no other.</summary>
    [Fact]
    public void AmountsAndOddsAreThoseThatAreDealt()
    {
        var vip = new BenefitOperator().GetBenefitData(EBenefitDataType.Vip);
        var allowance = InAppDataTable.GetInAppInfo(8);
        var economy = server.GetProperty("economy");
        int[] nickname = [NicknameLength.Least, NicknameLength.Most];
        // Keys are text indexes and values the numbers a text has to state, in any order and with
        // repeats allowed. For package 8, if cond2 were 30, the first text would have to say 29
        // for the payments that follow, while the second gives the total as Content(8) times 30.
        Dictionary<string, int[]> dealt = new()
        {
            ["package_01_des"] = [Content(1)],
            ["package_02_des_plus"] = [UIPuzzleItem.OpensAt(EPuzzleItemType.YoYo)],
            ["package_03_des_plus"] = [UIPuzzleItem.OpensAt(EPuzzleItemType.Glove)],
            ["package_04_des"] = [Content(4)],
            ["package_04_des_plus"] = [OpeningLevels.SupportPack],
            ["package_05_des"] = [Content(5), OpeningLevels.SupportPack],
            ["package_06_des"] = [Content(6), OpeningLevels.SupportPack],
            ["package_07_des"] = [Content(7)],
            // The first payment comes at once, so one day fewer follows.
            ["package_08_des"] = [allowance.rubyReal, Content(8), allowance.cond2 - 1],
            ["package_08_des_plus"] = [Content(8) * allowance.cond2],
            ["package_09_des"] = [Content(9), OpeningLevels.TailorShop, .. Odds("blueprint", "grade")],
            ["package_10_des"] = [.. Odds("fabric", "value"), .. Amounts("fabric")],
            ["package_10_des_plus"] = [OpeningLevels.TailorShop],
            ["package_11_des"] = [Content(11) / Day, vip.heartMax, vip.eventTicketMax, vip.puzzleMove, vip.puzzleTime, vip.bpAssemblyMinTime],
            ["help_depend_avatar_shop_02"] = [OpeningLevels.TailorShop],
            ["help_depend_hammer_02"] = [UIPuzzleItem.OpensAt(EPuzzleItemType.ToyHammer)],
            ["help_depend_yoyo_02"] = [UIPuzzleItem.OpensAt(EPuzzleItemType.YoYo)],
            ["help_depend_glove_02"] = [UIPuzzleItem.OpensAt(EPuzzleItemType.Glove)],
            ["help_depend_pvp_02"] = [BattleRoyalDataTable.GetAddBlockCountFromPowerLv(1), (int)MathF.Round(100 * (1 - PuzzleManager.FreezePenalty))],
            ["help_depend_battle_royal_02"] = [BattleCrowd.Most],
            ["battle_first_lives"] = [SndBattleRoyalHpState.AllLives],
            ["help_depend_item_shop_02"] = [economy.GetProperty("marketSeconds").GetInt32() / Hour],
            ["shop_refresh_later"] = [AdvertWaits.All[EAdsKey.FREE_BLACK_MARKET_RESET] / Hour],
            ["shop_nick_hint"] = nickname,
            ["create_nickname"] = nickname,
            ["msg_err_wrong_length"] = nickname,
            ["tailor_noble_note"] = [Content(11) / Day],
            ["SYS_NOTICE_COSTUME_MAKING_NEED_LEVEL"] = [OpeningLevels.TailorShop],
            ["SYS_POPUP_ACCOUNT_DELETE_EXPLAIN"] = [economy.GetProperty("secedeDays").GetInt32()],
        };
        // An index that stood in both tables would throw here, so each lookup below has one
        // possible text.
        var texts = LanguageDataTable.instance.tableUiLanguage.Concat(LanguageDataTable.instance.tableSystemLanguage).ToDictionary(static text => text.index);

        Assert.All(dealt, row =>
        {
            var text = texts[row.Key];
            // Only digits are looked at, so a placeholder such as {0} in one of these texts would
            // be read as the amount 0.
            Assert.Equal(row.Value.Distinct().Order(), Numbers(text.kr));
            // With 5 and 30 dealt, "five for 30 days" passes because a number may be missing, but
            // "5 for 31 days" leaves 31 over and fails.
            Assert.Empty(Numbers(text.en).Concat(Numbers(text.ch)).Concat(Numbers(text.jp)).Except(row.Value));
        });
        // The whole set of numbers is compared, so any other figure on that page, even a year,
        // fails the test.
        Assert.Equal(new[] { SMonetary.SecondsForHeart / Minute, economy.GetProperty("mailDays").GetInt32(), economy.GetProperty("secedeDays").GetInt32() }.Order(), Numbers(Page("Default.aspx")));
    }

    /// <summary>Nothing else tells players of them.</summary>
    [Fact]
    public void TheNewsNameEveryCouponThatIsTaken() => Assert.Equal(
        server.GetProperty("tableCoupon").EnumerateArray().Select(static row => row.GetProperty("code").GetString()).Distinct().Order(),
        CouponCode().Matches(Page("AppMainNotice.aspx")).Select(static code => code.Value).Order());

    /// <summary>The glossary, which lies beside the texts, lists words that must no longer be used.</summary>
    [Fact]
    public void OneThingHasOneName()
    {
        var folder = Path.Combine(ContentBuild.FindRoot(), "assets");
        // Skip(2) passes over the table's heading and the line below it. A line starts with a bar,
        // so the first piece of the split is empty and piece 6 is the sixth cell: "|a|b|c|d|e|x,
        // y|" yields the words x and y.
        string[] retired =
        [
            .. File.ReadLines(Path.Combine(folder, "tables", "glossary.md")).Where(static line => line.StartsWith('|')).Skip(2)
                .SelectMany(static line => line.Split('|')[6].Split(',')).Select(static word => word.Trim()).Where(static word => word.Length > 0),
        ];
        // Leaving out the first letter lets file names with a capital or a small L match.
        string[] files = [.. Directory.GetFiles(Path.Combine(folder, "tables"), "*anguage.csv"),
            .. Directory.GetFiles(Path.Combine(folder, "tables"), "server.table*.csv"), Path.Combine(folder, "builtin", "texts.json")];

        // Without these floors, a moved folder or a changed glossary layout could leave nothing to
        // search, and the check below would pass for that reason alone.
        Assert.True(retired.Length > 50 && files.Length > 5);
        // A word is also found inside a longer one and in either case, so a short retired word can
        // hit harmless text. Lines that start with # are skipped.
        Assert.Empty(
            from file in files
            from line in File.ReadLines(file)
            where !line.StartsWith('#')
            from word in retired
            where line.Contains(word, StringComparison.OrdinalIgnoreCase)
            select $"{word}: {line}");
    }

    /// <summary>Nobody knows what "cancel" does if the question is whether to cancel something.</summary>
    [Fact]
    public void NoQuestionHasTheWordOfItsOwnButton()
    {
        // The built-in texts are read from their source and added to the two tables. IncludeFields
        // is needed for values held in public fields, which the serializer skips by default.
        var own = JsonSerializer.Deserialize<SLang[]>(File.ReadAllText(Path.Combine(ContentBuild.FindRoot(), "assets", "builtin", "texts.json")), new JsonSerializerOptions { IncludeFields = true })!;
        var no = LanguageDataTable.instance.tableUiLanguage.Find(static text => text.index == "UI_CANCEL");
        Assert.True(own.Length > 50);
        // Each language is compared with its own word for the button. If that is "Cancel", "Cancel
        // the order?" is reported, while "Order cancelled." passes for want of a question mark.
        // The full-width mark counts as well.
        Assert.Empty(
            from text in LanguageDataTable.instance.tableUiLanguage.Concat(LanguageDataTable.instance.tableSystemLanguage).Concat(own)
            from said in ((string Text, string No)[])[(text.kr, no.kr), (text.en, no.en), (text.ch, no.ch), (text.jp, no.jp)]
            where said.Text.AsSpan().ContainsAny('?', '？') && said.Text.Contains(said.No, StringComparison.OrdinalIgnoreCase)
            select $"{text.index}: {said.Text}");
    }

    /// <summary>How many things a package gives at once.</summary>
    private static int Content(int package) => int.Parse(InAppDataTable.GetInAppInfo(package).immediatelyReward.Split(':')[1]);

    /// <summary>
    /// Commas are dropped before parsing, so "1,000" gives 1000, and "3, 5" still gives 3 and 5
    /// because the space ends the first match. A number too large for an int throws.
    /// </summary>
    private static IEnumerable<int> Numbers(string text) => Number().Matches(text).Select(static number => int.Parse(number.Value.Replace(",", ""))).Distinct().Order();

    [GeneratedRegex("[0-9][0-9,]*")]
    private static partial Regex Number();

    /// <summary>
    /// Any run of four or more capitals or digits passes for a coupon, so the news page can hold no
    /// year and no longer word in capitals. Matches aren't reduced to distinct ones, so a code may
    /// stand there only once.
    /// </summary>
    [GeneratedRegex("[A-Z0-9]{4,}")]
    private static partial Regex CouponCode();

    /// <summary>
    /// First throws if no row has that page name, so a renamed page fails the test instead of
    /// passing as empty.
    /// </summary>
    private string Page(string name) =>
        server.GetProperty("tablePortal").EnumerateArray().First(row => row.GetProperty("page").GetString() == name).GetProperty("text").GetString()!;

    private IEnumerable<JsonElement> Pool(string name) => server.GetProperty("tableDraw").EnumerateArray().Where(row => row.GetProperty("pool").GetString() == name);

    private IEnumerable<int> Amounts(string pool) => Pool(pool).Select(static row => row.GetProperty("value").GetInt32());

    /// <summary>The chances in a pool, in percent. Rows with the same value in a column are added up.</summary>
    private IEnumerable<int> Odds(string pool, string alike)
    {
        // The weights need not add up to 100, since each group is divided by the sum of the whole
        // pool.
        var whole = Pool(pool).Sum(static row => row.GetProperty("weight").GetInt32());
        // Integer division rounds down: three groups of weight 1 give 33 each, and the text must
        // then say 33. Weights 50, 30 and 20 with grades 1, 2 and 2 give 50 twice, which the text
        // needs to state only once.
        return Pool(pool).GroupBy(row => row.GetProperty(alike).GetInt32()).Select(group => 100 * group.Sum(static row => row.GetProperty("weight").GetInt32()) / whole);
    }
}
