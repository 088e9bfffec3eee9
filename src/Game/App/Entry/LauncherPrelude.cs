/*
 * Plays a short film of two lines and then hands over to the callback given to Play. A tap and the
 * back key only stop the player; the OnStop handler does the rest. It covers the screen, hides
 * this part and runs the callback before it raises the curtain, so the change isn't seen.
 */
using GameLib.Foundation;

namespace GameLib.App;

/// <summary>Two lines of text before a new player creates an avatar. A tap or the back key skips them.</summary>
public sealed class LauncherPrelude : UiPart
{
    /// <summary>
    /// The track names match the boxes that Build adds.
    /// </summary>
    private static readonly Timeline film = new()
    {
        Tracks =
        [
            Line("First", 0.2f),
            Line("Second", 2.2f),
        ],
    };

    private TimelinePlayer player = null!;
    private Action then = null!;

    public void Play(Action _then)
    {
        then = _then;
        Object.IsShown = true;
        player.Play();
    }

    protected override void Build()
    {
        this.AddBlocker(0.6f);
        var style = Styles.Title with { Size = 46 };
        this.AddBox("First").At(0, 40).AddLabel("", style).Size(1000, 80).Say("prelude_1");
        this.AddBox("Second").At(0, -40).AddLabel("", style with { Colour = Colour.Parse("#FFE48A") }).Size(1000, 80).Say("prelude_2");
        this.AddButton().Named("Skip").Fill().OnClick(() => player.Stop());
        player = Object.Add(new TimelinePlayer { Timeline = film }).OnStop(() => CommonUIInstance.instance.Cover(this.Stay, () =>
        {
            Object.IsShown = false;
            then();
            CommonUIInstance.instance.RaiseCurtain();
        }));
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, () => player.Stop());

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>
    /// For a start of 2.2, the line is invisible until 2.2, opaque at 2.6, at full size at 2.7, and
    /// fades from 4 to 4.4. A start above 3.6 would put the keys out of order.
    /// </summary>
    private static Track Line(string name, float start) => new(name, new MoveClip
    {
        Scale = new(new(0, 0.8f), new(start, 0.8f), new(start + 0.5f, 1, Ease.OutBack), new(4.4f, 1)),
        Opacity = new(new(0, 0), new(start, 0), new(start + 0.4f, 1), new(4, 1), new(4.4f, 0)),
    });
}
