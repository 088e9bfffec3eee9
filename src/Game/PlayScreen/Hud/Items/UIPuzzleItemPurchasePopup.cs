/*
 * Pauses the play by stopping the clock, shows the page of one item and sells a pack of it. Init
 * attaches the taps, so it has to run before they can do anything. A tap leads through TryConfirm
 * to a confirmation and from there to Buy, which offers Close after a successful purchase. Closed
 * restarts the clock, unless the question to leave is open, and then calls back the opener.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Sells more of an item in the middle of a play, which waits meanwhile.</summary>
public sealed class UIPuzzleItemPurchasePopup : Dialog
{
    /// <summary>
    /// Stands in the order of the enum and is indexed by the item type cast to int, so the enum's
    /// values have to run from 0 without gaps.
    /// </summary>
    private readonly UIPuzzleItemContent[] itemContents = [.. Enum.GetValues<EPuzzleItemType>().Select(static type => new UIPuzzleItemContent(type))];
    private int selectedItemIdx_;
    private Action? closeCallback_;
    private bool wasBoardOpen;

    /// <summary>Whether the question to leave the play is open at the same time. Then the play stays paused until it is answered.</summary>
    public required Func<bool> IsAsked { private get; init; }

    public UIPuzzleItemContent Content => itemContents[selectedItemIdx_];

    public void Init()
    {
        foreach (var content in itemContents)
        {
            for (var i = 0; i < UIPuzzleItemContent.purchaseOptions.Count; i++)
            {
                // Each handler needs its own copy: the loop variable is shared, so every button
                // would otherwise pass its final value, 4.
                var option = i;
                content.OptionButton(i).OnTap(() => TryConfirm(option));
            }
        }
    }

    public void Open(int _item_type, Action? _close_callback)
    {
        selectedItemIdx_ = Math.Clamp(_item_type, 0, itemContents.Length - 1);
        for (var i = 0; i < itemContents.Length; i++) itemContents[i].Shown(i == selectedItemIdx_);
        EnumHelper.TryGetPresentLanguage(Content.presentType, out var name);
        Frame.Title.Text = name;
        closeCallback_ = _close_callback;
        World.Clock.Scale = 0;
        Open();
    }

    public bool TryConfirm(int _option_idx)
    {
        var (kind, num) = (Content.presentType, UIPuzzleItemContent.purchaseOptions[_option_idx].num);
        // Read once and handed on, so the cost that is shown, checked and sent to the server is
        // the same.
        var cost = GamePriceInfo.CostOf(kind, num);
        CommonUIInstance.instance.popup.SetPopupInAppBuy(kind, num, cost.Kind, cost.giftValue, () => Buy((EPuzzleItemType)selectedItemIdx_, num, cost), true);
        return true;
    }

    protected override void Build()
    {
        AddFrame("", 900, 470).OnClose(Close).At(0, PlayBar.Below);
        foreach (var content in itemContents) Frame.Content.AddPart(content).Fill();
    }

    protected override void OnShow()
    {
        // Swipes are off while this is open; what the call returns is given back in OnHide.
        wasBoardOpen = PuzzleManager.instance.ToggleSwipeInput(false);
        base.OnShow();
        PlayBar.Show();
    }

    protected override void OnHide()
    {
        // The play may be gone by now, so it is looked up and skipped if there is none.
        if (World.Find<PuzzleManager>() is { } play) play.ToggleSwipeInput(wasBoardOpen);
        PlayBar.Hide();
        base.OnHide();
    }

    protected override void Closed()
    {
        if (!IsAsked()) World.Clock.Scale = 1;
        // Runs on every close, even if nothing was bought, so the opener has to check the count
        // itself.
        closeCallback_?.Invoke();
    }

    private void Buy(EPuzzleItemType item, int num, SObtain cost)
    {
        var kind = EnumHelper.ConvertPuzzleItemToGameEnum(item);
        if (!PlayerInfo.Instance.monetary.CanPay(cost)) return;
        // Code 0 hands over the bought number of items; any other code hands over null.
        Purchase.Pay(done => ANetManager.BuyPuzzleItem(item, num, cost.giftValue, code => done(code == 0 ? [new SObtain(kind, num)] : null)), cost, receipt =>
        {
            // The player may have closed this window, or left the play, before the answer.
            if (receipt == null || !Frame.Group().IsInteractable || !Object.IsShown) return;
            var thanks = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_POPUP_BUY_SUCCESS");
            CommonUIInstance.instance.popup.SetPopup(thanks, Close);
        });
    }
}
