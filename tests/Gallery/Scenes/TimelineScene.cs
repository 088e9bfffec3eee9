/*
 * Builds a small stage-clear show and lets a TimelinePlayer animate it, then plays, pauses, moves
 * and resumes it. Tracks find their targets by name, so the names given to the pictures must match
 * those in the timeline.
 */
namespace GameLib.Gallery.Scenes;

public sealed class TimelineScene : UiScene
{
    protected override void Compose()
    {
        var show = Canvas.AddBox("Show").Fill();
        show.AddImage("rays").Size(700, 700).Named("Rays");
        show.AddImage("banner_title").Size(640, 150).At(0, 60).Named("Banner").AddLabel("스테이지 클리어!", Title).At(0, 8);
        for (var i = 0; i < 3; i++) show.AddImage("star_on").At(i * 170 - 170, -110).Named($"Star {i + 1}");

        // The star clips start at 0.5, 0.7 and 0.9 and are shorter by as much, so all three end at
        // 3 seconds.
        var player = show.Object.Add(new TimelinePlayer
        {
            Timeline = new Timeline
            {
                Tracks =
                [
                    new("Rays", new MoveClip { Opacity = new(new(0, 0), new(0.5f, 0.5f)), Angle = new(new(0, 0), new(3, 90)) }),
                    new("Banner", new MoveClip { Y = new(new(0, 500), new(0.5f, 60, Ease.OutBack)) }),
                    new("Star 1", new ShowClip { Start = 0.5f, Length = 2.5f }, Pop(0.5f)),
                    new("Star 2", new ShowClip { Start = 0.7f, Length = 2.3f }, Pop(0.7f)),
                    new("Star 3", new ShowClip { Start = 0.9f, Length = 2.1f }, Pop(0.9f)),
                ],
            },
        });
        Step("the film plays", player.Play, () => player.IsPlaying);
        Step("it pauses", player.Pause, () => player.Time < 1.2f);
        // Half a second before the end, so that the resumed film soon stops on its own.
        Step("and ends", () => (player.Speed, player.Time) = (1, 2.5f));
        Step("by itself", player.Resume, () => !player.IsPlaying);
    }

    /// <summary>
    /// Keys count from the clip's start: Pop(0.9f) lands at 1.15.
    /// </summary>
    private static MoveClip Pop(float start) =>
        new() { Start = start, Scale = new(new(0, 2.2f), new(0.25f, 1, Ease.OutBack)), Angle = new(new(0, -40), new(0.25f, 0, Ease.OutQuad)) };
}
