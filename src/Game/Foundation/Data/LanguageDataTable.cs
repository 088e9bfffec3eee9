using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>The texts that the player reads, by key. A missing one shows as "$" and its key.</summary>
public sealed class LanguageDataTable : DataTable<LanguageDataTable>, IDataTable<LanguageDataTable>
{
    public const string Name = "language";

    private Dictionary<string, SLang> tableObjectLanguageDic = [];
    private Dictionary<string, SLang> tableSystemLanguageDic = [];
    private Dictionary<string, SLang> tableUiLanguageDic = [];

    public List<SLang> tableObjectLanguage = [];
    public List<SLang> tableSystemLanguage = [];
    public List<SLang> tableUiLanguage = [];

    public static LanguageDataTable? Load() => ResourcesLoader.LoadTable<LanguageDataTable>(Name);

    public static string GetSystemLanguage(string _lang_code) => Get(instance.tableSystemLanguageDic, _lang_code);

    /// <summary>A rank, or a range of them, with its word. A word that ends in a space stands before the number.</summary>
    public static string GetRank(object _rank, string _lang_code = "SYS_TEXT_RANK")
    {
        var word = GetSystemLanguage(_lang_code);
        return (word.EndsWith(' ') ? "{1}{0}" : "{0}{1}").With(_rank, word);
    }

    /// <summary>Names and descriptions of things, mostly by their number.</summary>
    public static string GetObjectLanguage(string _lang_code) => Get(instance.tableObjectLanguageDic, _lang_code);

    public static string GetUILanguage(string _lang_code) => Get(instance.tableUiLanguageDic, _lang_code);

    public bool TryFind(AUILocalText.ELANG_TYPE list, string key, out SLang text)
    {
        text = default;
        return list switch
        {
            AUILocalText.ELANG_TYPE.SYSTEM => tableSystemLanguageDic.TryGetValue(key, out text),
            AUILocalText.ELANG_TYPE.UI => tableUiLanguageDic.TryGetValue(key, out text),
            AUILocalText.ELANG_TYPE.OBJECT => tableObjectLanguageDic.TryGetValue(key, out text),
            _ => false,
        };
    }

    protected override void Index()
    {
        tableObjectLanguageDic = tableObjectLanguage.By(static row => row.index);
        tableSystemLanguageDic = tableSystemLanguage.By(static row => row.index);
        tableUiLanguageDic = tableUiLanguage.By(static row => row.index);
    }

    private static string Get(Dictionary<string, SLang> texts, string key) => texts.TryGetValue(key, out var text) ? text.kr : "$" + key;
}
