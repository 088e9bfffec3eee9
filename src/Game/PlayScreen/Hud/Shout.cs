/*
 * Shows a big word that stands almost still for 0.85 seconds, then grows to one and a half times
 * its size while it fades out by 1.15 seconds. The word's part bears the name of the timeline's
 * track.
 */
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A big word that disappears by itself.</summary>
public sealed class Shout(string picture, float size = 1, string sparks = "star") : UiPart
{
    /// <summary>How long it can be seen.</summary>
    public const float Seconds = 1.15f;

    private static readonly Timeline burst = new()
    {
        Tracks =
        [
            new("Word", new MoveClip
            {
                Scale = new(new(0, 1), new(0.2f, 1), new(0.85f, 1.04f), new(Seconds, 1.5f, Ease.InQuad)),
                Opacity = new(new(0, 1), new(0.85f, 1), new(Seconds, 0)),
            }),
        ],
    };

    protected override void Build()
    {
        this.Hidden();
        this.AddPart(new BigWord(picture, size, sparks), "Word");
        this.PassWith(burst);
    }
}
