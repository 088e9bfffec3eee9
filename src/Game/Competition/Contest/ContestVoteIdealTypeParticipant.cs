/*
 * Shows one side of a match, and is used twice, mirrored by isLeft. Set fills in a dancer and
 * slides it in from its own side; the button and the comment appear on arrival. A tap goes to the
 * parent's SetVote, which calls Result on both sides, and OnExit later slides the dancer out
 * again. One tween at a time moves the platform, and everything else sits on that platform and
 * moves along.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>A dancer in a match of two, who slides in, says a word, and reacts to the verdict.</summary>
public sealed class ContestVoteIdealTypeParticipant(ContestVoteIdealType idealType, bool isLeft) : UiPart
{
    private const float SlideSeconds = 0.5f;

    /// <summary>Where the dancer waits, beside the screen.</summary>
    private const float ExitPos = 800;

    private UiBox avatarPlatform = null!, commentPanel = null!, scorePanel = null!;
    private DancerView avatar = null!;
    private Image idleEffect = null!, loseFx = null!;
    private Label txtComment = null!, txtScore = null!;
    private Gauge imgScoreGauge = null!;

    public Button btnVote { get; private set; } = null!;

    /// <summary>
    /// The left dancer waits at -800 and the right one at 800, so each enters and leaves on its own
    /// side.
    /// </summary>
    private float Away => isLeft ? -ExitPos : ExitPos;

    public void Set(SContestEntry _entry)
    {
        // Clears what the last match left behind, as the same part serves each new dancer.
        foreach (var part in (ReadOnlySpan<IUi>)[btnVote, commentPanel, scorePanel, loseFx]) part.Hidden();
        idleEffect.Shown(true);
        // Emptied while it can't be seen.
        imgScoreGauge.Share = 0;
        txtScore.Text = "?";
        scorePanel.Shown(true);
        avatar.Show<ContestController>(_entry.Named);
        avatar.Pose(_entry.Named);
        // Comes after Show, so that the grade of the dancer just shown is hidden. Result reveals
        // it for the loser.
        avatar.Window.Frame.avatarGrade_?.isShowAvatarGradeUI = false;
        // The button waits for the end of the slide, so nobody can vote while the dancer is still
        // moving. An empty comment gets no bubble.
        Slide(Away, 0, () =>
        {
            btnVote.Shown(true);
            txtComment.Text = _entry.Comment;
            commentPanel.Shown(txtComment.Text.Length > 0);
        });
    }

    /// <summary>
    /// Ends the match for this side. The winner just plays its animation and hides its score; the
    /// loser also goes dark and reveals grade and rating.
    /// </summary>
    public void Result(float _score, bool _has_won)
    {
        btnVote.Hidden();
        avatar.Controller?.PlayOnceAnim(_has_won ? "win" : "lose");
        scorePanel.Shown(!_has_won);
        if (_has_won) return;
        idleEffect.Hidden();
        // The dancer's name and its marks appear in the place of the comment.
        commentPanel.Hidden();
        loseFx.Shown(true);
        avatar.Window.Frame.avatarGrade_?.isShowAvatarGradeUI = true;
        // The gauge takes a share of the five stars: a rating of 4.2 fills 4.2 / 5 = 0.84 of it.
        imgScoreGauge.Share = _score / ContestStars.Most;
        txtScore.Text = ContestStars.Text(_score);
    }

    public void OnExit(Action? _callback)
    {
        commentPanel.Hidden();
        // Starts from 0, the place where the slide in ended. The callback may be null, and is for
        // the side that brings in the next pair.
        Slide(0, Away, () => _callback?.Invoke());
    }

    protected override void Build()
    {
        avatarPlatform = this.AddBox("Platform").Fill();
        idleEffect = avatarPlatform.AddImage("glow").Untouchable().At(0, -10).Size(640, 680).Tint(Colour.Parse(isLeft ? "#FF8AD0" : "#7FB8FF")).Opacity(0.5f);
        loseFx = avatarPlatform.AddImage("shade").Untouchable().At(0, -60).Size(520, 420).Tint(Colour.Parse("#38306E")).Opacity(0.7f);
        avatar = avatarPlatform.AddPart(new DancerView()).Fill(new Margins(-20, -10, -20, -16));
        // The button covers the whole platform, so a tap anywhere on the dancer is a vote for it.
        btnVote = avatarPlatform.AddButton().Fill().OnTap(() => idealType.SetVote(isLeft), ESOUND_EFFECT.button_choice, 30);
        btnVote.IsSpringy = false;
        commentPanel = avatarPlatform.AddImage("panel_tooltip").Untouchable().At(Anchor.Top, 0, -4).Size(400, 76).Box;
        txtComment = commentPanel.AddLabel("", Styles.Body with { Size = 22, Colour = Colour.Parse("#4B2A8C") }).Fill(new Margins(20, 6, 20, 10));
        txtComment.MinSize = 12;
        scorePanel = avatarPlatform.AddWell().At(Anchor.Top, 0, 78).Size(270, 56).Box;
        scorePanel.AddImage("star_small_on").Untouchable().At(Anchor.Left, 12, 0).Size(32, 32);
        imgScoreGauge = scorePanel.AddPart(new Gauge("amber") { GlideSeconds = 0.9f }).Fill(new Margins(50, 16, 74, 16));
        txtScore = scorePanel.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).At(Anchor.Right, -14, 0).Size(60, 34);
    }

    protected override void OnHide() => Object.CancelTweens();

    private void Slide(float from, float to, Action then)
    {
        // A slide still under way would set the same margins and fight with the new one.
        Object.CancelTweens();
        // Opposite margins move the platform without changing its width: x = -800 shifts the left
        // and the right edge by 800 to the left.
        Object.Vary(from, to, SlideSeconds, x => avatarPlatform.Fill(new Margins(x, 0, -x, 0))).OnEnd(then);
    }
}
