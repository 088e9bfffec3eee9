namespace GameLib.Foundation;

public static class GameTexts
{
    /// <summary>The smallest size at which a name can be read in a window of 1280 × 720.</summary>
    public const float LeastName = 15;

    /// <summary>For somebody's name: it stays on one line and readable, and ends in an ellipsis where there is no room for all of it.</summary>
    /// <param name="label">The label of the name.</param>
    /// <param name="least">The smallest size.</param>
    public static Label AsName(this Label label, float least = LeastName)
    {
        label.Wraps = false;
        label.MinSize = least;
        label.Shortens = true;
        return label;
    }

    /// <summary>Shows an interface text by its key, in the player's language. What isn't a key is shown as it stands.</summary>
    public static Label Say(this Label label, string text)
    {
        label.Text = LanguageDefs.GetLanguageUIByKey(text);
        label.Box.Object.GetOrAdd<AUILocalText>().Set(AUILocalText.ELANG_TYPE.UI, text);
        return label;
    }
}
