/*
 * Shows the mission's icon, a cross and the number once, then hides itself. Build leaves the part
 * hidden, and showing it both picks the icon and starts the 1.1 second timeline. Its end hides the
 * part, so it can be shown again.
 */
namespace GameLib;

/// <summary>A large number over the board that says how few blocks are missing. It lets touches through and hides little.</summary>
public sealed class RemainCall(int count) : UiPart
{
    private static readonly Timeline call = new()
    {
        Tracks =
        [
            new("Call", new MoveClip
            {
                Scale = new(new(0, 2.4f), new(0.18f, 0.95f, Ease.OutCubic), new(0.28f, 1), new(0.9f, 1.05f), new(1.1f, 0.6f, Ease.InBack)),
                Opacity = new(new(0, 0), new(0.12f, 0.95f), new(0.9f, 0.95f), new(1.1f, 0)),
            }),
        ],
    };

    protected override void Build()
    {
        this.Hidden();
        var row = this.AddBox("Call").AddRow(10, Anchor.Center).Size(400, 130);
        var icon = row.AddImage(null, "Mission").Untouchable().Size(96, 96);
        icon.KeepsShape = true;
        row.AddImage("digit_x").Untouchable().Size(44, 64);
        // The whole count goes into one picture's name: 3 asks for digit_3.
        row.AddImage($"digit_{count}").Untouchable().Size(92, 128);
        Object.Add(new TimelinePlayer { Timeline = call, PlaysOnShow = true }).OnStop(() => Object.IsShown = false);
        missionIcon = icon;
    }

    private Image missionIcon = null!;

    /// <summary>
    /// Looked up at each showing; null when the mission offers no large picture.
    /// </summary>
    protected override void OnShow() => missionIcon.Picture = MissionIcons.Large(MyPuzzleLevel.instance);
}
