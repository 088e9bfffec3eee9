/*
 * Loads a stage into the shared MyPuzzleLevel and presents its mission in a dialog before the
 * play. Set fills one of two panels, for a battle or for blocks to remove, and then opens the
 * dialog. A tap on the start button closes it and passes the start action on to Close.
 */
namespace GameLib;

/// <summary>What the coming stage asks for, and the button that begins it.</summary>
public sealed class UIPuzzleNextStage : Dialog
{
    private UiBox normalGamePanel = null!, battleGamePanel = null!;
    private Label txtMission = null!;
    private MissionCount mission = null!;

    /// <summary>Begins the stage.</summary>
    public required Action start { get; init; }

    public Button btnGameStart { get; private set; } = null!;

    public void Set(int _stage)
    {
        Frame.Title.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With(_stage);
        // The tap handler disables the button and the dialog is reused, so without this the next
        // stage couldn't be started.
        btnGameStart.IsInteractable = true;
        var level = MyPuzzleLevel.instance;
        // This must come before the mission is read below, which would otherwise still be that of
        // the stage loaded before.
        level.LoadStage(_stage);
        var isBattle = level.missionType == EPuzzleMissionType.NpcBattle;
        battleGamePanel.Shown(isBattle);
        normalGamePanel.Shown(!isBattle);
        // In a battle missionValue selects the rival, as PuzzleRival reads it, and is no number of
        // blocks to show.
        if (!isBattle)
        {
            txtMission.Text = PuzzleLevelUtil.GetMissionTextByGroup(level.missionBlockRmvGrp);
            mission.Set(level, level.missionValue);
        }
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("", 640, 430).OnClose(Close).At(0, -60);
        btnGameStart = frame.AddButtonRow().AddPrimary("UI_START").Named("Start stage").Size(280, 84).OnTap(() =>
        {
            // Disabled before closing, so that a second tap can't begin the stage twice.
            btnGameStart.IsInteractable = false;
            Close(start);
        });
        normalGamePanel = frame.Content.AddBox("Blocks").Fill();
        txtMission = normalGamePanel.AddLabel("", Styles.Heading).Along(Edge.Top, 50, new Margins(10, 4, 10, 0));
        txtMission.MinSize = 18;
        mission = normalGamePanel.AddPart(new MissionCount("puzzle_goal")).Along(Edge.Bottom, 160, new Margins(120, 0, 120, 6));
        battleGamePanel = frame.Content.AddBox("Battle").Fill();
        battleGamePanel.AddImage("word_vs").Untouchable().At(0, 24).Scale(0.8f);
        battleGamePanel.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_POPUP_BATTLE_START_DEFAULT"), Styles.Body with { Size = 25 }).Along(Edge.Bottom, 50);
    }
}
