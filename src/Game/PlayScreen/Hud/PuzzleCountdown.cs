using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The last five seconds, one by one over the board. It follows the clock, which may gain time or stand still.</summary>
public sealed class PuzzleCountdown : UiPart
{
    private const int From = 5;

    private static readonly Timeline film = new()
    {
        Tracks =
        [
            new("Digit", new MoveClip
            {
                Scale = new(new(0, 2), new(0.2f, 1, Ease.OutCubic), new(0.95f, 0.9f)),
                Opacity = new(new(0, 0), new(0.15f, 1), new(0.6f, 1), new(0.95f, 0)),
            }),
            new(Track.Audio, new SoundCue(nameof(ESOUND_EFFECT.battleroyal_room_count))),
        ],
    };

    private Image digit = null!;

    /// <param name="seconds">The seconds that are left.</param>
    public void Count(int seconds)
    {
        Object.IsShown = false;
        if (seconds is < 1 or > From) return;
        digit.Picture = World.Single<Skin>().Picture($"digit_{seconds}");
        digit.NativeSize();
        Object.IsShown = true;
    }

    protected override void Build()
    {
        this.Hidden();
        digit = this.AddBox("Digit").AddImage(null, "Number").Untouchable().Scale(2).Opacity(0.85f);
        this.PassWith(film);
    }
}
