using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;
using R3;

namespace GameLib.App;

/// <summary>The front page of the menu: the town, the buttons to all screens, and news.</summary>
public sealed partial class FrontPage(CanvasMain menu) : UiPart, ILateUpdated
{
    public static FrontPage? instance => World.Current.Find<FrontPage>();

    public PerspectiveMain town { get; private set; } = null!;

    public MainMenu buttons { get; private set; } = null!;

    public PamphletMain pamphlets { get; private set; } = null!;

    protected override void Build()
    {
        town = this.AddPart(new PerspectiveMain()).Fill();
        // Below the houses, since the dancer stands beside them.
        this.AddPart(new ChatLine()).At(Anchor.Bottom, 20, 140).Size(508, 40);
        buttons = this.AddPart(new MainMenu()).Fill();
        pamphlets = this.AddPart(new PamphletMain()).Fill().Hidden();
        menu.SetFrontPage(this, () =>
        {
            OtherInfo.instance.Unload();
            SetBedges(this.Stay.Then(ShowFrontPage));
        });
        World.Register(this);
        ANetManager.Instance.Refused += GoOn;
        RecordBook.Instance.Turned.Subscribe(this, static (_, page) =>
        {
            page.ShowNews();
            // A match that the player has missed may end only now, since the others may have played on.
            page.TellOfMissedMatch();
        }).AddTo(this);
    }

    protected override void OnDestroy()
    {
        World.Unregister(this);
        if (World.Find<ANetManager>() is { } server) server.Refused -= GoOn;
    }
}
