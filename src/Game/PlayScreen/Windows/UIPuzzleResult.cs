/*
 * Fills and opens the window that follows a cleared play. UpdateResultValues is the way in: it
 * clears what the former result left, chooses one of two boxes by the kind of stars, fits the
 * frame to it and fills it. A play with stars gets stars, score, rewards and the player's climb;
 * one without gets a plain score and perhaps the progress through its grade. Build creates both
 * boxes once, and they share the frame, its title and the rays behind it.
 */
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The result of a play: stars, score, experience and den. Plays without stars show only what was cleared.</summary>
public sealed class UIPuzzleResult : UiPart
{
    /// <summary>The panel's distance from the middle: on the left the avatar celebrates.</summary>
    public const float Aside = 170;

    /// <summary>The panel's vertical offset from the middle of the screen, clear of the buttons at the lower edge.</summary>
    public const float Below = -42;

    /// <summary>The size of the panel.</summary>
    private const float Width = 800, Height = 372;

    /// <summary>The panel's height without stars, but with the way to the next grade.</summary>
    private const float WayHeight = 286;

    /// <summary>The panel's height for a score alone.</summary>
    private const float PlainHeight = 200;

    /// <summary>The two looks of the stars.</summary>
    private const int NormalPanel = 0, MasterPanel = 1;

    /// <summary>
    /// The rays fade in from 0 to this opacity, and the time is the one given to their spin.
    /// </summary>
    private const float LightOpacity = 0.4f, LightTurnTime = 24;

    /// <summary>
    /// NormalPanel and MasterPanel are the indexes of both arrays. The first array shows the stars
    /// of this play, the second the best result, made of the earlier stars and the new ones.
    /// </summary>
    private readonly ResultStars[] starPanels = new ResultStars[2], bestPanels = new ResultStars[2];
    private UiBox basicGameRoot = null!, licenseGameRoot = null!;
    private ResultScore score = null!, plainScore = null!;
    private LicenseProgress progress = null!;
    private ResultPlayer player = null!;
    private WindowFrame frame = null!;
    private Label txtLicenseStage = null!;
    private Image rays = null!;
    private ResultReward expReward = null!, denReward = null!;
    private Particles starAchieveFx = null!;

    public void ShowResult(bool _show) => Object.IsShown = _show;

    public void UpdateResultValues(ClearedPlay result)
    {
        ShowResult(true);
        // The window is used again for later results, so stars, sparks and rays of the former one
        // must go before anything new is shown.
        InitStar();
        var hasStars = result.StarKind != EStarKind.None;
        basicGameRoot.Shown(hasStars);
        licenseGameRoot.Shown(!hasStars);
        // The hundreds of the remainder are the grade and the rest is the stage: 203 gives grade 2
        // and stage 3, and progress.Set then gets 4. A remainder below 100 gives grade 0, which
        // counts as no exam. Plays with stars get 0 for both, so they have no way to show either.
        var (grade, stage) = hasStars ? default : Math.DivRem(PuzzleManager.instance.levelId.Value % GameConfiguration.LICENSE_GAME_IDX, 100);
        // With a single stage there is no progress to show.
        var hasWay = grade > 0 && LicenseProgress.Length(grade) > 1;
        frame.Size(Width, hasStars ? Height : hasWay ? WayHeight : PlainHeight);
        // This comes after the sizing because it reads the frame's height. The full height of 372
        // gives 372 / 2 + 24 = 210, as in Build, and the plain height of 200 gives 124.
        rays.At(Aside, frame.Box.Height / 2 + 24);
        // By its number alone, an exam would be taken for one of the map's stages.
        (frame.Title.Text, txtLicenseStage.Text) = grade > 0 ? (LanguageDataTable.GetSystemLanguage("SYS_TEXT_UPGRADE_STAGE"), result.Title) : (result.Title, "");
        frame.SpringOpen();
        if (!hasStars)
        {
            // The score is passed as the former score too, so there is no difference between the
            // two.
            plainScore.Set(result.Score, result.Score);
            ShineRays();
            progress.Shown(hasWay);
            if (hasWay) progress.Set(grade, stage + 1);
            return;
        }
        ShowStars(result);
        score.Set(result.Score, result.ScoreBefore);
        expReward.Set(result.Exp, result.ExtraExp);
        denReward.Set(result.Den, result.ExtraDen);
        // The climb takes both parts of the experience as one sum, while the reward above gets
        // them apart.
        player.Climb(result.Exp + result.ExtraExp, isCelebrated: true);
    }

