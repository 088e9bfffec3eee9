/*
 * Shows up to six rewards on a strip that rises from the bottom edge, waits and sinks again. Build
 * makes the panel and its slots once; Set resets them through Init, fills slots in list order and
 * chains slide, wait and slide back by callbacks, the last of which hides the strip.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>A strip that slides up with the rewards of a puzzle. More rewards keep it up longer.</summary>
public sealed class ButtonsPuzzleObtain : UiPart
{
    /// <summary>The heights at which the strip waits and stands.</summary>
    private const float exitY = -118, enterY = 64;

    private const float StaySeconds = 1, ItemSeconds = 0.5f;

    private const int MostItems = 6;

    private readonly ButtonsPuzzleObtainItem[] items = new ButtonsPuzzleObtainItem[MostItems];
    private UiBox mainPannel = null!;

    public void Set(List<SObtain> _obtains)
    {
        Init();
        Object.IsShown = true;
        // Each reward takes the slot of its own index, so the list may hold at most MostItems
        // entries.
        for (var i = 0; i < _obtains.Count; i++) items[i].Set(_obtains[i].giftType, _obtains[i].giftValue);
        // Three rewards stay for 1 + 0.5 * 3 = 2.5 seconds between the slides.
        Slide(exitY, enterY, Ease.OutCubic).OnEnd(() => Object.After(StaySeconds + ItemSeconds * _obtains.Count,
            () => Slide(enterY, exitY, Ease.InCubic).OnEnd(() => Object.IsShown = false)));
    }

    public void Init()
    {
        Object.CancelTweens();
        mainPannel.At(Anchor.Bottom, 0, exitY);
        foreach (var item in items) item.Hidden();
    }

    protected override void Build()
    {
        mainPannel = this.AddImage("panel_notice").Untouchable().Size(720, 96).Box;
        var row = mainPannel.AddRow(10, Anchor.Center).Fill();
        for (var i = 0; i < items.Length; i++) items[i] = row.AddPart(new ButtonsPuzzleObtainItem());
        Init();
    }

    protected override void OnHide() => Init();

    private Tween Slide(float from, float to, Ease ease) =>
        Object.Vary(from, to, CommonModulesInstance.tweenTime, y => mainPannel.At(Anchor.Bottom, 0, y)).Ease(ease);
}
