using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The player's standing after a good fight against the boss: the bar climbs past all who were weaker.</summary>
public sealed class UIPuzzleWorldBossResult : UiPart
{
    /// <summary>The horizontal distance of the result from the middle of the screen. Boss and player need more room than a single dancer.</summary>
    public const float Aside = UIPuzzleResult.Aside + 62;

    private const float RATE_BAR_MAX_HIGHT = 348.2f;

    /// <summary>How many seconds the bar needs for each percent that it climbs.</summary>
    private const float SecondsByPercent = 0.03f;

    /// <summary>How long the bar waits before it climbs. Meanwhile the score counts up.</summary>
    private const float BeforeClimb = 1;

    /// <summary>The standing from which the climb is too short for a sound.</summary>
    private const float Silent = 95;

    private Label txtScore = null!, txtHighScore = null!, txtParticipant = null!, txtRankRate = null!, txtRankRateBar = null!, txtRank = null!;
    private WindowFrame panel = null!;
    private Image imgBattleGrade = null!, imgRankRate = null!;
    private UiBox rateBar = null!;
    private Particles rankRateBarProgressFx = null!, rankRateBarCompleteFx = null!;
    private BigWord first = null!;
    private bool isThere;

    private static SNetWorldBossInfo Standing => ContentInfo.Instance.worldBoss.worldBossInfo;

    /// <param name="_score">The score of this fight.</param>
    /// <param name="_callback">Runs when the bar has reached the player's place.</param>
    public void Set(int _score, Action _callback)
    {
        Reset();
        Object.IsShown = true;
        panel.SpringOpen();
        txtHighScore.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_SCORE_NUM").With(Standing.score);
        if (_score <= 0)
        {
            _callback();
            return;
        }
        Object.Vary(0, _score, BeforeClimb, score => txtScore.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_SCORE_NUM").With((int)score)).Ease(Ease.OutCubic);
        txtParticipant.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_COUPLE").With(Standing.participant);
        txtRank.Text = "-";
        Climb(Standing.rankGrade, _callback);
    }

    public void Disable()
    {
        Object.CancelTweens();
        Reset();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.AddBlocker(0);
        panel = this.AddWindow("boss_result", 760, 500).At(Aside, 14);
        var bar = panel.AddImage("gauge_track").Untouchable().At(Anchor.Left, 124, -10).Size(54, RATE_BAR_MAX_HIGHT);
        imgRankRate = bar.AddImage("gauge_pink").Untouchable();
        rankRateBarProgressFx = bar.AddSparks(HudSparks.Glimmer with { Delay = BeforeClimb, Radius = 14 });
        rateBar = bar.AddImage("panel_notice").Untouchable().At(Anchor.Bottom, -64, 0).Size(104, 48).Box;
        txtRankRateBar = rateBar.AddLabel("", Styles.Heading with { Size = 23 }).Fill(new Margins(8, 2, 8, 4));
        rankRateBarCompleteFx = rateBar.AddSparks(HudSparks.Burst);

        // The player's grade, in the light. The figures beside it say how it came about.
        panel.AddImage("rays_white").Untouchable().At(Anchor.Right, 60, 30).Size(460, 460).Tint(Colour.Parse("#FFD66B")).Opacity(0.35f);
        panel.AddImage("glow").Untouchable().At(Anchor.Right, 10, 30).Size(380, 380).Tint(Colour.Parse("#FF8AD0")).Opacity(0.5f);
        imgBattleGrade = panel.AddImage(null, "Grade").Untouchable().At(Anchor.Right, -30, 64).Size(280, 130);
        imgBattleGrade.KeepsShape = true;
        var standing = panel.AddRow(10, Anchor.Center).At(Anchor.Right, -30, -46).Size(280, 60);
        standing.AddLabel("", Styles.Heading with { Size = 26 }).Fit(width: true, maxWidth: 150).Say("boss_rate");
        txtRankRate = standing.AddLabel("", Styles.Gold with { Size = 48 }).Fit(width: true);
        first = panel.AddPart(new BigWord("word_first", 0.8f)).At(Anchor.Right, -55, -160).Hidden();
        txtScore = AddRow("boss_score", 0, Styles.Gold with { Size = 36 });
        txtHighScore = AddRow("boss_high_score", 1, Styles.Heading);
        txtRank = AddRow("boss_rank", 2, Styles.Heading);
        txtParticipant = AddRow("boss_players", 3, Styles.Heading);

        Label AddRow(string name, int place, TextStyle style)
        {
            var row = panel.AddWell().Untouchable().At(Anchor.TopLeft, 204, -66 - 98 * place).Size(246, 90);
            row.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).Along(Edge.Top, 28, new Margins(18, 8, 14, 0)).Say(name);
            var value = row.AddLabel("", style, Anchor.Left).Along(Edge.Bottom, 46, new Margins(18, 0, 14, 8));
            (value.MinSize, value.Wraps) = (16, false);
            return value;
        }
    }

