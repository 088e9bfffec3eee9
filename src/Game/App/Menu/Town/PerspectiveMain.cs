namespace GameLib;

/// <summary>The town behind the front page. Its buildings lead to the larger places of the game; one at a time comes forward.</summary>
public sealed class PerspectiveMain : UiPart
{
    private PerspectiveMainButton[] btns = [];
    private Image contestLock = null!, tailorShopLock = null!;

    /// <summary>Sends every building back to its place.</summary>
    public void AllExit()
    {
        foreach (var building in btns) building.OnExit();
    }

    /// <summary>Has the others make way for the building that comes forward.</summary>
    public void SetEnter(int idx)
    {
        foreach (var building in btns)
            if (building.mIdx != idx)
                building.OnExit(idx);
    }

    protected override void Build()
    {
        // Those that stand behind come first.
        btns =
        [
            Add(1, "town_contest", "menu_contest", 58, -34),
            Add(2, "town_event", "menu_event_tower", 386, -34),
            Add(0, "town_pvp", "menu_pvp", -112, -68),
            Add(3, "town_plaza", "menu_plaza", 222, -72),
            Add(4, "town_tailor", "menu_tailor_shop", 550, -68),
        ];
        contestLock = btns[0].AddLock().Named("TutorialContestMenuPivot");
        tailorShopLock = btns[4].AddLock().Named("TutorialTailorShopMenuPivot");
    }

    protected override void OnShow()
    {
        contestLock.Shown(!MenuGate.Contest.IsOpen);
        tailorShopLock.Shown(!MenuGate.TailorShop.IsOpen);
        if (CanvasMain.instance?.bg is { } ground) ground.touchDown += AllExit;
    }

    protected override void OnHide()
    {
        AllExit();
        if (CanvasMain.instance?.bg is { } ground) ground.touchDown -= AllExit;
    }

    private PerspectiveMainButton Add(int idx, string picture, string name, float x, float y) =>
        this.AddPart(new PerspectiveMainButton(idx, picture, name) { controller = this, rest = new(x, y, 0) }).At(x, y);
}
