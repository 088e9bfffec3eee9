using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>The lesson of an item: it is aimed at one cell, costs nothing, and a move follows.</summary>
public abstract class TutorialOfItem : TutorialOfStage
{
    protected abstract string ItemButton { get; }

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        yield return Rest();
        if (IsResult) yield break;
        HoldSwipes();
        var actuator = Play.itemActuator_;
        var target = Target();
        actuator.EnableSpecifiedTargeting(target);
        World.Find<UIPuzzleItemHud>()?.UpdateUIPuzzleItems();
        yield return Wait.For(ButtonTouchAndTalk(ItemButton));
        var light = Point(new TutorialLight { Area = () => TutorialPlaces.PixelsOf([target]), HasFinger = true, Line = NextLine() });
        yield return Wait.Until(() => !actuator.enableSpecifiedTargeting || Play.state.CurrentValue is not (EPuzzleState.Item or EPuzzleState.Idle));
        PointNoMore(light);
        yield return Wait.For(PuzzleHoleAndTalk(null));
    }

    /// <summary>The block nearest to the middle that an item can hit.</summary>
    private static Cell Target() => PzlBoardManager.instance.EnabledAllTilesQuery().Where(static tile => !tile.isVacant && tile.HitByItemPossible())
        .Select(static tile => tile.LocalPlace).OrderBy(static cell => Math.Abs(cell.X) + Math.Abs(cell.Y)).FirstOrDefault();
}
