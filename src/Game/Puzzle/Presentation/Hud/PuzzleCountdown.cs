/*
 * Counts down over the board each time it is shown, then hides itself when the timeline stops.
 * Boxes and tracks share the names 0 to 4.
 */
namespace GameLib;

/// <summary>The last five seconds, one by one over the board.</summary>
public sealed class PuzzleCountdown : UiPart
{
    private const int From = 5;

    private static readonly Timeline count = new() { Tracks = [.. Enumerable.Range(0, From).Select(MakeTrack)] };

    protected override void Build()
    {
        // Box 0 holds digit_5 and box 4 digit_1.
        for (var i = 0; i < From; i++) this.AddBox($"{i}").AddImage($"digit_{From - i}").Untouchable().Scale(2).Opacity(0.85f);
        Object.Add(new TimelinePlayer { Timeline = count, PlaysOnShow = true }).OnStop(() => Object.IsShown = false);
    }

    /// <summary>
    /// Each clip ends 0.05 seconds before the next digit starts.
    /// </summary>
    private static Track MakeTrack(int second) => new($"{second}",
        new ShowClip { Start = second, Length = 0.95f },
        new MoveClip
        {
            Start = second,
            Scale = new(new(0, 2), new(0.2f, 1, Ease.OutCubic), new(0.95f, 0.9f)),
            Opacity = new(new(0, 0), new(0.15f, 1), new(0.6f, 1), new(0.95f, 0)),
        });
}
