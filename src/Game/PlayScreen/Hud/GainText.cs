using System.Globalization;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>Shows how much was won, such as points, moves or seconds, as a number that pops up, rises and disappears.</summary>
public sealed class GainText : UiPart
{
    public const float Seconds = 1.15f;

    private const float Going = 0.35f;

    private static readonly Timeline rise = new()
    {
        Tracks =
        [
            new("Number", new MoveClip
            {
                Scale = new(new(0, 0.3f), new(0.22f, 1, Ease.OutBack)),
                Y = new(new(0, -14), new(0.22f, 0, Ease.OutQuad), new(Seconds - Going, 6), new(Seconds, 40, Ease.InQuad)),
                Opacity = new(new(0, 1), new(Seconds - Going, 1), new(Seconds, 0)),
            }),
        ],
    };

    private Label number = null!;

    public void Show(int gain)
    {
        Object.IsShown = false;
        number.Text = string.Create(CultureInfo.InvariantCulture, $"+{gain:#,##0}");
        Object.IsShown = true;
    }

    /// <summary>Hides the number, and cancels one that was to be shown a little later.</summary>
    public void Clear()
    {
        Object.CancelTweens();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.Size(240, 60).Hidden();
        number = this.AddBox("Number").AddLabel("", HudStyles.Gain).Size(240, 60);
        this.PassWith(rise);
    }
}
