/*
 * Checks the windows in which a player tops up hearts, den and event tickets: what their labels
 * say, what opens after a refusal and what a press sends. The tests set the player's state through
 * PlayerInfo or Possessions, open a window through Ui, and then read its labels with Texts or
 * press its offer cards. Where an answer or the absence of a request matters, a FakeServer is
 * created before the press.
 */
namespace GameLib.Tests;

public sealed class TopUpWindowTests : GameFixture
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>The plaza has no hearts for a while after it has given some.</summary>
    [Theory]
    [InlineData(-1, "하트가 3개")]
    [InlineData(601, "11분 뒤")]
    public void ThePlazaPromisesOnlyWhatItHas(int rest, string promise)
    {
        // The time is set relative to now. One second ago means that the hearts are ready, and 601
        // seconds ahead is ten minutes and a second, which must be rounded up to eleven minutes.
        PlayerInfo.Instance.starSquareNextHeartObtainTime = ANetManager.Instance.unixTimeStamp + rest;
        Ui.heartBuyWindow.Show();
        Assert.Contains(promise, Texts(Ui.heartBuyWindow));
    }

    [Fact]
    public void DenThatHasComeIsNoLongerMissing()
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별" });
        Ui.denBuyWindow.ShowMissing(new SObtain(EPresentType.DEN, 1100));
        Assert.Contains("1,100덴이 더", Texts(Ui.denBuyWindow));
        // Booked while the window is open, so its text has to follow by itself: 1100 less 100
        // leaves 1000, and another 1000 leaves nothing to tell.
        Possessions.Instance.Book(new SObtain(EPresentType.DEN, 100));
        Assert.Contains("1,000덴이 더", Texts(Ui.denBuyWindow));
        Possessions.Instance.Book(new SObtain(EPresentType.DEN, 1000));
        Assert.DoesNotContain("덴이 더", Texts(Ui.denBuyWindow));
        // The next time, the window opens without telling how much is missing.
        Ui.denBuyWindow.ShowMissing(new SObtain(EPresentType.DEN, 1100));
        Ui.denBuyWindow.ForceExit();
        Ui.denBuyWindow.Show();
        Assert.DoesNotContain("덴이 더", Texts(Ui.denBuyWindow));
    }

    [Fact]
    public void WhoLacksDenForATicketCanBuySome()
    {
        // The refusal has to be in place before the offer is pressed.
        new FakeServer().Refuse<FNetProtocol.BuyEventTicket.Req>(ApiError.NotEnoughDen);
        Ui.eventTicketBuy.OnEnter();
        Ui.eventTicketBuy.Object.GetBelow<OfferCard>()!.Button.Click();
        Until(static () => Ui.popup.IsOpen, "the refusal");
        Ui.popup.btnSingleOk.Click();
        // Asks whether a press would arrive, and not merely whether the window is shown, since the
        // refusal or the ticket window could still lie over it.
        Until(static () => World.Current.Single<UiInput>().CanReach(Ui.denBuyWindow.Object.GetBelow<OfferCard>()!.Button), "the den within reach");
    }

    /// <summary>The question whether to buy may have its yes where the offer lies.</summary>
    [Theory]
    [InlineData(0.6f)]
    [InlineData(1.2f)]
    public void WhoeverPressesAnOfferTwiceBuysNothing(float pause)
    {
        var server = new FakeServer();
        Possessions.Instance.Take(new SMonetary { t = 5000 });
        Ui.denBuyWindow.Show();
        World.Run(1);
        var isAsked = false;
        foreach (var offer in Ui.denBuyWindow.Object.AllBelow<OfferCard>())
        {
            // Measured once, before the first tap, so that the second hits the same pixels
            // whatever has opened there meanwhile.
            var place = TutorialPlaces.PixelsOf(offer.Box);
            var hand = new Hand(World, () => Frame());
            hand.Tap(place.Min + place.Size / 2);
            World.Run(pause);
            // Notes whether the yes of the question lies under the finger. One such offer is
            // enough, but without any the test would prove nothing.
            isAsked |= World.Single<UiInput>().Find(World.Input.Pointer)?.GetAbove<Button>() == Ui.popup.btnDoubleOk;
            hand.Tap(place.Min + place.Size / 2);
            World.Run(1);
            // Clears the question away, so that the next offer is pressed with nothing over it.
            Ui.popup.ForceExit();
            World.Run(0.5f);
        }
        // An empty record means that no request has reached the server.
        Assert.Equal((true, ""), (isAsked, server.Asked));
    }

    /// <summary>The window that sells den shows the player's rubies only if the bar above it doesn't. The tailor's bar has none.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RubiesAreSeenOnce(bool isInBar)
    {
        Ui.topMenu.Show(EMonetaryViewType.None, _den_token: isInBar, _help: true, _option: false, _is_inventory: false, EHelpTabType.TailorShop);
        Ui.denBuyWindow.Show();
        Assert.Equal(!isInBar, Ui.denBuyWindow.Object.GetBelow<Counter>()!.Object.IsVisible);
    }

    private static string Texts(UiPart window) => string.Join('\n', window.Object.AllBelow<Label>().Select(static label => label.Text));
}
