using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>A large number over the board that says how few blocks are missing. It lets touches through and hides little.</summary>
public sealed class RemainCall(int count) : UiPart
{
    /// <summary>How far the number is above the middle of the board, where few look for their next move.</summary>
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

    private Image missionIcon = null!, firstOfPair = null!, secondOfPair = null!;

    protected override void Build()
    {
        this.Hidden();
        var call = this.AddBox("Call").At(0, Height);
        call.AddImage("banner_title").Untouchable().Size(290, 104);
        missionIcon = AddIcon(call, -70, 78);
        firstOfPair = AddIcon(call, -102, 62);
        secondOfPair = AddIcon(call, -46, 62);
        call.AddImage("digit_x").Untouchable().At(0, -4).Size(32, 46);
        call.AddImage($"digit_{count}").Untouchable().At(62, 0).Size(66, 92);
        this.PassWith(film);
    }

    protected override void OnShow()
    {
        var isPair = MissionIcons.IsPair(MyPuzzleLevel.instance);
        var (first, second) = MissionIcons.All(MyPuzzleLevel.instance);
        missionIcon.Shown(!isPair).Picture = first;
        firstOfPair.Shown(isPair).Picture = first;
        secondOfPair.Shown(isPair).Picture = second;
    }

    private static Image AddIcon(IUi call, float x, float size)
    {
        var icon = call.AddImage(null, "Mission").Untouchable().At(x, 0).Size(size, size);
        icon.KeepsShape = true;
        return icon;
    }
}
