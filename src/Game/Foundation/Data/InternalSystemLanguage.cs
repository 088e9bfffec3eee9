using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>Texts inside the program, for the time before the bundles are loaded and for when that fails.</summary>
public sealed class InternalSystemLanguage
{
    private readonly Dictionary<string, SLang> tableLanguageDataDic =
        JsonHelper.FromJsonArrayListWithReciver<SLang>(EmbeddedText.Read("texts.json")).By(static row => row.index);

    public static string GetInternalSystemLanguage(string _lang_code) =>
        World.Current.Single<InternalSystemLanguage>().tableLanguageDataDic.TryGetValue(_lang_code, out var text) ? text.kr : "$" + _lang_code;
}
