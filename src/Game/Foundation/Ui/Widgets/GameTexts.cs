namespace GameLib.Foundation;

public static class GameTexts
{
    /// <summary>Shows an interface text by its key, in the player's language. What isn't a key is shown as it stands.</summary>
    public static Label Say(this Label label, string text)
    {
        label.Text = LanguageDefs.GetLanguageUIByKey(text);
        label.Box.Object.GetOrAdd<AUILocalText>().Set(AUILocalText.ELANG_TYPE.UI, text);
        return label;
    }
}