    private void Reset()
    {
        txtScore.Text = txtRankRate.Text = txtRankRateBar.Text = txtHighScore.Text = "-";
        txtParticipant.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_NOT_PARTICIPANT");
        txtRank.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_NOT_RANK");
        imgBattleGrade.Hidden();
        first.Hidden();
        isThere = false;
        rankRateBarProgressFx.Stop(vanish: true);
        Stand(0);
    }

    private void Climb(float standing, Action then)
    {
        var height = 100 - standing;
        rankRateBarProgressFx.Play();
        if (standing <= Silent) Object.After(BeforeClimb, static () => SoundManager.PlayOneShot(ESOUND_EFFECT.streetboss_rank_arrow));
        Object.Vary(0, height * 0.01f, height * SecondsByPercent, Pass).Delay(BeforeClimb).Ease(Ease.OutExpo).OnEnd(() =>
        {
            rankRateBarProgressFx.Stop();
            rankRateBarCompleteFx.Play();
            then();
        });
    }

    /// <summary>Updates place and grade while the bar climbs, so that they arrive in the same moment.</summary>
    private void Pass(float share)
    {
        Stand(share);
        var standing = (1 - share) * 100;
        // The bar crawls over its last percent, so the place counts as reached before that.
        var hasArrived = standing < Standing.rankGrade + 1;
        if (hasArrived) standing = Standing.rankGrade;
        txtRankRate.Text = txtRankRateBar.Text = SWorldBoss.PercentOf(standing);
        txtRank.Text = LanguageDataTable.GetRank(hasArrived
            ? Standing.rank
            : Math.Min(Standing.participant, Math.Max(Standing.rank + 1, (int)MathF.Round(standing * Standing.participant / 100))));
        var grade = UIIconHelper.instance.GetBattleGrade(WorldBossDataTable.ConvertPercentageToGradeType(standing));
        if (!imgBattleGrade.Object.IsShown || imgBattleGrade.Picture != grade)
        {
            imgBattleGrade.Shown(true).Picture = grade;
            imgBattleGrade.Throb(1.5f, 0.3f);
        }
        if (hasArrived && !isThere) Cheer();
    }

    /// <summary>Marks the player's place as reached, and celebrates if it is the first.</summary>
    private void Cheer()
    {
        isThere = true;
        imgBattleGrade.Throb(1.6f, 0.4f);
        if (Standing.rank != 1) return;
        first.Shown(true);
        SoundManager.PlayOneShot(ESOUND_EFFECT.battleroyal_1st);
    }

    private void Stand(float share)
    {
        imgRankRate.Fill(new Margins(0, (1 - share) * RATE_BAR_MAX_HIGHT, 0, 0));
        rankRateBarProgressFx.Object.LocalPosition = new Vector3(0, (share - 0.5f) * (RATE_BAR_MAX_HIGHT - 16), 0);
        rateBar.Offset = rateBar.Offset with { Y = share * (RATE_BAR_MAX_HIGHT - 48) };
    }
}
