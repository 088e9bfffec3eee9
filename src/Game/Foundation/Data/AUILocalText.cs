namespace GameLib;

/// <summary>Puts a text of the tables, in the player's language, on the label it sits on. An unknown key changes nothing.</summary>
public sealed class AUILocalText : UiPart
{
    public enum ELANG_TYPE
    {
        NONE,
        SYSTEM,
        UI,
        OBJECT,
    }

    public ELANG_TYPE langType { get; private set; }

    public string langTag { get; private set; } = "";

    public int textValue1 { get; private set; }

    public int textValue2 { get; private set; }

    /// <summary>Shows another text, with numbers for the places {0} and {1} in it.</summary>
    public void Set(ELANG_TYPE pLangType, string pIndex, int pValue1 = 0, int pValue2 = 0)
    {
        (langType, langTag, textValue1, textValue2) = (pLangType, pIndex, pValue1, pValue2);
        Refresh();
    }

    protected override void OnShow() => Refresh();

    private void Refresh()
    {
        if (langTag.Length == 0 || Object.Get<Label>() is not { } label || World.Find<CommonModulesInstance>() is not { } root) return;
        // The launcher may be about to replace the tables: nothing opens them for the sake of a label.
        if (root.sceneType == ESCENE_TYPE.LAUNCHER && World.Find<LanguageDataTable>() == null) return;
        if (LanguageDataTable.instance.TryFind(langType, langTag, out var text) && Enum.IsDefined(root.languageType))
            label.Text = text.In(root.languageType).With(textValue1, textValue2);
    }
}
