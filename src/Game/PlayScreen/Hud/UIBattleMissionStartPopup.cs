/*
 * Runs the opening of a score battle: an explanation with the word for ready, then the word for
 * go, over a dimmed screen. Show puts the popup up at its first moment without starting it. Set
 * fills in the text and starts Play, which runs the timeline, waits for its end, calls back and
 * hides the popup.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Opens a battle for the highest score: what counts, and the call to begin.</summary>
public sealed class UIBattleMissionStartPopup : UiPart
{
    private const float Ready = 1.3f, Ends = 2.2f, Leaving = 0.15f;

    /// <summary>
    /// The explanation and the first word last until 1.3 seconds; the second word and the sound
    /// begin there and the whole ends at 2.2. The blocker's fades lie inside that span.
    /// </summary>
    private static readonly Timeline count = new()
    {
        Tracks =
        [
            new("Blocker", new MoveClip { Opacity = new(new(0, 0), new(Leaving, 1), new(Ends - Leaving, 1), new(Ends, 0)) }),
            new("Explain", new MoveClip { Opacity = new(new(0, 0), new(Leaving, 1), new(Ready, 1), new(Ready + Leaving, 0)) }),
            new("Ready", new ShowClip { Start = 0.1f, Length = Ready - 0.1f }, Leave(Ready)),
            new("Go", new ShowClip { Start = Ready, Length = Ends - Ready }, Leave(Ends)),
            new(Track.Audio, new SoundCue(nameof(ESOUND_EFFECT.pvp_matching)) { Start = Ready }),
        ],
    };

    private Label txtExplain = null!;
    private TimelinePlayer timeline = null!;

    public void Show()
    {
        Object.IsShown = true;
        timeline.Stop();
        timeline.Time = 0;
    }

    /// <param name="_callback">Runs when it is over.</param>
    public void Set(Action _callback)
    {
        Object.IsShown = true;
        txtExplain.Text = LanguageDataTable.GetSystemLanguage(PlayerInfo.Instance.puzzle.kind.BattleCall);
        Start(Play(_callback));
    }

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        var explain = this.AddBox("Explain").At(0, -150);
        // No wider than the board.
        explain.AddImage("banner_title").Untouchable().Size(620, 84);
        txtExplain = explain.AddLabel("", Styles.Heading).Size(550, 66);
        (txtExplain.MinSize, txtExplain.Wraps) = (20, false);
        this.AddPart(new BigWord("word_ready"), "Ready").Hidden();
        this.AddPart(new BigWord("word_go"), "Go").Hidden();
        timeline = Object.Add(new TimelinePlayer { Timeline = count });
    }

    /// <summary>
    /// Ends exactly at the given time: for 1.3, the word starts to grow and fade at 1.15.
    /// </summary>
    private static MoveClip Leave(float at) => new()
    {
        Start = at - Leaving,
        Scale = new(new(0, 1), new(Leaving, 1.2f, Ease.InQuad)),
        Opacity = new(new(0, 1), new(Leaving, 0)),
    };

    private IEnumerator<Wait> Play(Action callback)
    {
        var isTimelineEnd_ = false;
        // Subscribed before the timeline plays, so that its end can't be missed, and released once
        // the callback has returned.
        using (timeline.Stops.Subscribe(_ => isTimelineEnd_ = true))
        {
            timeline.Play();
            yield return Wait.Until(() => isTimelineEnd_);
            // The callback runs while the popup is still shown; it is hidden only afterwards.
            callback();
        }
        this.Hidden();
    }
}
