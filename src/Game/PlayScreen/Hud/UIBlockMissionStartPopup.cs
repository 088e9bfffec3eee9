/*
 * Presents the goal of a stage: pictures of the blocks, their number and a line of text on a panel
 * that springs up over turning rays. UpdatePopup fills it from the current level and picks the
 * timeline, which the director plays when the popup is shown. The timeline ends with the panel
 * still visible, so the popup stays until Leave shrinks and fades it.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Says what is to be done in a stage, and then fades out.</summary>
public sealed class UIBlockMissionStartPopup : UiPart
{
    /// <summary>How long the goal is shown. One of a new kind takes longer to read.</summary>
    private const float Seconds = 0.95f, NewSeconds = 1.75f;

    private const float LeaveSeconds = 0.15f;

    /// <summary>
    /// The two differ in how long the panel holds and the rays turn; the entrance takes equally
    /// long in both.
    /// </summary>
    private static readonly Timeline show = Show(Seconds), showNew = Show(NewSeconds);

    /// <summary>
    /// Icons and count start a little after the panel, at 0.08 and 0.18 seconds, so they pop up one
    /// after the other. The rays' angle grows with the length, which keeps their speed equal: 28.5
    /// in 0.95 seconds, 52.5 in 1.75.
    /// </summary>
    private static Timeline Show(float seconds) => new()
    {
        Tracks =
        [
            new("Panel", new MoveClip
            {
                Scale = new(new(0, 0.6f), new(0.2f, 1, Ease.OutBack), new(seconds, 1)),
                Opacity = new(new(0, 0), new(0.12f, 1)),
            }),
            new("Icons", new MoveClip { Start = 0.08f, Scale = new(new(0, 0.2f), new(0.28f, 1, Ease.OutBack)) }),
            new("Count", new MoveClip { Start = 0.18f, Scale = new(new(0, 0), new(0.3f, 1, Ease.OutBack)) }),
            new("Rays", new MoveClip { Angle = new(new(0, 0), new(seconds, 30 * seconds)) }),
        ],
    };

    private UiBox panel = null!;
    private Image missionCard = null!, msnBlock1 = null!, msnBlock2 = null!;
    private Label msnBlockCntLocText = null!, msnMsnMsgLocText = null!;

    public TimelinePlayer playableDirector { get; private set; } = null!;

    /// <summary>
    /// Call it before the popup is shown, since the timeline chosen here plays on show.
    /// </summary>
    public void UpdatePopup()
    {
        // Stops a shrinking that an earlier Leave may have left running on the panel.
        panel.Object.CancelTweens();
        var level = MyPuzzleLevel.instance;
        // For other kinds of mission, the former content and timeline stay.
        if (level.missionType != EPuzzleMissionType.BlockRemoval) return;
        // Asking also marks the kind as seen, so a second update for the same goal takes the short
        // timeline.
        playableDirector.Timeline = IsNew(level.missionBlockRmvGrp) ? showNew : show;
        msnBlockCntLocText.Text = string.Create(CultureInfo.InvariantCulture, $"x{level.missionValue}");
        msnMsnMsgLocText.Text = MissionTexts.GetMissionTextByGroup(level.missionBlockRmvGrp);
        missionCard.Scale(level.missionBlockRmvGrp == EBlockRemovalGroup.Trophies ? 0.8f : 1.5f);
        var isPair = MissionIcons.IsPair(level);
        var (first, second) = MissionIcons.All(level);
        // Either the single picture or the pair is shown. The second picture is null unless there
        // is a pair, so it needs no test of its own.
        Show(missionCard, isPair ? null : first);
        Show(msnBlock1, isPair ? first : null);
        Show(msnBlock2, second);
    }

    /// <summary>Fades out, while the play already goes on.</summary>
    public void Leave()
    {
        panel.Object.ScaleTo(0.8f, LeaveSeconds).Ease(Ease.InBack);
        // Shrinking and fading take equally long, and the popup is hidden only when the fade is
        // over.
        panel.Group().FadeTo(0, LeaveSeconds).OnEnd(() => this.Hidden());
    }

    protected override void Build()
    {
        panel = this.AddBox("Panel").Size(600, 330);
        panel.AddBox("Rays").At(0, 20).AddImage("rays").Untouchable().Size(760, 760).Opacity(0.18f);
        panel.AddImage("panel_popup").Untouchable().Fill();
        var ribbon = panel.AddImage("ribbon_pink").Untouchable().At(Anchor.Top, 0, 30).Size(360, 72);
        ribbon.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_PUZZLE_GOAL"), Styles.Title).Fill(new Margins(50, 2, 50, 14));
        var icons = panel.AddBox("Icons").At(-82, 18);
        missionCard = icons.AddImage(null, "Mission").Untouchable();
        msnBlock1 = icons.AddImage(null, "First").Untouchable().At(-50, 0).Scale(1.1f);
        msnBlock2 = icons.AddImage(null, "Second").Untouchable().At(48, 0).Scale(1.1f);
        msnBlockCntLocText = panel.AddBox("Count").At(96, 18).AddNumber(HudStyles.Gain with { Size = 78 }, 220, 110);
        msnMsnMsgLocText = panel.AddLabel("", Styles.Heading with { Size = 32 }).Along(Edge.Bottom, 60, new Margins(24, 0, 24, 26));
        msnMsnMsgLocText.MinSize = 22;
        playableDirector = Object.Add(new TimelinePlayer { PlaysOnShow = true });
    }

    /// <summary>Whether the player meets this kind of goal for the first time.</summary>
    private bool IsNew(EBlockRemovalGroup kind)
    {
        var (store, key) = (World.Single<LocalStore>(), GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.SeenGoal, (int)kind));
        if (store.Has(key)) return false;
        store.Set(key, 1);
        return true;
    }

    private static void Show(Image icon, Picture? picture)
    {
        // No picture hides the icon. The size is taken after the picture is set, so that it fits
        // the new one.
        icon.Shown(picture != null).Picture = picture;
        icon.NativeSize();
    }
}
