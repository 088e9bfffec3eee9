namespace GameLib.Tests;

/// <summary>Tries to get out of a lesson at each of its steps, and looks afterwards whether the player is free.</summary>
public abstract class LeavingFixture(ServerFixture server) : LessonFixture(server)
{
    /// <summary>The back buttons of the screens that lessons lead through.</summary>
    private static readonly string[] backs = ["Back", "btnMainExit", "btnSupportPackExit", "btnLicenseCenterExit"];

    private readonly HashSet<string> left = [];

    public enum Way
    {
        BackKey,
        BackButton,
        Restart,
    }

    /// <summary>Tries to leave a lesson, once at each of its steps.</summary>
    private protected void TryToLeave(Beginner beginner, Way way)
    {
        if (!TutorialManager.isTutorialProgress || CommonUIInstance.instance.IsCovered) return;
        var lit = TutorialGuide.instance!.Lit;
        if (!left.Add($"{beginner.Seen.LastOrDefault()} {lit?.Light.Line.language} {lit?.Area.Min} {CanvasMain.instance?.loadSceneName}")) return;
        switch (way)
        {
            case Way.BackKey:
                PressEscape();
                // Back from the question whether to leave.
                if (EscapeManager.instance.Window.Object.IsShown || World.Find<PuzzleManager>() != null) PressEscape();
                break;
            case Way.BackButton when backs.Select(TutorialPlaces.Find).FirstOrDefault(static back => back != null) is { } back:
                Touch(back.Get<UiBox>()!);
                break;
            case Way.Restart:
                Restart(beginner);
                break;
        }
    }

    private protected void AssertCanBuy()
    {
        var shop = ContentInfo.Instance.itemShop;
        Until(static () => CanvasMain.instance != null, "the menu is there");
        CanvasMain.instance!.firstShelf = EItemShopType.BlackMarket;
        Open(EMAIN_UI_TYPE.ITEM_SHOP);
        Press(static () => ButtonOf(nameof(PriceButton)));
        Answer(() => shop.blackMarketProduct.Exists(static product => product.sold != 0));
    }

    private protected void AssertCanPlay()
    {
        Open(EMAIN_UI_TYPE.GAME_START);
        Press(static () => ButtonOf($"Center_Stage_{Player.puzzle.lastStage:00}"));
        Press(static () => ButtonOf("btnPuzzlePlay"));
        Until(() => World.Find<PuzzleManager>() != null, "a play begins");
    }
}
