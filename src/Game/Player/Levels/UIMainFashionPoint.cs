/*
 * Shows won fashion points in a panel at the right edge. Set queues the panel and then the check
 * for a new fashion level; Show later slides the panel in, and Count runs the bar from the total
 * before the win to the present one. ForceExit ends both the normal course, after sliding out, and
 * an early exit.
 */
using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>Slides in when fashion points have been won, fills their bar and slides out again. It closes early when something else has to be shown.</summary>
public sealed class UIMainFashionPoint : CelebrationWindow
{
    /// <summary>
    /// Counting ends after 0.5 + 1.5 = 2 seconds, before the panel leaves at 0.25 + 2.5 = 2.75.
    /// </summary>
    private const float SlideSeconds = 0.25f, StaySeconds = 2.5f, CountDelaySeconds = 0.5f, CountSeconds = 1.5f;

    /// <summary>
    /// Positions are offsets from the right edge: 372 + 20 = 392 puts the panel wholly outside.
    /// </summary>
    private const float Width = 372, enterPos_ = -16, exitPos_ = Width + 20, Height = 104;

    private UiBox panel = null!;
    private Label txtFp = null!, txtFashionLv = null!;
    private Image imgFpProgress = null!;
    private Label txtFpProgress = null!;
    private FashionMark_UI fashionLv = null!;

    public override bool PassesBy => true;

    /// <param name="_point">The points won. They count among the player's points already.</param>
    public void Set(int _point)
    {
        if (_point == 0) return;
        Celebrations.Add(Celebration.FashionPoints, _ => Show(_point));
        PlayerLevelManager.FashionLevelUpCheck(null);
    }

    public override void ForceExit()
    {
        base.ForceExit();
        // An early exit can leave the panel halfway, so it is put back outside.
        PlaceAt(exitPos_);
    }

    protected override void Build()
    {
        panel = this.AddImage("panel_card").Untouchable().Size(Width, 132).Box;
        fashionLv = panel.AddPart(new FashionMark_UI()).At(Anchor.Left, 16, 4).Size(86, 86);
        txtFashionLv = panel.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.TopLeft, 114, -16).Size(110, 36);
        txtFp = panel.AddLabel("", Styles.Gold, Anchor.Right).At(Anchor.TopRight, -22, -14).Size(150, 40);
        var track = panel.AddImage("gauge_track").Untouchable().At(Anchor.BottomLeft, 114, 26).Size(236, 30);
        imgFpProgress = track.AddImage("gauge_pink").Untouchable().Fill();
        txtFpProgress = track.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Fill(2);
        PlaceAt(exitPos_);
    }

    private Tween Slide(float from, float to, Ease ease) => Object.Vary(from, to, SlideSeconds, PlaceAt).Ease(ease);

    private void PlaceAt(float x) => panel.At(Anchor.Right, x, Height);

    private void Show(int gain)
    {
        Object.IsShown = true;
        txtFp.Text = "+{0}".With(gain);
        Slide(exitPos_, enterPos_, Ease.OutCubic).OnEnd(() => Object.After(StaySeconds, () => Slide(enterPos_, exitPos_, Ease.InCubic).OnEnd(ForceExit)));
        Count(gain);
    }

    /// <summary>Fills the bar by the points won, going on into the next level if they reach it.</summary>
    private void Count(int gain)
    {
        var player = PlayerInfo.Instance;
        // The total includes the win already, so the count starts at end - gain.
        var (level, end) = (player.playerOldFashionLv, player.avatar.GetFashionPoint());
        var (lower, upper) = Bounds(level);
        ShowLevel(level, end - gain);
        Show(end - gain);
        Object.Vary(end - gain, end, CountSeconds, points =>
        {
            // Moves on to the next level when the bar is full, unless there is none. With bounds
            // of 100 and 200 and a next need of 400, going from 180 to 230 points shows 80/100
            // first and 30/200 at the end.
            if (points >= upper && level == player.playerOldFashionLv && upper > lower)
            {
                (lower, upper) = Bounds(++level);
                ShowLevel(level, end);
            }
            Show(points);
        }).Delay(CountDelaySeconds).Ease(Ease.OutQuint);

        void Show(float points)
        {
            // At the highest level the bar stays full.
            var isHighest = upper <= lower;
            // Clamped because the points can lie outside the bounds of the level shown.
            imgFpProgress.Share = isHighest ? 1 : Math.Clamp((points - lower) / (upper - lower), 0, 1);
            txtFpProgress.Text = isHighest ? "{0}".With((int)points) : "{0}/{1}".With((int)points - lower, upper - lower);
        }
    }

    private void ShowLevel(int level, int points)
    {
        fashionLv.Set(points);
        txtFashionLv.Text = "LV.{0}".With(level);
    }

    /// <summary>
    /// Above the highest level the need is 1, so the upper bound isn't above the lower one, which
    /// Count takes as the sign of the highest level.
    /// </summary>
    private static (int Lower, int Upper) Bounds(int level) =>
        (LevelDataTable.GetNeedFpFromFashionLevel(level), LevelDataTable.GetNeedFpFromFashionLevel(level + 1));
}
