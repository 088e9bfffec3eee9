namespace GameLib;

/// <summary>What the menu shows by itself: the town, the ways to all screens, and whatever waits for the player.</summary>
public sealed partial class FrontPage(CanvasMain menu) : UiPart
{
    public static FrontPage? instance => World.Current.Find<FrontPage>();

    public PerspectiveMain town { get; private set; } = null!;

    public MainMenu buttons { get; private set; } = null!;

    public PamphletMain pamphlets { get; private set; } = null!;

    protected override void Build()
    {
        town = this.AddPart(new PerspectiveMain()).Fill();
        buttons = this.AddPart(new MainMenu()).Fill();
        pamphlets = this.AddPart(new PamphletMain()).Fill().Hidden();
        menu.openFrontPage = () => SetBedges(ShowFrontPage);
        World.Register(this);
        ANetManager.Instance.Refused += GoOn;
    }

    protected override void OnDestroy()
    {
        World.Unregister(this);
        if (World.Find<ANetManager>() is { } server) server.Refused -= GoOn;
    }
}
