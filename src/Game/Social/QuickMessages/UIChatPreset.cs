using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Social;

/// <summary>A phrase of the player's, sent by a tap.</summary>
public sealed class UIChatPreset(int presetIdx, Action<UIChatPreset> edit, Action<string> choose) : UiPart
{
    private Label contentText = null!;

    public string Phrase => contentText.Text;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private string Key => $"ChatPreset_{presetIdx}";

    /// <summary>Shows the stored phrase, or the one that the game suggests.</summary>
    public void Refresh()
    {
        var stored = Store.GetText(Key);
        contentText.Text = string.IsNullOrWhiteSpace(stored) ? LanguageDataTable.GetUILanguage($"chat_phrase_{presetIdx + 1}") : stored;
    }

    /// <summary>Stores another phrase. An empty one changes nothing.</summary>
    public void SetMsg(string _msg)
    {
        if (string.IsNullOrWhiteSpace(_msg)) return;
        Store.Set(Key, _msg);
        Refresh();
    }

    protected override void Build()
    {
        var selectButton = this.AddButton().Fill(new Margins(0, 0, 56, 0)).OnTap(() => choose(Phrase), ESOUND_EFFECT.button_choice);
        selectButton.AddImage("panel_card").Untouchable().Fill();
        contentText = selectButton.AddLabel("", Styles.Body with { Size = 21 }, Anchor.Left).Fill(new Margins(16, 2, 12, 4));
        (contentText.MinSize, contentText.Wraps) = (11, false);
        this.AddIconButton("edit").Named("Edit").At(Anchor.Right).Size(48, 48).OnTap(() => edit(this));
    }
}
