/*
 * Shows the score of a stage as a number and as a bar that fills towards the score for three
 * stars, with star marks placed along it. Set comes first: it loads the star scores, places the
 * marks and empties the bar. Refresh then takes each new score, moves the bar through Fill and
 * lights the stars reached through Light. Two sets of stars are built, basic and master, and the
 * kind of the current play decides which is shown and lit.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>A score on its way to the three stars of a stage.</summary>
public sealed class ScoreGauge : UiPart
{
    private const int Stars = 3;
    private const float Margin = 22, FadeSeconds = 0.25f;

    private readonly Image[] basicStar = new Image[Stars], masterStar = new Image[Stars];
    private readonly Image[] basicStarLight = new Image[Stars], masterStarLight = new Image[Stars];
    /// <summary>
    /// Until Set has run, the targets are so high that no ordinary score lights a star.
    /// </summary>
    private readonly int[] targets = [int.MaxValue, int.MaxValue, int.MaxValue];
    private Particles starFx = null!;
    private UiGroup panel = null!;
    private UiBox basicStarPanel = null!, masterStarPanel = null!, track = null!;
    private Label scoreLocText = null!;
    private Image scoreGauge = null!;
    private float share;

    /// <summary>The marks at the scores for one, two and three stars.</summary>
    public IReadOnlyList<int> Targets => targets;

    private static bool IsMasterPlay => PlayerInfo.Instance.puzzle.kind.Stars == EStarKind.Master;

    /// <summary>
    /// Read anew at each use, so the answer follows the kind of the current play, not the one at
    /// the time of Set.
    /// </summary>
    private Image[] Lights => IsMasterPlay ? masterStarLight : basicStarLight;

    /// <summary>Takes the stage's star scores and starts from nothing.</summary>
    public void Set(int stage, int score)
    {
        (targets[0], targets[1], targets[2]) = PuzzleDataTable.GetPuzzleLevelScore(stage);
        basicStarPanel.Shown(!IsMasterPlay);
        masterStarPanel.Shown(IsMasterPlay);
        for (var i = 0; i < Stars; i++)
        {
            // A mark stands at its score's share of the third: scores of 1000, 2000 and 4000 give
            // 0.25, 0.5 and 1. Without a third score there is nothing to divide by, so the first
            // two go to the start and the last to the end.
            var place = targets[2] > 0 ? Math.Clamp((float)targets[i] / targets[2], 0, 1) : i == 2 ? 1 : 0;
            PlaceStar(basicStar[i], place);
            PlaceStar(masterStar[i], place);
            basicStarLight[i].Hidden();
            masterStarLight[i].Hidden();
        }
        scoreLocText.Text = Format(score);
        scoreGauge.Object.CancelTweens();
        scoreGauge.Share = share = 0;
    }

    /// <summary>
    /// Shows the score. Stars that have been reached stay lit until the next play, even if points are taken away because the board has no
    /// move left.
    /// </summary>
    public void Refresh(int stage, int score)
    {
        scoreLocText.Text = Format(score);
        if (stage > 0) Fill(targets[2] > 0 ? MathF.Min(1, (float)score / targets[2]) : 1);
        for (var i = 0; i < Stars; i++)
        {
            // The check for a shown light makes a star burst once, at the first score that reaches
            // it; Set alone puts it out again.
            if (score >= targets[i] && !Lights[i].Object.IsShown)
                Light(Lights[i]);
        }
    }

    /// <summary>Fades all but the number, which can always be read.</summary>
    public void FadePanel(float opacity)
    {
        panel.Object.CancelTweens();
        panel.FadeTo(opacity, FadeSeconds);
    }

    public bool IsLit(int star) => Lights[star].Object.IsShown;

    protected override void Build()
    {
        panel = this.AddBox("Panel").Fill().Group();
        panel.AddImage("hud_score").Untouchable().Fill();
        // The number hangs on the part itself and not on the panel, so FadePanel leaves it alone.
        scoreLocText = this.AddNumber(HudStyles.Number with { Size = 38 }, 0, 0, Anchor.Left).Fill(new Margins(Margin, 6, Margin, 48));
        track = panel.AddImage("hud_score_track").Untouchable().Along(Edge.Bottom, 20, new Margins(Margin, 0, Margin + 8, 20)).Box;
        scoreGauge = track.AddImage("hud_score_fill").Untouchable().Fill();
        (basicStarPanel, masterStarPanel) = (track.AddBox("Stars").Fill(), track.AddBox("Master stars").Fill());
        for (var i = 0; i < Stars; i++)
        {
            (basicStar[i], basicStarLight[i]) = AddStar(basicStarPanel, "star_small_on");
            (masterStar[i], masterStarLight[i]) = AddStar(masterStarPanel, "star_master_small_on");
        }
        starFx = this.AddSparks(HudSparks.Burst);
    }

    private static (Image, Image) AddStar(UiBox panel, string lit)
    {
        var star = panel.AddImage("star_small_off").Untouchable().Size(38, 38);
        // The light is a child of the dark star, so PlaceStar moves both.
        return (star, star.AddImage(lit).Untouchable().Fill().Hidden());
    }

    private static void PlaceStar(Image star, float share) => star.Box.AnchorMin = star.Box.AnchorMax = new(share, 0.5f);

    private static string Format(int score) => score.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);

    private void Fill(float to)
    {
        // Compares with the last goal, not with what is drawn, so a repeated score doesn't restart
        // a running move.
        if (to == share) return;
        scoreGauge.Object.CancelTweens();
        // The drawn share is read before the new goal is stored, so a bar caught halfway goes on
        // from where it stands.
        scoreGauge.Object.Vary(scoreGauge.Share, share = to, 0.25f, now => scoreGauge.Share = now).Ease(Ease.OutQuad);
    }

    private void Light(Image star)
    {
        star.Shown(true).Throb(2.2f, 0.5f);
        // The stars share one burst, which has to be moved before it plays.
        starFx.Object.Position = star.Object.Position;
        starFx.Play();
    }
}
