/*
 * Presents the result of a play and animates it. UpdateResultValues is the way in: by StarKind it
 * picks one of two layouts within the same frame, and with stars it also starts the stars, the
 * rays and the running score. Build creates the parts once and later results reuse them, so old
 * looks must be undone before new ones start; InitStar does this for stars, sparks and rays. Score
 * and rewards come from the PlayResult, whereas grade, level and experience are read from the
 * player's current data.
 */
using System.Globalization;

namespace GameLib;

/// <summary>What a play has earned: stars, score, experience and den. Plays without stars show only what was cleared.</summary>
public sealed class UIPuzzleResult : UiPart
{
    /// <summary>To the right of the middle: on the left the avatar celebrates.</summary>
    public const float Aside = 170;

    /// <summary>The two looks of the stars.</summary>
    private const int NormalPanel = 0, MasterPanel = 1;

    /// <summary>For the score to run up, in seconds: it arrives with the last star.</summary>
    private const float ScoreTime = 1.1f;

    private const float LightOpacity = 0.4f, LightTurnTime = 24;

    /// <summary>
    /// Indexed by NormalPanel and MasterPanel. Both lie at the same place, and ShowStars shows just
    /// one of them.
    /// </summary>
    private readonly ResultStars[] starPanels = new ResultStars[2];
    private UiBox basicGameRoot = null!, licenseGameRoot = null!;
    private Label scoreText = null!;
    private UIFlowText txtLicenseStage = null!;
    private AGradeMark_UI grade = null!;
    private LevelBadge_UI levelBadgeUI = null!;
    private WindowFrame frame = null!;
    private Image newScoreTack = null!, rays = null!;
    private ResultStars rewardStars = null!;
    private ResultReward expReward = null!, denReward = null!;
    private Gauge expGauge = null!;
    private Particles starAchieveFx = null!;

    public void ShowResult(bool _show) => Object.IsShown = _show;

    public void UpdateResultValues(PlayResult result)
    {
        ShowResult(true);
        var hasStars = result.StarKind != EStarKind.None;
        basicGameRoot.Shown(hasStars);
        licenseGameRoot.Shown(!hasStars);
        frame.SpringOpen();
        // The plain layout needs the title alone. Returning here leaves the score, rewards and
        // player row untouched, and they are hidden along with their root.
        if (!hasStars)
        {
            txtLicenseStage.Set(result.Title, false);
            return;
        }
        frame.Title.Text = result.Title;
        ShowStars(result);
        ShowScore(result);
        expReward.Set(result.Exp, result.ExtraExp);
        denReward.Set(result.Den, result.ExtraDen);
        ShowPlayer();
    }

    /// <summary>
    /// Takes the stars back to the state before any was won. ShowStars calls it first, so a
    /// repeated result starts from empty panels.
    /// </summary>
    public void InitStar()
    {
        foreach (var panel in starPanels)
        {
            panel.Clear();
            panel.Hidden();
        }
        rewardStars.Clear();
        starAchieveFx.Stop(true);
        // The turning of the rays loops without end, so it has to be cancelled here; setting the
        // opacity alone would leave it running, and a fade under way could light the rays again.
        rays.Object.CancelTweens();
        rays.Opacity(0);
    }

    protected override void Build()
    {
        this.AddBlocker(0.25f);
        rays = this.AddImage("rays").Untouchable().At(Aside, 210).Size(1100, 1100).Opacity(0);
        frame = this.AddWindow("", 800, 372).At(Aside, -50);
        licenseGameRoot = frame.AddBox("Title only").Fill();
        licenseGameRoot.AddImage("word_clear").Untouchable().At(0, 190);
        txtLicenseStage = licenseGameRoot.AddPart(new UIFlowText(Styles.Heading with { Size = 46 })).Fill(60);
        // The four build methods below add their parts to this root, so it must exist before they
        // run.
        basicGameRoot = frame.AddBox("Basic").Fill();
        BuildStars();
        BuildScore();
        BuildRewards();
        BuildPlayer();
    }

    private void BuildStars()
    {
        starPanels[NormalPanel] = Add("star_on");
        starPanels[MasterPanel] = Add("star_master_on");
        starAchieveFx = basicGameRoot.AddSparks(HudSparks.Burst with { Count = 70, Life = 1.8f, Speed = 900, Radius = 200, Size = 44 });
        // The sparks burst from the middle of the stars. The panels have to be placed before their
        // position is copied.
        starAchieveFx.Object.LocalPosition = starPanels[0].Object.LocalPosition;

        ResultStars Add(string lit) => basicGameRoot.AddPart(new ResultStars(lit, "star_off", 158, 44)).At(Anchor.Top, 0, 222);
    }

