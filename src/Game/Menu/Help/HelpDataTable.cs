using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Menu;

/// <summary>The pages of the help window and what each shows.</summary>
public sealed class HelpDataTable : DataTable<HelpDataTable>, IDataTable<HelpDataTable>
{
    /// <summary>The id of the first page about the puzzle; smaller ones are about the interface.</summary>
    public const int PUZZLE_HELP_CUTLINE_INDEX = 2000;

    private Dictionary<int, SHelp> tableHelpDic = [];

    public List<SHelp> tableHelp = [];

    public static HelpDataTable? Load() => ResourcesLoader.LoadTable<HelpDataTable>("help");

    public static SHelp[] GetHelpType(EHelpCategory _help_category) => _help_category switch
    {
        EHelpCategory.UIHelp => [.. instance.tableHelp.Where(static row => row.id < PUZZLE_HELP_CUTLINE_INDEX)],
        EHelpCategory.PuzzleHelp => [.. instance.tableHelp.Where(static row => row.id >= PUZZLE_HELP_CUTLINE_INDEX)],
        _ => [],
    };

    /// <summary>A page's title word and the items it shows.</summary>
    public static (string title, string[] depends) GetDepend(int _id) =>
        instance.tableHelpDic.TryGetValue(_id, out var row) ? (row.title, GameDataTable.ConvertStringToStringArray(row.depend)) : ("", []);

    public static Picture? GetTitleImage(int _id) => ResourcesLoader.GetHelpTitleImage($"img_help_title_{_id}");

    public static string GetTitleLanguageForUIHelp(string _title) => LanguageDataTable.GetUILanguage($"title_{_title}");

    public static string GetTitleLanguageForPuzzleHelp(int _id) => LanguageDataTable.GetUILanguage("help_depend_title_{0:000#}".With(_id));

    public static Picture? GetDependImage(string _title, string _depend) =>
        ResourcesLoader.GetHelpDependImage(_depend.Replace("img", $"img_help_depend_{_title}"));

    /// <summary>The key of a text on a help page, by the page's title word and the text's name in the table.</summary>
    public static string GetDependLanguage(string _title, string _depend) => _depend.Replace("txt", $"help_depend_{_title}");

    /// <summary>
    /// The name of a film, in the form of a path. There is no such file: only the name in the path is used, to find the film's numbered
    /// pictures.
    /// </summary>
    public static string GetDependVideo(string _title, string _depend) => $"{_depend.Replace("vod", $"help/vod_help_depend_{_title}")}.mp4";

    protected override void Index() => tableHelpDic = tableHelp.By(static row => row.id);
}
