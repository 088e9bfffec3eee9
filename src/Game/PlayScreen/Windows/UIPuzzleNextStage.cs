/*
 * Shows a dialog for one coming stage. Set fills it anew at each call: it loads the stage, chooses
 * between the box for block missions and the box for battles, sets the skill and opens the window.
 * Build creates the controls that Set fills, so it has to have run before. The start button closes
 * the dialog and hands start to Close, while the skill button opens the popup built into this
 * dialog.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The missions of the coming stage, and the button that begins it.</summary>
public sealed class UIPuzzleNextStage : Dialog
{
    private UiBox normalGamePanel = null!, battleGamePanel = null!;
    private Label txtMission = null!;
    private MissionCount mission = null!;
    private UIPuzzlePerfPopup perfPopup = null!;
    private SkillSummary skill = null!;
    private Image nextStageExistStory = null!;

    public int Stage { get; private set; }

    public required Action start { get; init; }

    public Button btnGameStart { get; private set; } = null!;

    public Button btnPerfomance { get; private set; } = null!;

    public void Set(int _stage)
    {
        Stage = _stage;
        Frame.Title.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With(_stage);
        // A tap on the button disables it, so each opening has to enable it again.
        btnGameStart.IsInteractable = true;
        var level = MyPuzzleLevel.instance;
        // The stage must be loaded first, because the mission's type, its block group and its
        // count are read from this same level below.
        level.LoadStage(_stage);
        var isBattle = level.missionType == EPuzzleMissionType.NpcBattle;
        battleGamePanel.Shown(isBattle);
        normalGamePanel.Shown(!isBattle);
        // In a battle the label and the count keep their former values, which don't show because
        // their box is hidden.
        if (!isBattle)
        {
            txtMission.Text = MissionTexts.GetMissionTextByGroup(level.missionBlockRmvGrp);
            mission.Set(level);
        }
        SetPerfomance(PlayerInfo.Instance.puzzle.skillIdx);
        // A scenario event of 0 means that the stage has no story, so the icon is hidden.
        nextStageExistStory.Shown(PuzzleDataTable.GetStageScenarioEvent(_stage) != 0);
        Open();
    }

    public void SetPerfomance(int _perfomance)
    {
        skill.Set(_perfomance);
        // The button follows the summary's visibility after skill.Set, so this line has to come
        // second.
        btnPerfomance.Shown(skill.Object.IsShown);
    }

    protected override void Build()
    {
        var frame = AddFrame("", 680, 530).OnClose(Close).At(0, -60);
        btnGameStart = frame.AddButtonRow().AddPrimary("UI_START").Named("Start stage").Size(280, 84).OnTap(() =>
        {
            // Otherwise a second tap while the dialog closes would hand start on again.
            btnGameStart.IsInteractable = false;
            Close(start);
        });
        nextStageExistStory = frame.AddImage("icon_chat").Untouchable().At(Anchor.TopLeft, 30, -26).Size(54, 54);
        skill = frame.Content.AddPart(new SkillSummary()).Along(Edge.Bottom, 84, new Margins(4, 0, 170, 14));
        btnPerfomance = frame.Content.AddSecondary("UI_CHANGE_SKILL").Named("Change skill").At(Anchor.BottomRight, -4, 21).Size(156, 70)
            .OnTap(() => perfPopup.Set(PlayerInfo.Instance.puzzle.skillIdx));
        normalGamePanel = frame.Content.AddBox("Blocks").Fill(new Margins(0, 0, 0, 100));
        txtMission = normalGamePanel.AddLabel("", Styles.Heading).Along(Edge.Top, 50, new Margins(10, 4, 10, 0));
        txtMission.MinSize = 18;
        mission = normalGamePanel.AddPart(new MissionCount("puzzle_goal")).Along(Edge.Bottom, 160, new Margins(120, 0, 120, 6));
        battleGamePanel = frame.Content.AddBox("Battle").Fill(new Margins(0, 0, 0, 100));
        battleGamePanel.AddImage("word_vs").Untouchable().At(0, 24).Scale(0.8f);
        battleGamePanel.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_POPUP_BATTLE_START_DEFAULT"), Styles.Body with { Size = 25 }).Along(Edge.Bottom, 50);
        perfPopup = this.AddPart(new UIPuzzlePerfPopup { popup = this }).Fill().Hidden();
    }
}
