/*
 * Shows a short text whose whole motion comes from one timeline. Build makes the hidden label and
 * the timeline, and Say then only changes text and tint and shows the object again.
 */
using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>Words that spring up, stand for a moment and fade.</summary>
public sealed class GainCall(float size, int lines = 1, float width = 600, float seconds = GainCall.Seconds) : UiPart
{
    /// <summary>How long such words can be seen, unless told otherwise.</summary>
    public const float Seconds = 1.6f;

    private Label words = null!;

    public void Say(string text, Vector4? colour = null)
    {
        // Hiding first makes a second call go from hidden to shown as well, even while earlier
        // words still stand.
        Object.IsShown = false;
        words.Text = text;
        words.Tint = colour ?? Colour.White;
        Object.IsShown = true;
    }

    protected override void Build()
    {
        this.Size(width, size * 1.6f * lines).Hidden();
        words = this.AddLabel("", HudStyles.Gain with { Size = size, Outline = size / 11 }).Fill().Named("Words");
        words.MinSize = size / 3;
        // The keys stay in order only while seconds is above 0.52, as 0.22 must come before
        // seconds - 0.3.
        this.PassWith(new()
        {
            Tracks =
            [
                new("Words", new MoveClip
                {
                    Scale = new(new(0, 2), new(0.22f, 1, Ease.OutBack), new(seconds - 0.3f, 1), new(seconds, 1.15f)),
                    Opacity = new(new(0, 0), new(0.12f, 1), new(seconds - 0.3f, 1), new(seconds, 0)),
                }),
            ],
        });
    }
}
