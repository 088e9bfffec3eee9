using System.Globalization;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A number won that pops up, rises and goes.</summary>
/// <param name="seconds">How long it can be read.</param>
public sealed class GainText(float seconds = 1.15f) : UiPart
{
    private const float Going = 0.35f;

    private Label number = null!;

    public void Show(int gain)
    {
        Object.IsShown = false;
        number.Text = string.Create(CultureInfo.InvariantCulture, $"+{gain:#,##0}");
        Object.IsShown = true;
    }

    /// <summary>Forgets also what was to be shown a little later.</summary>
    public void Clear()
    {
        Object.CancelTweens();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.Size(240, 60).Hidden();
        number = this.AddBox("Number").AddLabel("", HudStyles.Gain).Size(240, 60);
        this.PassWith(Rise(seconds));
    }

    private static Timeline Rise(float seconds) => new()
    {
        Tracks =
        [
            new("Number", new MoveClip
            {
                Scale = new(new(0, 0.3f), new(0.22f, 1, Ease.OutBack)),
                Y = new(new(0, -14), new(0.22f, 0, Ease.OutQuad), new(seconds - Going, 6), new(seconds, 40, Ease.InQuad)),
                Opacity = new(new(0, 1), new(seconds - Going, 1), new(seconds, 0)),
            }),
        ],
    };
}
