namespace GameLib;

/// <summary>Leaflets shown one after the other when the player enters the menu. Only messages open on top of them.</summary>
public sealed class PamphletMain : UiPart
{
    private const int FromLevel = 3;

    private PamphletUnit[] pamphlets = [];
    private int count;
    private Action? completeCallback_;

    /// <param name="_is_view">Whether they may be shown.</param>
    /// <param name="_callback">Runs after the last one, or at once without any.</param>
    public void Set(bool _is_view, Action? _callback)
    {
        completeCallback_ = _callback;
        if (!_is_view || PlayerInfo.Instance.playerLv < FromLevel)
        {
            End();
            return;
        }
        ContentInfo.Instance.inApp.isPamphletView = false;
        CommonUIInstance.instance.topMenu.Object.IsShown = false;
        Object.IsShown = true;
        count = 0;
        PamphletView();
    }

    /// <summary>Shows the next leaflet that isn't hidden for today.</summary>
    public void PamphletView()
    {
        foreach (var leaflet in pamphlets) leaflet.Hidden();
        while (count < pamphlets.Length)
        {
            var at = count++;
            var isOffered = InAppDataTable.instance.isPamphletView.ElementAtOrDefault(at);
            if (isOffered && pamphlets[at].TrySet()) return;
        }
        Object.IsShown = false;
        CommonUIInstance.instance.topMenu.Object.IsShown = true;
        End();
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

    private void End()
    {
        var then = completeCallback_;
        completeCallback_ = null;
        then?.Invoke();
    }
}
