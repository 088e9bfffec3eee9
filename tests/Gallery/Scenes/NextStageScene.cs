/*
 * Starts a puzzle and shows the ways on from it: a button to the tailor, then the window for the
 * next stage with a mission and with a battle. The window is looked up once, right after the
 * puzzle has been opened, and the later steps all use that same one.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The ways on after a clear, the preview of the next stage, and the choice of a skill for it.</summary>
public sealed class NextStageScene : TestScene
{
    public override void Build()
    {
        // Set before the puzzle is opened, so that the game starts with this grade.
        OfflineGameOperator.instance.initialPlayerGrade = 4;
        PlayScene.OpenPuzzle();
        var window = World.Current.Scenes.Active.Find("Game")!.GetBelow<UIPuzzleNextStage>()!;
        Step("the goal", static () => { });
        Step("is told", static () => { });
        Step("something can be sewn", static () =>
        {
            var player = PlayerInfo.Instance;
            player.avatar.SetExp(700);
            Possessions.Instance.Take(new SMonetary { d = 5000, h = 5, hMax = 10 });
            var bag = player.inventory;
            bag.SetFabric(new SFabric(900, 900, 900), 9);
            // The first blueprint for the player's own sex: the test holds for a man if the
            // clothes are not for women, and for a woman if they are.
            bag.ObtainBlueprint(TailorShopDataTable.instance.tableBlueprintInfo.Find(row => AvatarDataTable.GetAvatarParts(row.partsID).isFemale != player.avatar.IsMale).bpID);
            bag.SetTailorShopSlot([new SSlot(1, 0, 0, 0)]);
            // Comes last, when money, fabric, a blueprint and a slot are all there.
            World.Current.Find<PuzzleGamePresenter>()!.ShowNextButton(true);
        }, static () => World.Current.Scenes.Active.Find("Tailor") is { IsVisible: true });
        Step("a stage with a mission", () => window.Set(6));
        Step("stands there", static () => { });
        Step("another skill is chosen", window.btnPerfomance.Click);
        Step("from those of the grade", static () => { });
        Step("a battle", () => window.Set(5));
        Step("stands there", static () => { });
    }
}