    private void InitStar()
    {
        // All four panels are hidden, since the last play may have had the other kind of stars.
        // ShowStars then shows one large and one small panel.
        foreach (var panel in (ReadOnlySpan<ResultStars>)[.. starPanels, .. bestPanels])
        {
            panel.Clear();
            panel.Hidden();
        }
        starAchieveFx.Stop(true);
        // A fade that is still running would raise the opacity again, so the tweens are cancelled
        // before it is set to 0.
        rays.Object.CancelTweens();
        rays.Opacity(0);
    }

    protected override void Build()
    {
        this.AddBlocker(0);
        rays = this.AddImage("rays").Untouchable().At(Aside, 210).Size(1100, 1100).Opacity(0);
        frame = this.AddWindow("", Width, Height).At(Aside, Below);
        licenseGameRoot = frame.AddBox("Title only").Fill();
        licenseGameRoot.AddPart(new BigWord("word_clear")).At(Anchor.Top, 0, 182);
        txtLicenseStage = licenseGameRoot.AddLabel("", Styles.Gold with { Size = 26 }).Along(Edge.Top, 36, new Margins(40, 36, 40, 0));
        plainScore = licenseGameRoot.AddPart(new ResultScore()).Along(Edge.Top, 84, new Margins(40, 72, 40, 0));
        progress = licenseGameRoot.AddPart(new LicenseProgress()).Scale(1.4f).Along(Edge.Bottom, 50, new Margins(60, 0, 60, 48));
        basicGameRoot = frame.AddBox("Basic").Fill();
        BuildStars();
        score = basicGameRoot.AddPart(new ResultScore()).Along(Edge.Top, 84, new Margins(40, 62, 40, 0));
        BuildRewards();
        player = basicGameRoot.AddPart(new ResultPlayer()).Along(Edge.Bottom, 64, new Margins(40, 0, 40, 44));
    }

    private void BuildStars()
    {
        starPanels[NormalPanel] = Add("star_on");
        starPanels[MasterPanel] = Add("star_master_on");
        starAchieveFx = basicGameRoot.AddSparks(HudSparks.Burst with { Count = 70, Life = 1.8f, Speed = 900, Radius = 200, Size = 44 });
        // Both large panels lie at the same place, so the position of the first serves for either
        // kind. The panels must exist by now.
        starAchieveFx.Object.LocalPosition = starPanels[0].Object.LocalPosition;

        ResultStars Add(string lit) => basicGameRoot.AddPart(new ResultStars(lit, "star_off", 144, 36)).At(Anchor.Top, 0, 222);
    }

    private void BuildRewards()
    {
        var row = basicGameRoot.AddRow(18, Anchor.Center).Along(Edge.Top, 74, new Margins(30, 156, 30, 0));
        var best = row.AddWell().Untouchable().Size(230, 74);
        best.AddLabel("", Styles.Small with { Size = 18 }).At(Anchor.Left, 10, 0).Size(50, 40).Say("result_best").MinSize = 11;
        // The two small panels lie on top of each other, which works because ShowStars shows just
        // the one that fits the play.
        bestPanels[NormalPanel] = best.AddPart(new ResultStars("star_small_on", "star_small_off", 50)).At(28, 0);
        bestPanels[MasterPanel] = best.AddPart(new ResultStars("star_master_small_on", "star_small_off", 50)).At(28, 0);
        expReward = row.AddPart(new ResultReward(EPresentType.EXP)).Size(230, 74);
        denReward = row.AddPart(new ResultReward(EPresentType.DEN)).Size(230, 74);
    }

    /// <summary>
    /// The large panel wins the stars of this play, and the small one adds those that are new to
    /// the earlier ones. With 3 stars now and 1 before, the large panel wins 3, while the small one
    /// shows the first at once and wins the other two. With 1 now and 3 before, the large panel
    /// wins 1 and the small one shows all 3 at once.
    /// </summary>
    private void ShowStars(ClearedPlay result)
    {
        var (stars, before) = (result.Stars, result.StarsBefore);
        var kind = result.StarKind == EStarKind.Master ? MasterPanel : NormalPanel;
        var (panel, best) = (starPanels[kind].Shown(true), bestPanels[kind].Shown(true));
        for (var star = 0; star < ResultStars.Count; star++)
        {
            if (star < stars) panel.Win(star, true);
            if (star < before) best.ShowAtOnce(star);
            else if (star < stars) best.Win(star, false);
        }
        // Without a single star the rays stay dark, as InitStar left them.
        if (stars > 0) ShineRays();
        // The fanfare lets the last star's note be heard first.
        if (stars == ResultStars.Count) Object.After(ResultStars.WholeTime + 0.2f, Celebrate);
    }

    private void Celebrate()
    {
        starAchieveFx.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.sfx_Fx_PerfectStamp);
    }

    private void ShineRays()
    {
        rays.FadeTo(LightOpacity, 0.6f).Delay(0.4f);
        rays.Object.Spin(LightTurnTime);
    }
}
