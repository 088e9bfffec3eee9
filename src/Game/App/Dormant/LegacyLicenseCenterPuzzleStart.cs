/*
 * Shows a license stage with its goal and the chosen skill, and starts it. Set takes the grade,
 * phase and stage, loads the level and fills the panel; it has to be called before a play, since
 * Play uses the values it kept. The skill is shared with the ordinary stages through the player's
 * record. Play writes the target into that record and opens the play scene once the server agrees.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>A small start panel for a license stage. The license center leads to the common stage start instead.</summary>
public sealed class LegacyLicenseCenterPuzzleStart : UiPart
{
    /// <summary>
    /// Used to number stages across phases: stage 3 of phase 2 becomes 3 + (2 - 1) * 4 = 7.
    /// </summary>
    private const int StagesInPhase = 4;

    private GameStartPerfPopup popup = null!;
    private Button btnPlay = null!;
    private MissionCount mission = null!;
    private Label txtStage = null!, txtMission = null!, skillNone = null!;
    private SkillSummary skillinfo = null!;
    private int grade_, phase_, stage_, selectPerfSkill_;

    public int selectPerfskill
    {
        get => selectPerfSkill_;
        set
        {
            // Stored in the record as well, so that the choice is still there when the panel is
            // opened again.
            selectPerfSkill_ = PlayerInfo.Instance.puzzle.skillIdx = value;
            skillinfo.Set(value);
            skillNone.Shown(value == 0);
        }
    }

    /// <param name="_grade">The grade that is worked for.</param>
    /// <param name="_phase">From 1.</param>
    /// <param name="_stage">Within the phase, from 1.</param>
    public void Set(int _grade, int _phase, int _stage)
    {
        (grade_, phase_, stage_) = (_grade, _phase, _stage);
        Object.IsShown = btnPlay.IsInteractable = true;
        // Reads the stored skill and passes it through the setter, which brings the summary and
        // the hint up to date.
        selectPerfskill = PlayerInfo.Instance.puzzle.skillIdx;
        txtStage.Text = "STAGE {0}".With(Number);
        var level = MyPuzzleLevel.instance;
        // The level's id is made from the grade and the number over all phases, not from the stage
        // within the phase.
        level.LoadStage(MyPuzzleLevel.LicenceGameLevelId(_grade, Number));
        // The goal is read from the level, so this must follow LoadStage.
        mission.Set(level);
        txtMission.Text = MissionTexts.GetMissionTextByGroup(level.missionBlockRmvGrp);
    }

    /// <summary>The stage's number, counted over all phases as on the server.</summary>
    private int Number => stage_ + (phase_ - 1) * StagesInPhase;

    protected override void Build()
    {
        this.AddBlocker();
        var panel = this.AddImage("panel_window").Size(560, 520);
        txtStage = panel.AddLabel("", Styles.Title).Along(Edge.Top, 60, new Margins(20, 14, 20, 0));
        mission = panel.AddPart(new MissionCount("puzzle_goal")).Along(Edge.Top, 140, new Margins(80, 84, 80, 0));
        txtMission = panel.AddLabel("", Styles.Small).Along(Edge.Top, 34, new Margins(20, 230, 20, 0));
        var skill = panel.AddButton().Along(Edge.Top, 84, new Margins(50, 276, 50, 0)).OnTap(() => popup.Set(selectPerfskill));
        skill.Named("btnPerfomance");
        skillinfo = skill.AddPart(new SkillSummary()).Fill();
        skillNone = skill.AddLabel("", Styles.Small).Fill().Say("start_no_skill");
        btnPlay = panel.AddPrimary("UI_START").At(Anchor.Bottom, 0, 30).OnTap(Play);
        panel.AddCloseButton().OnTap(Close, ESOUND_EFFECT.button_Press);
        // The popup hands over its choice through this callback, and the setter then stores and
        // shows it.
        popup = this.AddPart(new GameStartPerfPopup { Chosen = chosen => selectPerfskill = chosen }).Fill().Hidden();
    }

    /// <summary>
    /// While the panel is shown, the escape action closes it; OnHide removes the handler under the
    /// same id.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Close);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Close() => Object.IsShown = false;

    private void Play()
    {
        // Stops a second tap from sending the request twice. Set enables the button again.
        btnPlay.IsInteractable = false;
        var license = PlayerInfo.Instance.puzzle.license;
        (license.target, license.phase, license.stage) = (grade_, phase_, Number);
        // The request below is given no grade or stage, so the record is filled in before it is
        // sent. Its stage is the number over all phases.
        PlayerInfo.Instance.puzzle.license = license;
        CommonUIInstance.instance.SetTouchBlocking(true);
        ANetManager.LicenseUpgradeStageBegin(static code =>
        {
            // Only code 0 opens the play scene; any other code unloads the menu.
            if (code == 0) CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
            else CanvasMain.instance?.UnloadMenu();
        });
    }
}
