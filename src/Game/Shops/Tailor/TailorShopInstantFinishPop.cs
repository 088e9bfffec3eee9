/*
 * Offers to finish one garment at once and keeps the price in step with the remaining time.
 * OnEnter starts a countdown that calls ShowPrice as it runs and closes the window at its end. Buy
 * freezes the price and sends it, then books the result. However the window closes, Closed stops
 * the countdown and calls Finished.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Finishes a garment at once, for a ticket or a price that falls as the remaining time does.</summary>
public sealed class TailorShopInstantFinishPop : Dialog
{
    private Label txtExplain = null!, txtRemain = null!;
    private PriceButton btnOk = null!;
    private Counter own = null!;
    private SSlot slot_;

    /// <summary>Called whenever the window has closed.</summary>
    public required Action Finished { get; init; }

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public void OnEnter(SSlot slot)
    {
        slot_ = slot;
        txtExplain.Text = TailorShopDataTable.ConvertBpIdToPartsName(slot.bpId);
        btnOk.Button.IsInteractable = true;
        // The balance is made anew at each opening, because its currency depends on whether the
        // player has a ticket.
        own?.Object.Destroy();
        own = Frame.Content.AddBalance(ShowPrice(TimeSpan.FromSeconds(slot.doneTs - ANetManager.Instance.unixTimeStamp))).At(Anchor.Top, 0, -126).Width(160);
        txtRemain.CountDownTo(slot.doneTs, Close, left =>
        {
            ShowPrice(left);
            return LanguageDataTable.GetUILanguage("tailor_remaining").With((int)left.TotalHours, left.Minutes, left.Seconds);
        });
        Open();
    }

    protected override void Build()
    {
        AddFrame("tailor_instant", 560, 380).OnClose(Close);
        txtExplain = Frame.Content.AddLabel("", Styles.Heading with { Size = 28 }).At(Anchor.Top, 0, -20).Size(460, 50);
        txtRemain = Frame.Content.AddLabel("", Styles.Body with { Size = 24 }).At(Anchor.Top, 0, -74).Size(460, 44);
        btnOk = Frame.AddButtonRow().AddPriceButton().Size(250, 80).OnTap(Buy);
    }

    protected override void Closed()
    {
        txtRemain.StopCounting();
        Finished();
    }

    private EPresentType ShowPrice(TimeSpan left)
    {
        if (Inventory.IsExistInstantComplete())
        {
            btnOk.Set(EPresentType.INSTANT_COMPLETE, 1);
        }
        else
        {
            var (currency, unit) = GamePriceInfo.GetPriceInfo(EPresentType.BP_INSTANT_FINISH, FNetProtocol.AssemblyInstantFinish.BlockSeconds);
            // Each block that has begun costs one unit, and the price never falls below one: 2.5
            // blocks left give 2 + 1 = 3 units, and half a block gives 0 + 1 = 1.
            btnOk.Set(currency, unit * ((int)left.TotalSeconds / FNetProtocol.AssemblyInstantFinish.BlockSeconds + 1));
        }
        return btnOk.Currency;
    }

    private void Buy()
    {
        // The button is locked against a second tap and the countdown stopped, so the price that
        // is sent stays the one the player saw.
        btnOk.Button.IsInteractable = false;
        txtRemain.StopCounting();
        ANetManager.BlueprintAssemblyInstantFinish(slot_.slot, btnOk.Price, (code, paid, made) =>
        {
            if (code != 0 || made == null)
            {
                // After a failure the shop's state is fetched again before the window closes.
                PlayerInfo.Instance.SetTailorShopInfo(Close);
                return;
            }
            Inventory.BlueprintAssemblyRewardObtain(slot_.slot);
            // A giftType of 0 means that nothing was paid, so the receipt's paid side stays empty.
            var receipt = new Receipt(paid.giftType == 0 ? [] : [paid], made);
            Possessions.Instance.Book(receipt);
            RewardShow.Show(receipt);
            if (IsAlive) Close();
        });
    }
}
