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
        Possessions.Instance.Book(new SObtain(EPresentType.DEN, 100));
        Assert.Contains("1,000덴이 더", Texts(Ui.denBuyWindow));
        Possessions.Instance.Book(new SObtain(EPresentType.DEN, 1000));
        Assert.DoesNotContain("덴이 더", Texts(Ui.denBuyWindow));
        // The next time, nothing is missing.
        Ui.denBuyWindow.ShowMissing(new SObtain(EPresentType.DEN, 1100));
        Ui.denBuyWindow.ForceExit();
        Ui.denBuyWindow.Show();
        Assert.DoesNotContain("덴이 더", Texts(Ui.denBuyWindow));
    }

    [Fact]
    public void WhoLacksDenForATicketCanBuySome()
    {
        new FakeServer().Refuse<FNetProtocol.BuyEventTicket.Req>(ApiError.NotEnoughDen);
        Ui.eventTicketBuy.OnEnter();
        Ui.eventTicketBuy.Object.GetBelow<OfferCard>()!.Button.Click();
        Until(static () => Ui.popup.IsOpen, "the refusal");
        Ui.popup.btnSingleOk.Click();
        Until(static () => World.Current.Single<UiInput>().CanReach(Ui.denBuyWindow.Object.GetBelow<OfferCard>()!.Button), "the den within reach");
    }

    /// <summary>Where den is sold for them. The tailor's bar has none.</summary>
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
