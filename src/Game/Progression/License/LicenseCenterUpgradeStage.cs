/*
 * Shows the stages of one grade as a row that can be dragged, with the avatar on the stage to be
 * played next. Set does the main work: it fills the row, scrolls to the right phase, puts the
 * avatar out of sight and has it leap in, after a celebration if a stage was just cleared. Stages
 * are numbered through the whole grade from 1, while a phase is a page of four. Play copies the
 * remembered position into the shared license record before the game is offered.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The stages on the way to the next grade, one small stage beside the other. The avatar stands on the next one.</summary>
public sealed class LicenseCenterUpgradeStage : UiPart, IDragged
{
    private const int StagesInPhase = 4;

    private const float Apart = 268;

    /// <summary>Out of sight, where the dancer waits for the leap.</summary>
    private static readonly Vector2 wings = new(0, 700);

    private readonly List<LicenseCenterUnitStage> nodes = [];
    private UiBox phaseParent = null!, shownStages = null!;
    private AvatarWindow avatar = null!;
    private LicenseProgress strip = null!;
    private UiBox clearFx = null!;
    private AGradeMark_UI grade = null!;
    private Label explainText = null!;
    private (int Phase, int Stage) now;
    private bool isDressed;

    public required MainLicenseCenter main { get; init; }

    public Button btnPlay { get; private set; } = null!;

    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    /// <summary>
    /// The furthest the row may move to the left: seven stages give -(7 - 4) * 268 = -804, four or
    /// fewer give 0. It counts the nodes that are shown, so Set has to show and hide them before it
    /// uses this.
    /// </summary>
    private float Least => -Math.Max(0, (nodes.Count(static node => node.Object.IsShown) - StagesInPhase) * Apart);

    public void Set(in SGradeUpgrade target, int phase, int current)
    {
        now = (phase, current);
        var stages = GameDataTable.ConvertStringToIntArray(target.gstageSet).Sum();
        Object.IsShown = true;
        grade.Set(target.index);
        explainText.Text = LanguageDataTable.GetUILanguage("license_way").With(Math.Min(current, stages), stages);
        while (nodes.Count < stages) nodes.Add(phaseParent.AddPart(new LicenseCenterUnitStage()).At((nodes.Count - 1.5f) * Apart, nodes.Count % 2 == 0 ? -106 : -50));
        // Nodes are kept for reuse, and those beyond this grade's number of stages are hidden.
        for (var i = 0; i < nodes.Count; i++)
        {
            nodes[i].Shown(i < stages);
            // The win report stores the number of the next stage in clearStage. With current 3 and
            // clearStage 3 it is therefore stage 2 that gets its stamp now.
            nodes[i].Set(i + 1, current, i + 1 == current - 1 && Record.license.clearStage == current);
        }
        // The strip with all stages is only needed when some are out of view.
        strip.Shown(stages > StagesInPhase).Set(target.index, current);
        var shown = Math.Min(stages, StagesInPhase);
        shownStages.At((shown - StagesInPhase) * Apart / 2, 0).Width(shown * Apart);
        // A way of only a few stages is centred.
        var start = (StagesInPhase - shown) * Apart / 2;
        // Phase 2 of seven stages asks for -1072 and is held at -804. Three stages start at 134,
        // which moves their centres from -402, -134 and 134 to -268, 0 and 268.
        phaseParent.Offset = new Vector2(start + Math.Max(Least, -(phase - 1) * StagesInPhase * Apart), 0);
        Dress();
        if (Record.license.clearStage == 0) Enter(current);
        else Celebrate(() => Enter(current));
        // Used up here, or the next call would celebrate the same stage again. The loop and the
        // choice above must have read it first.
        Record.license.clearStage = 0;
    }

    public void OnExit() => CommonUIInstance.instance.SetFadeInOut(true, () =>
    {
        Record.beginKey = "";
        Object.IsShown = false;
        main.Set();
    });

    bool IDragged.TakesDrag(Vector2 way) => Least < 0;

    void IDragged.DragBegan(in Touch touch) { }

    void IDragged.Dragged(in Touch touch) => phaseParent.Offset = new Vector2(Math.Clamp(phaseParent.Offset.X + touch.MovedIn(Box).X, Least, 0), 0);

    void IDragged.DragEnded(in Touch touch)
    {
        // Snaps to the nearest page of stages, without an animation.
        const float page = StagesInPhase * Apart;
        // With seven stages, letting go at -600 rounds to -1072 and is held at -804, while letting
        // go at -500 goes back to 0.
        phaseParent.Offset = new Vector2(Math.Max(Least, MathF.Floor(phaseParent.Offset.X / page + 0.5f) * page), 0);
    }

    protected override void Build()
    {
        this.AddFill(default).Fill();
        phaseParent = this.AddBox("Stages").Size(1200, 400).Hold(0.5f, 0.5f);
        shownStages = phaseParent.AddBox("LicenseTutorialPivot").Size(1200, 400);
        avatar = phaseParent.AddPart(new AvatarWindow()).Size(210, 300);
        // The dancer stands in front of the stages and must not keep the pointer from what lies
        // behind.
        avatar.Group().BlocksPointer = false;
        this.AddIconButton("back").Named("btnUpgradeStageExit").At(Anchor.TopLeft, 24, -16).Size(60, 60).OnTap(OnExit, ESOUND_EFFECT.button_Press);
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.TopLeft, 90, -78);
        explainText = this.AddLabel("", Styles.Title, Anchor.Left).At(Anchor.TopLeft, 196, -88).Size(420, 60);
        this.AddBox("TutorialTargetExplainPivot").At(Anchor.TopLeft, 96, -76).Size(380, 90);
        strip = this.AddPart(new LicenseProgress()).At(Anchor.Bottom, 0, 146).Size(900, 44);
        clearFx = this.AddBox("LicenseStageClearFx").At(0, 150).Hidden();
        clearFx.AddImage("rays").Untouchable().Size(620, 620).Opacity(0.7f);
        clearFx.AddPart(new BigWord("word_clear"));
        btnPlay = this.AddPrimary("UI_START").Named("BtnLicenseGamePopOn").At(Anchor.Bottom, 0, 36).Size(300, 96).OnTap(Play);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Dress()
    {
        avatar.Object.CancelTweens();
        avatar.Box.Offset = wings;
        // Set may have added nodes after the avatar, which would cover it, so it is brought to the
        // front again.
        avatar.Object.SiblingIndex = int.MaxValue;
        // The figure is loaded on the first call and kept, while the place in the wings is taken
        // up each time.
        if (!isDressed) avatar.Frame.SetAsync<LicenseCenterController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), "AVATAR");
        isDressed = true;
    }

    /// <summary>Has the dancer leap onto the next stage, once dressed.</summary>
    private void Enter(int current) => CommonUIInstance.instance.WhenComplete(() =>
    {
        // The wait may outlast this view, and current may lie past the last stage. In both cases
        // there is no leap.
        if (!IsAlive || !Object.IsVisible || nodes.ElementAtOrDefault(current - 1) is not { } node) return;
        var place = node.Box.Offset + new Vector2(0, 157);
        avatar.Frame.PlayOnceAnim("Falldown");
        avatar.Object.CancelTweens();
        // Falls from 420 above the place to land down to 0, gaining speed, and the stage answers
        // once the fall is over.
        avatar.Object.Vary(420, 0, 0.45f, high => avatar.Box.Offset = place + new Vector2(0, high)).Ease(Ease.InQuad).OnEnd(() => node.Land());
    });

    /// <summary>Celebrates a cleared stage with a big word. The dancer waits until the word is gone, since it covers the place to land.</summary>
    private void Celebrate(Action then)
    {
        const float stay = 1.4f;
        clearFx.Object.CancelTweens();
        clearFx.Scale(1).Shown(true);
        clearFx.Object.ScaleTo(0, 0.2f).Delay(stay).Ease(Ease.InBack).OnEnd(() =>
        {
            clearFx.Hidden();
            then();
        });
    }

    private void Play()
    {
        var license = Record.license;
        // The target is the grade being worked for, one above the present. LicenseGameOperator and
        // the requests read target, phase and stage from this record, so it must be filled before
        // the level is offered.
        license.target = PlayerInfo.Instance.avatar.GetGrade() + 1;
        license.phase = now.Phase;
        license.stage = now.Stage;
        Record.license = license;
        CommonUIInstance.instance.gameStart.Set(MyPuzzleLevel.LicenceGameLevelId(license.target, license.stage), 0, EChallengeRule.None);
    }
}
