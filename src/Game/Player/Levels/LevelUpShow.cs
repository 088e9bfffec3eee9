/*
 * Celebrates a new level on the whole screen, with one window for both player levels and fashion
 * levels. Play logs the event and queues the window with the rewards after it; when its turn
 * comes, Show fills in the matching badge and starts the timeline, the sparks and the closing
 * timer. The timer, a tap and the back key all end in Close, which reports back through the action
 * that Show stored. IsInteractable doubles as the sign that the window isn't closing yet, and both
 * Close and ForceExit rely on it.
 */
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Shows the badge of a new level.</summary>
public sealed class LevelUpShow : CelebrationWindow
{
    /// <summary>
    /// The timeline, the sparks and the closing timer all depend on this length, so that they end
    /// together.
    /// </summary>
    private const float LengthSeconds = 2.7f;

    private const float TurnTime = 18;

    /// <summary>How far the badge is above the middle of the screen, so that the audience has room below it.</summary>
    private const float Height = 30;

    /// <summary>When the badge strikes the stage.</summary>
    private const float LandingSeconds = 0.34f;

    /// <summary>
    /// The sparks wait for the landing and live for the rest of the show: 0.34 + 2.36 = 2.7
    /// seconds. Build makes three variants of this recipe that differ in texture and colour.
    /// </summary>
    private static readonly ParticleRecipe confetti = new()
    {
        Count = 50,
        Delay = LandingSeconds,
        Life = LengthSeconds - LandingSeconds,
        Variety = 0.4f,
        Speed = 1300,
        Drag = 0.9f,
        Gravity = 380,
        Radius = 60,
        Size = 38,
        EndSize = 24,
        Turn = 420,
    };

    /// <summary>The badge strikes the stage after the words "level up", stars leap out from behind both, and the audience jumps until the end.</summary>
    private static readonly Timeline celebration = new()
    {
        Length = LengthSeconds,
        Tracks =
        [
            new("Level", new MoveClip
            {
                Scale = new(new(0, 3), new(0.1f, 3), new(LandingSeconds, 0.86f, Ease.InCubic), new(0.46f, 1.1f, Ease.OutQuad), new(0.6f, 1),
                    new(1.3f, 1), new(1.4f, 1.07f), new(1.6f, 1), new(2, 1), new(2.1f, 1.07f), new(2.3f, 1)),
                Opacity = new(new(0, 0), new(0.1f, 0), new(0.22f, 1)),
            }),
            new("Shine", new MoveClip
            {
                Start = LandingSeconds,
                Scale = new(new(0, 0.2f), new(0.3f, 1.2f, Ease.OutQuad), new(0.5f, 1)),
                Angle = new(new(0, 0), new(LengthSeconds - LandingSeconds, -40)),
                Opacity = new(new(0, 0), new(0.1f, 1)),
            }),
            Leap("Near left", LandingSeconds, 215, -50, -1),
            Leap("Near right", LandingSeconds, 215, -50, 1),
            Leap("Far left", LandingSeconds + 0.12f, 330, -105, -1),
            Leap("Far right", LandingSeconds + 0.12f, 330, -105, 1),
            new("Audience", new MoveClip { Length = LengthSeconds, Y = new(new(0, -16), new(0.2f, 0, Ease.OutQuad), new(0.4f, -16, Ease.InQuad)), IsLooping = true }),
        ],
    };

    /// <summary>
    /// The badge for player levels. It shares its place with the fashion mark and its label, and
    /// Show makes only the matching ones visible.
    /// </summary>
    private LevelBadge_UI level = null!;
    private FashionMark_UI fashionLevel = null!;
    private Label txtFashionLv = null!;
    /// <summary>
    /// Stored by each Show and run by Close, to report that this celebration has been seen.
    /// </summary>
    private Action seen = null!;

    /// <summary>Queues the celebration of a new level, and then its rewards.</summary>
    public static void Play(Celebration kind, List<SObtain> obtains)
    {
        var player = PlayerInfo.Instance;
        var ui = CommonUIInstance.instance;
        var isFashion = kind == Celebration.FashionLevel;
        CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(
            isFashion ? FirebaseEventTracking.CustomEvent.EventLevelUpFashion : FirebaseEventTracking.Event.LevelUp,
            (FirebaseEventTracking.Parameter.Character, player.playerSN), (FirebaseEventTracking.Parameter.Level, isFashion ? player.avatar.GetFashionPoint() : player.playerLv));
        // The title is worked out while queueing, whereas Show reads the level for the badge only
        // when the window's turn comes.
        var title = isFashion
            ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_FP_BENEFIT_REWARD")
            : LanguageDataTable.GetUILanguage(player.playerLv == OpeningLevels.SupportPack ? "reward_level_opens" : "reward_level").With(player.playerLv);
        Celebrations.Add(kind, seen => ui.levelUp.Show(isFashion, seen), () => ui.obtainWindow.Show(obtains, title: title, kind: Celebration.Sequel));
    }

    /// <summary>Closes the window: at the end of the show, with a tap or with the back key.</summary>
    public void Close()
    {
        // The timer, a tap and the back key can each call this, so a window that is hidden or
        // already closing is left alone. Otherwise the celebration would be reported as seen
        // twice.
        if (!Object.IsShown || !this.Group().IsInteractable) return;
        Object.CancelTweens();
        // This has to come before seen(), which may lead straight to the next Show on this same
        // window. Show sets the flag to true again, and clearing it afterwards would leave the new
        // celebration impossible to close.
        this.Group().IsInteractable = false;
        this.GiveWay();
        seen();
    }

