using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>Phrases that are sent by a tap, and can be rewritten.</summary>
public sealed class UIQuickMenu : UiPart
{
    private const int Presets = 8;

    private const float RowHeight = 50, Spacing = 6;

    /// <summary>How much room the pencils take at the right.</summary>
    private const float PencilsWidth = 80;

    private readonly List<UIChatPreset> chatPresets = [];
    private TextField presetIPF = null!;
    private TouchArea cover = null!;
    private UIChatPreset? edited;

    /// <summary>Gets the phrase that the player chose.</summary>
    public required Action<string> Chosen { get; init; }

    protected override void Build()
    {
        this.Size(460, Presets * (RowHeight + Spacing) + 50).AddImage("panel_popup").Fill();
        var column = this.AddColumn(Spacing).Fill(new Margins(28, 28, 28, 22));
        column.IsStretched = true;
        for (var i = 0; i < Presets; i++) chatPresets.Add(column.AddPart(new UIChatPreset(i, Edit, Choose)).Height(RowHeight));
        // A click beside the field only ends the writing, and sends none of the phrases.
        cover = this.AddTouchArea().Fill(new Margins(0, 0, PencilsWidth, 0)).Hidden();
        presetIPF = this.AddTextField().Size(404, RowHeight + 6).Hidden().OnSubmit(_ => presetIPF.Unfocus()).OnEnd(EndEdit);
        presetIPF.Limit = SendChat.LongestLine;
    }

    protected override void OnShow()
    {
        EscapeManager.PushEscape(Object.Id, Close);
        foreach (var preset in chatPresets) preset.Refresh();
        this.SpringOpen();
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>Closes the menu, and discards a phrase that was being written.</summary>
    private void Close()
    {
        edited = null;
        Object.IsShown = false;
    }

    private void Choose(string phrase)
    {
        Close();
        Chosen(phrase);
    }

    private void Edit(UIChatPreset preset)
    {
        edited = preset;
        presetIPF.Text = preset.Phrase;
        presetIPF.Object.Position = presetIPF.Object.Position with { Y = preset.Object.Position.Y };
        cover.Shown(true);
        presetIPF.Shown(true).Focus();
    }

    private void EndEdit(string text)
    {
        edited?.SetMsg(text);
        edited = null;
        cover.Hidden();
        presetIPF.Hidden();
    }
}
