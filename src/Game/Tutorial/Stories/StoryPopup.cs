using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>Asks whether to skip the rest of a story.</summary>
public sealed class StoryPopup : UiPart
{
    private MessagePanel popup = null!;
    private Action? yesAction;

    public Button btnOk { get; private set; } = null!;

    public Button btnCancel { get; private set; } = null!;

    public void Set(Action yes)
    {
        yesAction = yes;
        Object.IsShown = true;
        popup.Say(LanguageDataTable.GetUILanguage("story_skip"));
        popup.SpringOpen();
    }

    public void OnExit(Action? then = null) => popup.SpringClosed(() => Object.IsShown = false, then);

    protected override void Build()
    {
        this.AddBlocker(0.4f);
        // The window is enlarged by a box around it, since its opening ends at its natural size.
        popup = this.AddBox().Scale(1.5f).AddPart(new MessagePanel());
        btnCancel = popup.Buttons.AddSecondary("story_stay").OnTap(() => OnExit(), ESOUND_EFFECT.button_Press);
        btnOk = popup.Buttons.AddPrimary("story_leave").OnTap(() => OnExit(yesAction));
    }
}
