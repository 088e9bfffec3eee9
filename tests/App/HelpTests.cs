/*
 * Checks that the help pages find their names, pictures, texts and films, and that the help window
 * opens at the page asked for. The first test runs once for each value of EHelpTabType and reads
 * the tables without the window. The second drives the window itself.
 */
namespace GameLib.Tests;

public sealed class HelpTests : GameFixture
{
    private static UIMainHelp Help => CommonUIInstance.instance.help;

    public static TheoryData<int> Topics => [.. Enum.GetValues<EHelpTabType>().Select(static topic => (int)topic)];

    [Theory]
    [MemberData(nameof(Topics))]
    public void EveryPageIsWhole(int topic)
    {
        var (title, items) = HelpDataTable.GetDepend(topic);
        // Topics below the cutline are named by the page's title word, the others by their number.
        var name = topic < HelpDataTable.PUZZLE_HELP_CUTLINE_INDEX ? HelpDataTable.GetTitleLanguageForUIHelp(title) : HelpDataTable.GetTitleLanguageForPuzzleHelp(topic);
        Assert.DoesNotContain('$', name);
        Assert.NotNull(HelpDataTable.GetTitleImage(topic));
        Assert.True(items.Length > 1);
        foreach (var item in items)
        {
            // The item's own name tells its kind. What is neither text nor image counts as a film,
            // of which only a picture is checked: the name without extension plus _2.
            if (item.Contains("txt")) Assert.DoesNotContain('$', LanguageDataTable.GetUILanguage(HelpDataTable.GetDependLanguage(title, item)));
            else if (item.Contains("img")) Assert.NotNull(HelpDataTable.GetDependImage(title, item));
            else Assert.NotNull(ResourcesLoader.GetHelpDependImage(Path.GetFileNameWithoutExtension(HelpDataTable.GetDependVideo(title, item)) + "_2"));
        }
    }

    [Fact]
    public void TheWindowOpensWhereItIsAsked()
    {
        Help.Set(EHelpTabType.NpcBattle);
        Assert.Equal((EHelpCategory.PuzzleHelp, EHelpTabType.NpcBattle), (Help.helpCategory, Help.tabType));
        Assert.True(Help.IsLock(HelpDataTable.instance.tableHelp.Find(static row => row.id == (int)EHelpTabType.NpcBattle).unlock));
        Help.Set(EHelpTabType.TailorShop);
        Assert.Equal(EHelpCategory.UIHelp, Help.helpCategory);
        World.Run(1);
        EscapeManager.instance.EscapePop();
        World.Run(1);
        Assert.False(Help.Object.IsShown);
    }
}
