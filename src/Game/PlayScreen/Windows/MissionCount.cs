using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The blocks that a mission asks for, and how many of them.</summary>
/// <param name="caption">The text key of the line above the blocks.</param>
public sealed class MissionCount(string caption) : UiPart
{
    private readonly Image[] icons = new Image[2];
    private Label count = null!;

    /// <param name="level">The level that asks for them.</param>
    /// <param name="left">How many were missing in the end; without it, all are counted.</param>
    public void Set(MyPuzzleLevel level, int? left = null)
    {
        (icons[0].Picture, icons[1].Picture) = MissionIcons.All(level);
        icons[1].Box.Parent!.Object.IsShown = icons[1].Picture != null;
        count.Text = (left == null ? "x{0}" : "{0}").With(left ?? level.missionValue);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        this.AddLabel(LanguageDataTable.GetUILanguage(caption), Styles.Small).Along(Edge.Top, 34, new Margins(10, 4, 10, 0));
        var row = this.AddRow(8, Anchor.Center).Fill(new Margins(10, 40, 10, 8));
        for (var i = 0; i < icons.Length; i++)
        {
            // Without the tile, a heart would look like a life.
            icons[i] = row.AddImage(UIIconHelper.instance.GetIcon("board_tile"), "Tile").Untouchable().Size(68, 68).AddImage(null, "Mission").Untouchable().Fill();
            icons[i].KeepsShape = true;
        }
        count = row.AddLabel("", HudStyles.Number).Fit(width: true);
    }
}
