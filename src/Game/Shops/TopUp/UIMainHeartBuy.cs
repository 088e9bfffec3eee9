using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Sells hearts, and leads to the plaza, where they can be collected for free.</summary>
public sealed class UIMainHeartBuy : TopUpWindow, IUpdated
{
    private const int Hearts = 5;

    private OfferCard offer = null!;
    private Button btnGoToStreet = null!;
    private Label txtNext = null!;
    private long shownLeft = -1;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    public void Update()
    {
        var left = Possessions.Instance.SecondsToNextHeart;
        if (left == shownLeft) return;
        shownLeft = left;
        txtNext.Text = left == 0 ? LanguageDataTable.GetUILanguage("topup_heart_full") : LanguageDataTable.GetUILanguage("topup_heart_next").With("{0:00}:{1:00}".With(left / 60, left % 60));
    }

    protected override void Build()
    {
        var frame = AddFrame("topup_heart", 660, 396);
        txtNext = frame.Content.AddLabel("", Styles.Gold with { Size = 24 }).Along(Edge.Bottom, 36);
        var row = frame.Content.AddRow(30, Anchor.Center).Fill(new Margins(0, 18, 0, 40));
        offer = row.AddPart(new OfferCard(EPresentType.HEART, Hearts, Hearts));
        offer.Button.OnTap(Buy);
        var street = row.AddBox("Street").Size(270, 214);
        street.AddLabel("", Styles.Body with { Size = 23 }).At(0, 50).Size(270, 100).Say("topup_heart_street");
        btnGoToStreet = street.AddSecondary("topup_go_street").At(Anchor.Bottom, 0, 12).Size(230, 72).OnTap(GoToStreet);
    }

    protected override void Refresh()
    {
        offer.Refresh();
        btnGoToStreet.IsInteractable = CommonModulesInstance.instance.sceneType != ESCENE_TYPE.STREET;
    }

    public void Buy()
    {
        var cost = offer.Cost;
        Popup.SetPopupInAppBuy(EPresentType.HEART, Hearts, cost.Kind, cost.giftValue, () =>
            Purchase.Run(done => ANetManager.BuyHeart(cost.giftValue, code => done(code == 0 ? [new SObtain(EPresentType.HEART, Hearts)] : null)), cost, OnExit), true);
    }

    private void GoToStreet() => Frame.SpringClosed(() =>
    {
        Leave();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
    });
}
