/*
 * Plays a dialogue line by line over the screen. SimpleDialogPreloading comes first, loading the
 * lines and placing the speaker out of sight. Set slides the speaker in, Next shows a line per
 * tap, and after the last one OnExit slides the speaker out and hides the window. dialogCount
 * links these steps as the index of the next line. Without lines the window stays hidden and Set
 * does nothing.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>A character who slides in and speaks of a stage when the player looks at it for the first time.</summary>
public sealed class EventTowerDialog : UiPart
{
    private const float SlideSeconds = 0.25f;

    /// <summary>Where the speaker waits, beside the screen.</summary>
    private const float exitPos = -460;

    private List<SDialog> dialogs = [];
    private int dialogCount;
    private DancerView avatar = null!;
    private UiBox pannel = null!;
    private Label txtNickname = null!, txtDialog = null!;

    public Button btnNext { get; private set; } = null!;

    /// <summary>Prepares a dialogue, with its speaker still out of sight.</summary>
    public void SimpleDialogPreloading(int _dialogue_id)
    {
        (dialogs, dialogCount) = (DialogDataTable.GetDialogues(_dialogue_id) ?? [], 0);
        Object.IsShown = dialogs.Count > 0;
        if (dialogs.Count == 0) return;
        // The window is already shown at this point, so the panel is hidden until Set has a name
        // to put on it.
        pannel.Hidden();
        Stand(exitPos);
        avatar.Show<StyleShopNPCController>(NPCDataTable.GetNpcAvatarInfo(dialogs[0].avatarIndex));
        avatar.Window.Frame.DestroyGrade();
    }

    public void Set()
    {
        if (dialogs.Count == 0) return;
        // The name comes from the first line, as dialogCount is still 0 after preloading. Next
        // doesn't change it.
        txtNickname.Text = NPCDataTable.GetNpcAvatarNick(dialogs[dialogCount].avatarIndex);
        txtDialog.Text = "";
        pannel.Shown(true);
        // Next runs when the slide ends, so the first line appears once the speaker has arrived.
        Slide(exitPos, 0, Next);
    }

    public void Next()
    {
        if (dialogCount >= dialogs.Count)
        {
            OnExit();
            return;
        }
        btnNext.Shown(true);
        var line = dialogs[dialogCount++];
        // A motion without a clip name starts no new animation, and the line is still shown.
        if (DialogDataTable.GetDialogAnimName(line.motion) is { } clip)
            avatar.Controller?.PlayAvatarMotion(new SAvatarMotion { assetID = AvatarAnimDataTable.GetAnimationBundleName(clip), partsName = clip });
        txtDialog.Text = DialogDataTable.GetDialogueLanguage(line.dialogue).With(PlayerInfo.Instance.avatar.GetNickname());
    }

    public void OnExit()
    {
        // Hidden before the slide, so that no tap can call Next while the speaker leaves.
        btnNext.Hidden();
        Slide(0, exitPos, () =>
        {
            avatar.Clear();
            Object.IsShown = false;
        });
    }

    protected override void Build()
    {
        this.AddBlocker(0.4f);
        avatar = this.AddPart(new DancerView()).Along(Edge.Left, 420, new Margins(10, 40, 0, 0));
        pannel = this.AddImage("panel_popup").At(Anchor.Bottom, 130, 14).Size(840, 176).Box;
        var name = pannel.AddImage("hud_title").Untouchable().At(Anchor.TopLeft, 30, 26).Size(230, 50);
        txtNickname = name.AddLabel("", Styles.Heading with { Size = 24 }).Fill(new Margins(12, 0, 12, 4)).AsName();
        txtDialog = pannel.AddLabel("", Styles.Body with { Size = 26 }, Anchor.TopLeft).Fill(new Margins(38, 40, 80, 24));
        txtDialog.MinSize = 15;
        pannel.AddImage("icon_arrow_right").Untouchable().At(Anchor.BottomRight, -28, 24).Size(38, 38);
        // Covers the whole screen, so a tap anywhere goes on to the next line.
        btnNext = this.AddButton().Fill().Hidden().OnTap(Next, rest: 30);
        btnNext.IsSpringy = false;
    }

    /// <summary>
    /// Escape skips the rest of the dialogue instead of showing the next line.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        // Otherwise a slide that is still running would go on moving the speaker of a hidden
        // window.
        Object.CancelTweens();
    }

    /// <summary>
    /// x is the distance from the resting place. At 0 the left margin is 10; at exitPos it is -450,
    /// so the strip of 420 ends at -30, just outside the screen.
    /// </summary>
    private void Stand(float x) => avatar.Along(Edge.Left, 420, new Margins(10 + x, 40, 0, 0));

    /// <summary>Moves the speaker in real time, since the window also opens over a play that stands still.</summary>
    private void Slide(float from, float to, Action then)
    {
        // Ends an earlier slide first, as when the player leaves while the speaker is still coming
        // in. Two slides would otherwise pull at the same place.
        Object.CancelTweens();
        Object.Vary(from, to, SlideSeconds, Stand).RealTime().OnEnd(then);
    }
}
