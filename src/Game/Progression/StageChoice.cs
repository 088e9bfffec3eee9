/*
 * Lays out a button for each stage and starts the one that is tapped. Online, the server has to
 * accept the start before the puzzle scene opens; offline, the stage is handed to
 * OfflineGameOperator and the scene opens at once.
 */
using System.Globalization;

namespace GameLib;

/// <summary>All stages on one page: those that are won with their stars, and the next one, which glows.</summary>
public sealed class StageChoice : MenuScreen
{
    private const int Columns = 5;

    private bool isStarting;

    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    protected override void Build()
    {
        this.AddFill(GameStart.Ground).Fill();
        this.AddImage("rays").Untouchable().Size(1500, 1500).Opacity(0.1f);
        AddHeader("menu_stages");
        // A column takes 200 and a gap of 16, a row 128 and 16. Less the last gap, 5 columns and 4
        // rows give 1064 by 560.
        var grid = Content.AddGrid(200, 128, 16).Size(Columns * 216 - 16, 4 * 144 - 16).At(0, 0).SpringsIn();
        // A player without a won stage has 0 here, and still finds stage 1 open.
        var next = Math.Max(1, Play.lastStage);
        for (var stage = 1; stage <= PuzzleDataTable.GetPuzzleMaxStage(); stage++) AddStage(grid, stage, next);
    }

    private void AddStage(IUi grid, int stage, int next)
    {
        var button = grid.AddButton(stage == next ? "button_primary" : "button_secondary").Named($"Stage {stage}").OnTap(() => Begin(stage));
        // With next at 7, stages 1 to 7 can be tapped and 8 can't.
        button.IsInteractable = stage <= next;
        button.AddLabel(stage.ToString(CultureInfo.InvariantCulture), Styles.Title with { Size = 42 }).Fill(new Margins(0, 10, 0, 50));
        var stars = button.AddRow(4, Anchor.Center).Along(Edge.Bottom, 34, new Margins(0, 0, 0, 20));
        for (var star = 0; star < 3; star++)
            stars.AddImage(star < Play.GetStageInfo(stage).star ? "star_small_on" : "star_small_off").Untouchable().Size(32, 32);
    }

    private void Begin(int stage)
    {
        if (isStarting) return;
        if (!ANetManager.Instance.isOnline)
        {
            OfflineGameOperator.instance.initialStageId = stage;
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
            return;
        }
        // Keeps a second tap from sending another request. The answer clears it on failure, too,
        // so the player can try again.
        isStarting = true;
        ANetManager.PuzzleStart(stage, 0, code =>
        {
            isStarting = false;
            if (code == 0) CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        });
    }
}
