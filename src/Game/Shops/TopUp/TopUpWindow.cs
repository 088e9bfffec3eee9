using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>
/// A window that sells more of a currency. The top bar stays visible with its own buy buttons hidden; where it doesn't show the rubies, the window
/// does so itself.
/// </summary>
public abstract class TopUpWindow : SharedWindow
{
    private Counter rubies = null!;

    protected WindowFrame Frame { get; private set; } = null!;

    private static UIMainTop Top => CommonUIInstance.instance.topMenu;

    public void Show()
    {
        Refresh();
        rubies.Shown(!Top.ShowsRubies);
        Object.IsShown = true;
        Top.BuyButtonsActive(false);
        Frame.SpringOpen();
    }

    public void OnExit() => Frame.SpringClosed(Leave);

    /// <summary>Closes the window at once, without its animation.</summary>
    public override void ForceExit()
    {
        Frame.Object.CancelTweens();
        base.ForceExit();
        Top.BuyButtonsActive(true);
    }

    protected void Leave()
    {
        Object.IsShown = false;
        Top.BuyButtonsActive(true);
    }

    protected WindowFrame AddFrame(string title, float width, float height)
    {
        this.AddBlocker();
        Frame = this.AddWindow(title, width, height).OnClose(OnExit);
        rubies = Frame.AddBalance(EPresentType.RUBY).At(Anchor.TopLeft, 10, 50).Width(160);
        return Frame;
    }

    /// <summary>Called on each opening, since prices may have changed, and whenever the player has got or spent something.</summary>
    protected abstract void Refresh();

    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ =>
    {
        if (Object.IsShown) Refresh();
    }).AddTo(this);

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
