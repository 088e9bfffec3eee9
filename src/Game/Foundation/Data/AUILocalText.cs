namespace GameLib.Foundation;

/// <summary>Puts a text of the tables, in the player's language, on the label it sits on. An unknown key changes nothing.</summary>
public sealed class AUILocalText : UiPart
{
    /// <summary>The text that this component has last put on the label.</summary>
    private string? said;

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

    public void Set(ELANG_TYPE pLangType, string pIndex, int pValue1 = 0, int pValue2 = 0)
    {
        langType = pLangType;
        langTag = pIndex;
        textValue1 = pValue1;
        textValue2 = pValue2;
        said = null;
        Refresh();
    }

    protected override void OnShow() => Refresh();

    private void Refresh()
    {
        if (langTag.Length == 0 || Object.Get<Label>() is not { } label || World.Find<CommonModulesInstance>() is not { } root) return;
        // Other code has changed the label's text since, so it stays.
        if (said != null && label.Text != said) return;
        // In the launcher the tables may be about to be replaced, so a label must not load them.
        if (root.sceneType == ESCENE_TYPE.LAUNCHER && World.Find<LanguageDataTable>() == null) return;
        if (LanguageDataTable.instance.TryFind(langType, langTag, out var text) && Enum.IsDefined(root.languageType))
            label.Text = said = text.In(root.languageType).With(textValue1, textValue2);
    }
}
