using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Sells hearts, and leads to the plaza, where they can be collected for free.</summary>
public sealed class UIMainHeartBuy : TopUpWindow
{
    private const int Hearts = FNetProtocol.BuyHeart.Hearts;

    private OfferCard offer = null!;
    private Label txtStreet = null!;
    private Button btnGoToStreet = null!;

    /// <summary>The key of the text that says why the player can't go to the plaza now; null if they can.</summary>
    private static string? Obstacle =>
        PuzzleManager.IsAtStake ? "topup_street_later" : CommonModulesInstance.instance.sceneType == ESCENE_TYPE.STREET ? "topup_street_here" : null;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    protected override void Build()
    {
        var frame = AddFrame("topup_heart", 660, 396);
        frame.Content.AddPart(new NextHeart()).At(Anchor.Bottom);
        var row = frame.Content.AddRow(30, Anchor.Center).Fill(new Margins(0, 18, 0, 40));
        offer = row.AddPart(new OfferCard(EPresentType.HEART, Hearts, Hearts));
        offer.Button.OnTap(Buy);
        var street = row.AddBox("Street").Size(320, 214);
        txtStreet = street.AddLabel("", Styles.Body with { Size = 22 }).At(0, 44).Size(320, 124);
        btnGoToStreet = street.AddSecondary("topup_go_street").At(Anchor.Bottom, 0, 12).Size(230, 72).OnTap(GoToStreet);
    }

    protected override void Refresh()
    {
        offer.Refresh();
        // Players who can't pay only see what is free.
        offer.Shown(PlayerInfo.Instance.monetary.Has(offer.Cost));
        // Once its hearts are collected, the plaza has none for a while, or for the rest of the day if everybody there has given one.
        var (until, now) = (PlayerInfo.Instance.starSquareNextHeartObtainTime, ANetManager.Instance.unixTimeStamp);
        var rest = until == ANetManager.Instance.dayEnd ? "topup_heart_street_tomorrow" : "topup_heart_street_rests";
        txtStreet.Text = LanguageDataTable.GetUILanguage(until <= now ? "topup_heart_street" : rest).With((until - now + 59) / 60);
        btnGoToStreet.Dim(Obstacle != null);
    }

    public void Buy()
    {
        var cost = offer.Cost;
        Popup.SetPopupInAppBuy(EPresentType.HEART, Hearts, cost.Kind, cost.giftValue, () =>
            Purchase.Run(done => ANetManager.BuyHeart(cost.giftValue, code => done(code == 0 ? [new SObtain(EPresentType.HEART, Hearts)] : null)), cost, OnExit), true);
    }

    private void GoToStreet()
    {
        if (Obstacle is { } reason)
        {
            Popup.SetPopup(LanguageDataTable.GetUILanguage(reason));
            return;
        }
        var from = this.Stay;
        Frame.SpringClosed(Leave, () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET, from));
    }
}
