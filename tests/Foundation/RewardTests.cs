/*
 * Checks the lookups that turn a kind of reward, a grade or an item id into a picture or a text.
 * The first test goes through whole enums and a data table, so a value added without its picture
 * makes it fail. The others pin down the limits of the id ranges and the wording of names and
 * counts.
 */
namespace GameLib.Tests;

public sealed class RewardTests : GameFixture
{
    [Fact]
    public void EveryPictureIsThere()
    {
        // Kinds without a name are passed over. A name that begins with '$' counts as a missing
        // text.
        foreach (var kind in Enum.GetValues<EPresentType>())
            if (EnumHelper.TryGetPresentLanguage(kind, out var name)) Assert.True(name[0] != '$' && EnumHelper.GetPresentSprite(kind) != null, $"{kind} {name}");

        var icons = UIIconHelper.instance;
        foreach (var slot in Enum.GetValues<EAVATAR_PARTS>()) Assert.Equal(slot == EAVATAR_PARTS.ALL, icons.GetPartsIcon(slot) == null);
        foreach (var grade in Enum.GetValues<EWorldBossGradeType>()) Assert.NotNull(icons.GetBattleGrade(grade));
        foreach (var level in LevelDataTable.instance.tableLevelFp) Assert.True(UIIconHelper.GetFashionMarkIcon(level.level) != null, level.mark);
        Assert.Equal(("den_obtain", "den_price"), (icons.GetIcon(EPresentType.DEN, true)?.Name, icons.GetIcon(EPresentType.DEN, false)?.Name));
        // Grade 0 borrows the icon of grade 1, while 16 is beyond the last and gives null. Item
        // panels differ: an unknown 99 falls back to panel 0.
        Assert.Equal((icons.GetGradeIcon(1), null), (icons.GetGradeIcon(0), icons.GetGradeIcon(16)));
        Assert.Equal((icons.GetItemPanel(0), "panel_blueprint_1"), (icons.GetItemPanel(99), icons.GetBlueprintPanel(3)?.Name));
        Assert.Equal((null, "mission_block_6", null), (icons.GetMissionBlockIcon(0), icons.GetMissionBlockIcon(6)?.Name, icons.GetMissionBlockIcon(7)));
    }

    /// <summary>
    /// The rows sit on both sides of each limit: motions run from 14,000,000 to 59,999,999, with
    /// parts below and blueprints above.
    /// </summary>
    [Theory]
    [InlineData(60_000_000, EPresentType.BLUE_PRINT)]
    [InlineData(59_999_999, EPresentType.MOTION)]
    [InlineData(14_000_000, EPresentType.MOTION)]
    [InlineData(13_999_999, EPresentType.PARTS)]
    [InlineData(10_100_059, EPresentType.PARTS)]
    public void IdTellsWhatAnItemIs(int id, EPresentType kind) => Assert.Equal(kind, EnumHelper.DifferentiateFromPartsID(id));

    [Fact]
    public void RewardsAreNamedAndCounted()
    {
        Assert.Equal("+1,234,567", EnumHelper.GetPresentNameOrCount(EPresentType.DEN, 1234567));
        Assert.Equal(
            ["1,234,567덴", "루비 1,500개", "경험치 60"],
            [EnumHelper.GetPresentNameAndCount(EPresentType.DEN, 1234567), EnumHelper.GetPresentNameAndCount(EPresentType.RUBY, 1500), EnumHelper.GetPresentNameAndCount(EPresentType.EXP, 60)]);
        // A kind without a name gives an empty text here, but the other method falls back to the
        // bare count.
        Assert.Equal(("", "+5"), (EnumHelper.GetPresentNameAndCount(EPresentType.EVENT_PACK_01, 5), EnumHelper.GetPresentNameOrCount(EPresentType.EVENT_PACK_01, 5)));
        Assert.Equal(LanguageDataTable.GetSystemLanguage("SYS_TEXT_NICK_NAME_CHANGE_VOUCHER"), EnumHelper.GetPresentNameAndCount(EPresentType.NICK_NAME_CHANGE, 3));
        var part = LanguageDataTable.GetObjectLanguage("10100059");
        // For a part the number is its id and not a count. The method returns false but still
        // fills in the part's name.
        Assert.False(EnumHelper.TryGetPresentNameOrCount(EPresentType.PARTS, 10100059, out var text));
        Assert.Equal((part, part), (text, EnumHelper.GetPresentNameAndCount(10, 10100059)));
    }
}
