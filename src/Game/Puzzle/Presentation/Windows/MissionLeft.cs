/*
 * Shows the icons of a mission's blocks and how many of them were missing. Set reads the level and
 * the removed count from PuzzleManager once, so the number doesn't follow later removals until Set
 * is called again. Build has to run first, as it creates the icons and the label.
 */
using System.Globalization;

namespace GameLib;

/// <summary>What was still to be removed when the play ended.</summary>
public sealed class MissionLeft : UiPart
{
    private readonly Image[] icons = new Image[2];
    private Label count = null!;

    public void Set(MyPuzzleLevel level)
    {
        var helper = UIIconHelper.instance;
        // Two icons appear only for a Norms mission with several match types, and they show the
        // first two types. Otherwise the second icon is hidden and its picture dropped.
        var isPair = level.missionBlockRmvGrp == EBlockRemovalGroup.Norms && level.missionMatchTypes.Count > 1;
        icons[0].Picture = isPair ? helper.GetMissionBlockIcon(level.missionMatchTypes[0]) : MissionIcons.Large(level);
        icons[1].Shown(isPair).Picture = isPair ? helper.GetMissionBlockIcon(level.missionMatchTypes[1]) : null;
        // The last blocks may still be flying to the counter.
        var left = level.missionValue - PuzzleManager.instance.GetRemovedMissionBlockCount(level.missionBlockRmvGrp);
        // More blocks can be removed than asked for: 40 wanted and 42 removed gives -2, which is
        // shown as 0.
        count.Text = Math.Max(0, left).ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        this.AddLabel(LanguageDataTable.GetUILanguage("puzzle_over_missing"), Styles.Small).Along(Edge.Top, 46, new Margins(10, 4, 10, 0));
        var row = this.AddRow(8, Anchor.Center).Fill(new Margins(10, 40, 10, 8));
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i] = row.AddImage(null, "Mission").Untouchable().Size(84, 84);
            icons[i].KeepsShape = true;
        }
        count = row.AddLabel("", HudStyles.Number).Fit(width: true);
    }
}
