/*
 * Shows one leaflet whose picture, texts and storage key all follow from pamphletId. PamphletMain
 * calls TrySet on the day's leaflet and, on false, goes straight on to the menu. The go button
 * hands goSceneType to PamphletMain.Go, while the close button and Escape both run OnExit.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>A leaflet that leads to an offer. It can be hidden for the rest of the day.</summary>
public sealed class PamphletUnit(int pamphletId, EMAIN_UI_TYPE goSceneType, PamphletMain main) : UiPart
{
    private const float Width = 1000, Height = 556;

    private readonly string dontView = GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.IAPPamphletDontView, pamphletId);
    private Toggle tglTodayDontView = null!;

    private LocalStore Store => World.Single<LocalStore>();

    public bool TrySet()
    {
        // Any value but 0 means the box was ticked, so nothing is shown and the caller must carry
        // on.
        if (Store.GetInt(dontView) != 0) return false;
        // If this raises OnChange, it stores 0, which is what was just read.
        tglTodayDontView.IsOn = false;
        this.Shown(true).SpringOpen();
        return true;
    }

    /// <summary>
    /// PamphletMain.Close is passed on as the callback of the closing animation, so the menu's
    /// callback waits for it.
    /// </summary>
    public void OnExit() => this.SpringClosed(main.Close);

    protected override void Build()
    {
        this.Size(Width, Height).At(0, 16);
        this.AddImage(ResourcesLoader.Load<Picture>("img_pamphlet", $"img_pamphlet_{pamphletId}", BundlePriority.Timed), "Leaflet").Fill();
        this.AddLabel("", Styles.Title with { Size = 46 }).At(Anchor.TopRight, -40, -36).Size(460, 70).Say($"pamphlet_title_{pamphletId}").MinSize = 26;
        this.AddLabel("", Styles.Body with { Size = 25 }).At(Anchor.TopRight, -40, -108).Size(460, 76).Say($"pamphlet_text_{pamphletId}").MinSize = 16;
        this.AddPrimary("pamphlet_go").Named("Go").At(Anchor.BottomRight, -136, 22).Size(270, 78).OnTap(() => main.Go(goSceneType));
        this.AddCloseButton().OnTap(OnExit, ESOUND_EFFECT.button_Press, 30);
        tglTodayDontView = this.AddCheckbox(LanguageDataTable.GetUILanguage("pamphlet_not_today"), Styles.Body with { Size = 23 }).At(Anchor.BottomLeft, 12, -50)
            .OnChange(isOn => Store.Set(dontView, isOn ? 1 : 0));
    }

    /// <summary>
    /// Pushed and removed under the same id, so that Escape doesn't act on a hidden leaflet.
    /// </summary>
    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
