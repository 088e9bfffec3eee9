using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>A large number over the board that says how few blocks are missing. It lets touches through and hides little.</summary>
public sealed class RemainCall(int count) : UiPart
{
    /// <summary>Above the middle of the board, where few look for their next move.</summary>
    private const float Height = 285;

    private static readonly Timeline film = new()
    {
        Tracks =
        [
            new("Call", new MoveClip
            {
                Scale = new(new(0, 2.4f), new(0.18f, 0.95f, Ease.OutCubic), new(0.28f, 1), new(0.65f, 1.05f), new(0.82f, 0.6f, Ease.InBack)),
                Opacity = new(new(0, 0), new(0.12f, 0.95f), new(0.65f, 0.95f), new(0.82f, 0)),
            }),
        ],
    };

    private Image missionIcon = null!;

    protected override void Build()
    {
        this.Hidden();
        var call = this.AddBox("Call").At(0, Height);
        call.AddImage("banner_title").Untouchable().Size(290, 104);
        missionIcon = call.AddImage(null, "Mission").Untouchable().At(-70, 0).Size(78, 78);
        missionIcon.KeepsShape = true;
        call.AddImage("digit_x").Untouchable().At(-6, -4).Size(32, 46);
        call.AddImage($"digit_{count}").Untouchable().At(60, 0).Size(66, 92);
        this.PassWith(film);
    }

    protected override void OnShow() => missionIcon.Picture = MissionIcons.Large(MyPuzzleLevel.instance);
}
