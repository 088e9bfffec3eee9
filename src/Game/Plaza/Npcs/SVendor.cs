using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Plaza;

/// <summary>The vendor who visits the plaza now and then, with one blueprint to sell.</summary>
public sealed class SVendor
{
    /// <summary>How many other blueprints spin on the wheel besides the real one.</summary>
    private const int Decoys = 4;

    /// <summary>When the vendor leaves, by the server's clock.</summary>
    public long disappearTime { get; set; }

    /// <summary>The blueprint on offer; 0 for none.</summary>
    public int blueprintId { get; private set; }

    /// <summary>In rubies.</summary>
    public int price { get; private set; }

    public bool isSold { get; private set; }

    /// <summary>The price of another offer, in den.</summary>
    public int researchPrice { get; private set; }

    /// <summary>The blueprints on the roulette, with the real one at <see cref="realIndex"/>.</summary>
    public List<int> rouletteIds { get; private set; } = [];

    public int realIndex { get; private set; }

    /// <summary>Whether the wheel has been turned since the game was started. After that the offer is shown at once.</summary>
    public bool isRouletteTurn { get; set; }

    public bool IsVendorAppear() => ANetManager.Instance.unixTimeStamp < disappearTime;

    /// <summary>How long the vendor will stay, as hours, minutes and seconds.</summary>
    public string GetVendorDisappearTime() => TimeLeft.AsClock(TimeLeft.Until(disappearTime));

    /// <summary>Asks what is on offer. The callback gets whether anything is.</summary>
    public void SetVendorProductInfo(Action<bool> _callback) => ANetManager.GetVendorProductInfo(0, (_, answer) => Take(answer, _callback));

    /// <summary>Pays for another offer.</summary>
    public void RefreshVendorProductInfo(Action<bool> _callback)
    {
        var answer = (VendorProductInfo.Ack?)null;
        Purchase.Pay(done => ANetManager.GetVendorProductInfo(1, (_, given) =>
        {
            answer = given;
            done(given == null ? null : []);
        }), new SObtain(EPresentType.DEN, researchPrice), _ =>
        {
            if (answer != null) Take(answer, _callback);
            else SetVendorProductInfo(_callback);
        });
    }

    /// <summary>
    /// Buys the blueprint on offer. The callback runs when the player has seen it, or, when there was no deal, after the offer has been
    /// fetched again: the vendor may have something else by now.
    /// </summary>
    public void BuyVendorProduct(Action<bool> _callback)
    {
        Purchase.Run(static done => ANetManager.BuyVendorProduct((_, obtains) => done(obtains)), new SObtain(EPresentType.RUBY, price), () =>
        {
            isSold = true;
            _callback(true);
        }, () => SetVendorProductInfo(_ => _callback(false)));
    }

    /// <summary>Takes over the server's answer. Without one the vendor is gone.</summary>
    private void Take(VendorProductInfo.Ack? answer, Action<bool> callback)
    {
        answer ??= new VendorProductInfo.Ack();
        disappearTime = answer.until;
        blueprintId = answer.bpId;
        price = answer.aToken;
        isSold = answer.sold != 0;
        researchPrice = answer.refreshCost;
        if (blueprintId != 0)
        {
            rouletteIds = VendorDataTable.GetRandomProduct(PlayerInfo.Instance.avatar.IsMale, Decoys);
            realIndex = World.Current.LooksRandom.Next(Math.Max(1, rouletteIds.Count));
            rouletteIds.Insert(realIndex, blueprintId);
        }
        callback(blueprintId != 0);
    }
}
