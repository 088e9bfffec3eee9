/*
 * Opens stage 30 and uses each item of the HUD on the board, then empties the player's stock.
 * Build waits through the opening in steps without actions and queues eight steps for each item:
 * aiming, the tap and six for the effects to end. Tap depends on the targets that the aiming step
 * has just filled.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The player's items: aimed, used, sold out and bought.</summary>
public sealed class ItemsScene : TestScene
{
    public override void Build()
    {
        // Must be set before the puzzle opens, which starts from it.
        OfflineGameOperator.instance.initialStageId = 30;
        PlayScene.OpenPuzzle();
        var world = World.Current;
        var hud = world.Scenes.Active.Find("HUD")!.GetBelow<UIPuzzleItemHud>()!;
        var play = PuzzleManager.instance;
        for (var second = 0; second < 6; second++) Step("the rivals meet", static () => { });
        Step("the stage is ready", static () => { });
        Step("the intro", static () => { });
        Step("ends", static () => { });
        foreach (var item in hud.Items)
        {
            Step($"{item.itemType} is aimed", () => item.useItemButton.Click(), () => item.IsSelected);
            Step("and strikes", Tap);
            Step("it does its work", static () => { });
            for (var second = 0; second < 5; second++) Step("the board comes to rest", static () => { });
        }
        // An empty stock is taken over, and the HUD is told to show it.
        Step("the last hammer is gone", () =>
        {
            Possessions.Instance.Take(new SMonetary());
            hud.UpdateUIPuzzleItems();
        });
        Step("more can be bought", () => hud.Items[0].buyItemButton.Click());

        void Tap()
        {
            // When the scene is watched again, some items are sold out.
            if (play.itemActuator_.targets.Count == 0) return;
            var camera = world.Single<Cameras>().Find("PuzzleCamera")!;
            var pixel = camera.ToScreen(PzlBoardManager.instance.CellToWorld(play.itemActuator_.targets.ElementAt(play.itemActuator_.targets.Count / 2 + 1)));
            // Down and up at the same pixel make a tap and not a swipe.
            world.Input.ReportDown(pixel);
            world.Input.ReportUp(pixel);
        }
    }
}
