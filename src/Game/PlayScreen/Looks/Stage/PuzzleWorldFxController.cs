/*
 * Keeps three star objects in step with the score. OnAttach builds them hidden, Set loads the
 * three targets of the level, and the subscription made in OnStart passes each new score through
 * Show to Light. PuzzleWorld calls Set when it turns to a stage and GoOut when the result is
 * shown.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Lights a star beside the dancer for each star that the score has reached.</summary>
public sealed class PuzzleWorldFxController : Component
{
    private static readonly Vector3[] places = [new(0.58f, 0.62f, -0.4f), new(0.61f, 0.95f, -0.4f), new(0.58f, 1.28f, -0.4f)];

    private readonly SceneObject[] stars = new SceneObject[places.Length];
    /// <summary>
    /// These maximums keep the stars dark if a score arrives before Set has read the targets.
    /// </summary>
    private int targetScore1_ = int.MaxValue, targetScore2_ = int.MaxValue, targetScore3_ = int.MaxValue;

    public SceneObject fx1 => stars[0];

    public SceneObject fx2 => stars[1];

    public SceneObject fx3 => stars[2];

    /// <summary>Reads the scores of the present level.</summary>
    public void Set()
    {
        (targetScore1_, targetScore2_, targetScore3_) = PuzzleDataTable.GetPuzzleLevelScore(PuzzleManager.instance.levelId.Value);
        Show(PuzzleManager.instance.curScore.CurrentValue);
    }

    /// <summary>Hides the stars until the next play, even if the last points have lit one just now.</summary>
    public void GoOut()
    {
        foreach (var star in stars)
        {
            // A pop-in still running would otherwise work against the shrinking.
            star.CancelTweens();
            // Only the scale changes; IsShown stays true, so Light won't bring the star back while
            // its target remains reached.
            star.ScaleTo(0, 0.2f);
        }
    }

    protected override void OnAttach()
    {
        var star = ResourcesLoader.Open("img_stage", BundlePriority.Scene)?.Load<Model>("star");
        for (var i = 0; i < places.Length; i++)
        {
            stars[i] = new SceneObject("Star", Object, shown: false) { LocalPosition = places[i] };
            if (star != null) stars[i].AddModel(star);
        }
    }

    protected override void OnStart() => PuzzleManager.instance.curScore.Subscribe(this, static (score, self) => self.Show(score)).AddTo(this);

    private void Show(int score)
    {
        Light(fx1, score >= targetScore1_);
        Light(fx2, score >= targetScore2_);
        Light(fx3, score >= targetScore3_);
    }

    private static void Light(SceneObject star, bool isOn)
    {
        // Without this return, each further point would restart the pop-in of a star already lit.
        if (star.IsShown == isOn) return;
        star.IsShown = isOn;
        star.LocalScale = Vector3.Zero;
        star.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
    }
}
