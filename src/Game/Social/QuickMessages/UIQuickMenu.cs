using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>Phrases that are sent by a tap, and can be rewritten.</summary>
public sealed class UIQuickMenu : UiPart
{
    private const int Presets = 8;

    private const float RowHeight = 50, Spacing = 6;

    private readonly List<UIChatPreset> chatPresets = [];
    private TextField presetIPF = null!;
    private UIChatPreset? edited;

    /// <summary>Gets the phrase that the player chose.</summary>
    public required Action<string> Chosen { get; init; }

    protected override void Build()
    {
        this.Size(460, Presets * (RowHeight + Spacing) + 50).AddImage("panel_popup").Fill();
        var column = this.AddColumn(Spacing).Fill(new Margins(28, 28, 28, 22));
        column.IsStretched = true;
        for (var i = 0; i < Presets; i++) chatPresets.Add(column.AddPart(new UIChatPreset(i, Edit, Choose)).Height(RowHeight));
        presetIPF = this.AddTextField().Size(404, RowHeight + 6).Hidden().OnSubmit(text =>
        {
            edited?.SetMsg(text);
            presetIPF.Hidden();
        }).OnEnd(_ => presetIPF.Hidden());
        presetIPF.Limit = SendChat.LongestLine;
    }

    protected override void OnShow()
    {
        EscapeManager.PushEscape(Object.Id, Close);
        foreach (var preset in chatPresets) preset.Refresh();
        this.SpringOpen();
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Close() => Object.IsShown = false;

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
        presetIPF.Shown(true).Focus();
    }
}
