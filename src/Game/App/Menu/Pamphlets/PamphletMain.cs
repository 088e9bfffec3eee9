using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Shops;

namespace GameLib.App;

/// <summary>A leaflet that is shown when the player enters the menu, another one each day. Only messages open on top of them.</summary>
public sealed class PamphletMain : UiPart
{
    private const int FromLevel = 3;

    private PamphletUnit[] pamphlets = [];
    private Action? completeCallback_;

    /// <param name="_is_view">Whether a leaflet may be shown.</param>
    /// <param name="_callback">Called when the leaflet is closed, or at once if there is none.</param>
    public void Set(bool _is_view, Action? _callback)
    {
        completeCallback_ = _callback;
        if (!_is_view || PlayerInfo.Instance.playerLv < FromLevel)
        {
            Object.IsShown = false;
            End();
            return;
        }
        ContentInfo.Instance.inApp.isPamphletView = false;
        CommonUIInstance.instance.topMenu.Object.IsShown = false;
        Object.IsShown = true;
        foreach (var leaflet in pamphlets) leaflet.Hidden();
        var today = SInApp.Today % pamphlets.Length;
        if (!InAppDataTable.instance.isPamphletView.ElementAtOrDefault(today) || !pamphlets[today].TrySet()) Close();
    }

    /// <summary>Goes on to the menu.</summary>
    public void Close()
    {
        Object.IsShown = false;
        CommonUIInstance.instance.topMenu.Object.IsShown = true;
        End();
    }

    /// <summary>Opens the screen that the leaflet advertises. What would have followed the leaflet waits until the next visit.</summary>
    public void Go(EMAIN_UI_TYPE place)
    {
        completeCallback_ = null;
        CanvasMain.instance?.SetUIActive(place, this.Stay);
    }

    protected override void Build()
    {
        this.AddBlocker();
        pamphlets =
        [
            this.AddPart(new PamphletUnit(1, EMAIN_UI_TYPE.ITEM_SHOP, this)).Hidden(),
            this.AddPart(new PamphletUnit(2, EMAIN_UI_TYPE.BATTLE_PATH, this)).Hidden(),
        ];
    }

    // The leaflet stays until the screen is dark, and isn't there when the front page opens again.
    protected override void OnHide() => Object.IsShown = false;

    private void End()
    {
        var then = completeCallback_;
        completeCallback_ = null;
        then?.Invoke();
    }
}
