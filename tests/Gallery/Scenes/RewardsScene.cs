/*
 * Follows the rewards of a first clear through a chain of callbacks: the box opens, RewardShow
 * takes over, and its end sets isDone and sends the box away. Level-up shows and the panel for the
 * next stage come after. The flags isDone and isStarted are captured by the steps, which read them
 * as proof that the callbacks ran.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>From the box of a first clear to the start of the next stage.</summary>
public sealed class RewardsScene : UiScene
{
    protected override void Compose()
    {
        var shared = CommonUIInstance.instance;
        _ = CommonModulesInstance.instance;
        FxArt.bundle = ResourcesLoader.Open(FxArt.BundleName, BundlePriority.Kept);
        var (isDone, isStarted) = (false, false);
        var box = Canvas.AddPart(new UIPuzzleFirstClearObtain()).Fill().Hidden();
        var next = Canvas.AddPart(new UIPuzzleNextStage { start = () => isStarted = true }).Fill().Hidden();
        Step("nothing won, nothing shown", () => box.Set([], () => isDone = true), () => isDone && !box.Object.IsShown);
        SObtain[] won = [new() { giftType = 2, giftValue = 5 }, new() { giftType = 20, giftValue = 1 }];
        Step("a box falls in", () =>
        {
            // The empty box has already set this to true; left so, the later condition with
            // !isDone could not hold.
            isDone = false;
            box.Set([.. won], () => RewardShow.ShowCleared([.. won], [], () =>
            {
                isDone = true;
                box.Leave();
            }));
        });
        Step("a tap opens it", () => Click(Canvas));
        Step("the rewards", static () => { }, () => shared.obtainWindow.Object.IsShown && !isDone);
        // The method is bound while the scene is composed, so obtainWindow must exist by then, not
        // just when the step runs.
        Step("are taken", shared.obtainWindow.OnExit, () => isDone && !box.Object.IsShown);
        Step("a new level", static () => LevelUpShow.Play(Celebration.Level, []));
        Step("of fashion", () =>
        {
            LevelUpShow.Play(Celebration.FashionLevel, []);
            shared.levelUp.Close();
        });
        Step("is left at once", shared.levelUp.Close, () => !shared.levelUp.Object.IsShown);
        Step("the next stage", () => next.Set(4));
        Step("one with two colours", () => next.Set(2));
        Step("a battle", () => next.Set(5));
        Step("begins", () => next.btnGameStart.Click(), () => isStarted);
    }
}