    private void BuildScore()
    {
        var row = basicGameRoot.AddBox("Score").Along(Edge.Top, 84, new Margins(40, 62, 40, 0));
        row.AddLabel(LanguageDataTable.GetUILanguage("UI_SCORE"), Styles.Small).At(Anchor.Left, 20, 0);
        scoreText = row.AddLabel("", HudStyles.Gain with { Size = 64 }).Size(420, 84);
        scoreText.MinSize = 30;
        newScoreTack = row.AddImage("ribbon_gold").Untouchable().At(Anchor.Right, 14, 0).Size(170, 56).Turn(-6);
        newScoreTack.AddLabel(LanguageDataTable.GetUILanguage("UI_NEW_RECORD"), Styles.Heading with { Size = 24 }).Fill(new Margins(24, 0, 24, 8)).MinSize = 14;
    }

    private void BuildRewards()
    {
        var row = basicGameRoot.AddRow(18, Anchor.Center).Along(Edge.Top, 74, new Margins(30, 156, 30, 0));
        var best = row.AddWell().Untouchable().Size(230, 74);
        rewardStars = best.AddPart(new ResultStars("star_small_on", "star_small_off", 52));
        expReward = row.AddPart(new ResultReward(EPresentType.EXP)).Size(230, 74);
        denReward = row.AddPart(new ResultReward(EPresentType.DEN)).Size(230, 74);
    }

    private void BuildPlayer()
    {
        var row = basicGameRoot.AddBox("Player").Along(Edge.Bottom, 64, new Margins(40, 0, 40, 44));
        grade = row.AddPart(new AGradeMark_UI()).At(Anchor.Left, -8, 0).Scale(0.9f);
        levelBadgeUI = row.AddPart(new LevelBadge_UI()).At(Anchor.Left, 82, 0).Scale(0.9f);
        expGauge = row.AddGauge("cyan").At(Anchor.Right).Size(540, 34);
    }

    private void ShowStars(PlayResult result)
    {
        var (stars, before) = (result.Stars, result.StarsBefore);
        InitStar();
        var panel = starPanels[result.StarKind == EStarKind.Master ? MasterPanel : NormalPanel].Shown(true);
        for (var star = 0; star < ResultStars.Count; star++)
        {
            // The large panel wins each star of this play anew, while the small row shows the best
            // so far. With 2 stars now and 1 before, the large panel plays stars 0 and 1; the
            // small row has star 0 at once and wins only star 1. With 1 now and 2 before, the
            // small row keeps both.
            if (star < stars) panel.Win(star, true);
            if (star < before) rewardStars.ShowAtOnce(star);
            else if (star < stars) rewardStars.Win(star, false);
        }
        if (stars > 0) ShineRays();
        // Only a full set is celebrated, and not before the stars have had their whole time to
        // land.
        if (stars == ResultStars.Count) Object.After(ResultStars.WholeTime, Celebrate);
    }

    private void Celebrate()
    {
        starAchieveFx.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.sfx_Fx_PerfectStamp);
    }

    private void ShineRays()
    {
        // The rays reach their full light after one second: 0.4 of delay and 0.6 of fading.
        rays.FadeTo(LightOpacity, 0.6f).Delay(0.4f);
        rays.Object.Vary(0, 360, LightTurnTime, angle => rays.Object.Angle = angle).Loop();
    }

    private void ShowScore(PlayResult result)
    {
        // Clears the number of a former result before the run begins.
        Show(0);
        newScoreTack.Hidden();
        // The share goes from 0 to 1 and is multiplied as a double, since a float can't hold every
        // whole number above 16,777,216 and a large score could end slightly wrong.
        Object.Vary(0, 1, ScoreTime, share => Show((int)(result.Score * (double)share))).Ease(Ease.OutCubic).OnEnd(() =>
        {
            scoreText.Throb(1.2f);
            // Only a higher score is a record; an equal one leaves the ribbon hidden.
            newScoreTack.Shown(result.ScoreBefore < result.Score).Throb(1.5f);
        });

        // Without a score there is nothing to read.
        void Show(int now) => scoreText.Text = now.ToString("#,###", CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Reads the values as they stand now, so this play's experience is included only if it has
    /// been added to the player before.
    /// </summary>
    private void ShowPlayer()
    {
        var player = PlayerInfo.Instance;
        var percent = LevelDataTable.GetPlayerCurrExpPer();
        grade.Set(player.avatar.GetGrade());
        levelBadgeUI.Set(player.playerLv);
        // The gauge takes a share and the table gives percent: 37.5 becomes 0.375.
        expGauge.Share = percent / 100;
        expGauge.Label.Text = "{0:N2}%".With(percent);
    }
}