    public override void ForceExit()
    {
        // While this window fades out, the next celebration has already begun and must not be postponed.
        if (!this.Group().IsInteractable) Object.IsShown = false;
        base.ForceExit();
    }

    protected override void Build()
    {
        this.AddBlocker();
        // The button fills the screen, so a tap anywhere closes the window. The pictures laid over
        // it are untouchable to let taps through.
        var screen = this.AddButton().Fill().OnTap(Close);
        (screen.IsSpringy, screen.Surprise) = (false, UiInput.LongSurprise);
        this.AddFill(Colour.Parse("#35117E")).Untouchable().Fill();
        var rays = this.AddImage("rays").Untouchable().At(0, Height).Size(1900, 1900).Opacity(0.45f).Object;
        rays.Spin(TurnTime);
        this.AddImage("glow").Untouchable().At(0, Height).Size(1300, 1100).Tint(Colour.Parse("#FF8A5C")).Opacity(0.7f);
        this.AddImage("glow").Untouchable().At(Anchor.Bottom, 0, -320).Size(1900, 640).Tint(Colour.Parse("#FF5FA2")).Opacity(0.8f);
        // The names given here and below must equal the track names in the celebration timeline,
        // which moves the parts by them.
        this.AddImage("rays_white").Untouchable().Named("Shine").At(0, Height - 60).Size(720, 720).Tint(Colour.Parse("#FFE9A8"));
        this.AddImage("frame_lamps").Untouchable().Along(Edge.Top, 90);
        // The timeline moves the box up and down, while the picture inside keeps its place along
        // the bottom edge.
        this.AddBox("Audience").Fill().AddImage("frame_audience").Untouchable().Along(Edge.Bottom, 130);
        foreach (var (shape, colour) in (ReadOnlySpan<(string, string)>)[("star", "#FFD66B"), ("petal", "#49E6FF"), ("heart", "#FF8FD0")])
            this.AddSparks(confetti with { Texture = shape, Colour = Colour.Parse(colour), EndColour = Colour.Parse(colour) with { W = 0 } }, playsOnShow: true);
        var badge = this.AddBox("Badge").At(0, Height).Size(900, 470);
        badge.AddPart(new BigWord("word_level_up", 1.35f)).At(Anchor.Top, 0, 40);
        foreach (var side in (ReadOnlySpan<string>)["left", "right"])
        {
            // The stars get no position here, because Leap sets X and Y. They start at (0, -60),
            // where the level's box stands, and overshoot sideways by 12 percent: a near star
            // flies to 215 × 1.12 = 240.8 and settles at 215.
            badge.AddImage("star_on").Untouchable().Named($"Far {side}").Size(84, 84);
            badge.AddImage("star_on").Untouchable().Named($"Near {side}").Size(130, 130);
        }
        // The timeline scales this box, so both kinds of badge land in the same way and the badge
        // keeps its own scale of 3.2 inside it.
        var place = badge.AddBox("Level").At(0, -60);
        level = place.AddPart(new LevelBadge_UI()).Scale(3.2f);
        fashionLevel = place.AddPart(new FashionMark_UI()).At(0, 10).Size(240, 240);
        txtFashionLv = place.AddLabel("", Styles.Heading with { Size = 48 }).At(0, -153).Size(400, 64);
        Object.Add(new TimelinePlayer { Timeline = celebration, PlaysOnShow = true });
    }

    /// <summary>
    /// The back key closes the window only while it is shown; OnHide takes the entry out again by
    /// the same id.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Close);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>A star flies from behind the badge to its place, and tips to and fro there.</summary>
    private static Track Leap(string star, float start, float x, float y, int side) => new(star, new MoveClip
    {
        Start = start,
        X = new(new(0, 0), new(0.3f, side * x * 1.12f, Ease.OutQuad), new(0.45f, side * x)),
        Y = new(new(0, -60), new(0.3f, y + 24, Ease.OutQuad), new(0.45f, y)),
        Scale = new(new(0, 0.2f), new(0.3f, 1.2f, Ease.OutQuad), new(0.45f, 1)),
        Angle = new(new(0, side * 160), new(0.45f, side * -12, Ease.OutQuad), new(0.9f, side * -24), new(1.35f, side * -8), new(1.8f, side * -20)),
        Opacity = new(new(0, 0), new(0.08f, 1)),
    });

    private void Show(bool isFashion, Action _seen)
    {
        seen = _seen;
        var player = PlayerInfo.Instance;
        level.Shown(!isFashion);
        fashionLevel.Shown(isFashion);
        txtFashionLv.Shown(isFashion);
        if (isFashion)
        {
            // The fashion mark is set from points, unlike the player's badge, which takes the
            // level itself.
            fashionLevel.Set(player.avatar.GetFashionPoint());
            txtFashionLv.Text = "LV {0}".With(player.playerFashionLv);
        }
        else
        {
            level.Set(player.playerLv);
        }
        // The window may still be fading out from the previous level.
        Object.CancelTweens();
        // Hiding and showing the window again makes the timeline and the sparks, which play on
        // show, start from the beginning even if it was still visible.
        Object.IsShown = false;
        (this.Group().Opacity, this.Group().IsInteractable) = (0, true);
        Object.IsShown = true;
        this.Group().FadeTo(1, CommonModulesInstance.tweenTime);
        SoundManager.PlayOneShot(ESOUND_EFFECT.character_levelup);
        Object.After(LengthSeconds, Close);
    }
}
