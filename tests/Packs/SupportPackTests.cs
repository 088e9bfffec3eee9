/*
 * Drives the screen of packs as a player would and compares what is left in the game's shared
 * singletons: money, marks, popups and flags. The constructor gives the server its fixed answers,
 * sets the prices and puts one event pack on sale. A test then adds its own money and refusals,
 * and only after that calls Open, which waits until the screen has registered with the packs. From
 * there the path is SelectLeftTab, OpenPack, and ToCards to get past the film to the cards.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>The screen of packs, with a server that always has the same things in them.</summary>
public sealed class SupportPackTests : GameFixture
{
    private const int SupportPack = 100, EventPack = 103, Den = 1, Voucher = 9, Part = 10, Mileage = 15, Points = 8;

    /// <summary>
    /// One opening yields these five, whatever number of packs was asked for. The sums expected
    /// below follow from them: 100 Den, 6 vouchers, 450 mileage and 6 points each time.
    /// </summary>
    private static readonly List<SPackObtain> cards =
    [
        new(1, new SObtain(Den, 100)), new(3, new SObtain(Part, 20300301)), new(2, new SObtain(Voucher, 6, 20300101)),
        new(-1, new SObtain(Mileage, 450)), new(-1, new SObtain(Points, 6)),
    ];

    private readonly FakeServer server;

    public SupportPackTests()
    {
        // Creates the interface, which knows where the pictures are.
        _ = Ui;
        // These are defaults. A test that needs another answer registers it for the same request
        // with On or Refuse, before the request is sent.
        server = new FakeServer().On((EventPackSetAttainState.Req _) => new EventPackSetAttainState.Ack()).On((SupportPackOpen.Req _) => new SupportPackOpen.Ack { packObtains = cards });
        // The avatar starts without any fp, so the fp found later comes from cards alone.
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        GamePriceInfo.SetPriceInfo(EPresentType.SUPPORT_PACK, 1, EPresentType.DEN, 1500);
        GamePriceInfo.SetPriceInfo(EPresentType.SUPPORT_PACK, 10, EPresentType.DEN, 14000);
        // Only pack 103 is on sale at first. Tests that need 104 or the style pack add them
        // themselves.
        Packs.currEvent.Add(new SEventPack(EventPack, 2, 30, 0));
    }

    private static SSupportPack Packs => ContentInfo.Instance.supportPack;

    private static SMonetary Money => PlayerInfo.Instance.monetary;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>
    /// Tickets pay only if they cover the whole number: with 9 sp one pack costs 1 ticket, but ten
    /// cost 14,000 Den, while with 10 sp ten cost 10 tickets. In the third row the 10 sp don't help
    /// the event pack, whose single fs pays for one pack and leaves ten at 300 rubies.
    /// </summary>
    [Theory]
    [InlineData(SupportPack, 9, 0, EPresentType.SUPPORT_PACK, 1, EPresentType.DEN, 14000)]
    [InlineData(SupportPack, 10, 0, EPresentType.SUPPORT_PACK, 1, EPresentType.SUPPORT_PACK, 10)]
    [InlineData(EventPack, 10, 1, EPresentType.EVENT_PACK_01, 1, EPresentType.RUBY, 300)]
    [InlineData(EventPack + 2, 0, 0, EPresentType.RUBY, 9999, EPresentType.RUBY, 9999)]
    public void TicketsPayWhereThereAreEnoughOfThem(int pack, int sp, int fs, EPresentType one, int priceOfOne, EPresentType ten, int priceOfTen)
    {
        Possessions.Instance.Take(new SMonetary { sp = sp, fs = fs });
        var kind = (EPresentType)pack;
        Assert.Equal(((one, priceOfOne), (ten, priceOfTen)), (PackPrices.Of(kind, 1), PackPrices.Of(kind, 10)));
    }

    /// <summary>A red dot on a pack that can't be opened would lead nowhere.</summary>
    [Fact]
    public void ASetIsOnlyAnnouncedWhileItsPackIsSold()
    {
        // A set belongs to the pack that its id yields when divided by 1000, so any id from 104000
        // to 104999 is one of pack 104.
        var set = EventPackDataTable.instance.tableEventPackSet.First(static row => row.setId / 1000 == EventPack + 1).setId;
        server.On((EventPackSetAttainState.Req _) => new EventPackSetAttainState.Ack { states = [new SEventPackSetAttainState(set, 15, 0)] });
        Packs.RequestEventPackSetAttainState(null);
        World.Run(1);
        Assert.False(Packs.IsEventPackSetReward);
        Packs.currEvent.Add(new SEventPack(EventPack + 1, 2, 30, 0));
        // No new request was sent since the last check. Putting 104 on sale is enough to turn the
        // same states into a waiting reward, and 103 stays unmarked because the set isn't its own.
        Assert.Equal((true, false, true), (Packs.IsEventPackSetReward, Packs.IsSetRewardWaiting(EventPack), Packs.IsSetRewardWaiting(EventPack + 1)));
    }

    [Fact]
    public void WhatWasInPacksIsThePlayersOnceWhicheverWayTheCardsAreLeft()
    {
        Possessions.Instance.Take(new SMonetary { d = 30_000, mileage = 100 });
        var main = Open();
        main.SelectLeftTab(SupportPack);
        main.OpenPack(10, null);
        ToCards(main);
        // The second call stands for an impatient player. The sums below contain each card once,
        // so it must not pay out again.
        main.packIndividual.ShowResult();
        main.packIndividual.ShowResult();
        World.Run(3);
        main.packIndividual.GoOn();
        // 30,000 - 14,000 + 100 = 16,100 Den, and 100 + 450 = 550 mileage.
        Assert.Equal((16_100, 6, 550), (Money.d, Money.voucher, Money.mileage));
        Assert.Equal("마일리지가 가득 찼어요! 의상 교환권으로 바꿔 보세요.", Ui.popup.text);
        Ui.popup.ForceExit();

        // Opens packs again, and this time leaves before every card was looked at.
        main.OpenPack(10, null);
        ToCards(main);
        // Here neither ShowResult nor GoOn is called. Two presses of the back key, with the popup
        // closed in between, have to put the cards away and still bring everything in them.
        EscapeManager.instance.EscapePop();
        Ui.popup.ForceExit();
        EscapeManager.instance.EscapePop();
        Until(() => !main.packIndividual.Object.IsShown, "the cards are put away");
        World.Run(1);
        // The second opening adds the same again: 16,100 - 14,000 + 100 = 2200 Den, 550 + 450 =
        // 1000 mileage, and twice 6 vouchers and points.
        Assert.Equal((2200, 12, 1000, 12), (Money.d, Money.voucher, Money.mileage, PlayerInfo.Instance.avatar.GetAvatarInfo().fp));
        Assert.False(UIGameRoomInvitation.isInvitationAutoReject);
    }

    /// <summary>
    /// In the first row the server would hand out cards, so the game itself has to notice that 100
    /// Den don't cover the price of 1500. In the others the money is enough and the server refuses.
    /// Only TooLate reports to the caller that the sale is over.
    /// </summary>
    [Theory]
    [InlineData(100, 0, false)]
    [InlineData(9000, ApiError.NotEnoughDen, false)]
    [InlineData(9000, ApiError.Refused, false)]
    [InlineData(9000, ApiError.TooLate, true)]
    public void WhoOpensNothingCanTryAgainAndPaysNothing(int money, int refusal, bool isOver)
    {
        Possessions.Instance.Take(new SMonetary { d = money });
        if (refusal != 0) server.Refuse<SupportPackOpen.Req>(refusal);
        if (isOver) Packs.prevEvent.Add(new SEventPack(EventPack + 1, 2, 30, 1));
        var main = Open();
        main.SelectLeftTab(SupportPack);
        // Null means that the callback hasn't come yet, which false couldn't be told apart from.
        bool? told = null;
        main.OpenPack(1, over => told = over);
        Until(() =>
        {
            if (Ui.popup.IsOpen) Ui.popup.btnSingleOk.Click();
            return told != null;
        }, "the player is told");
        Assert.Equal((isOver, money, false), (told, Money.d, main.packMovement.Object.IsShown));
    }

    /// <summary>
    /// While the film for a free pack runs, the pack may be taken off sale. The film can then be watched again at once, and not only after
    /// days.
    /// </summary>
    [Fact]
    public void AFilmThatBroughtNothingIsThereAgain()
    {
        // The refusal means that the film is watched but no pack comes. The state asked for
        // afterwards has nothing left to wait for, and the condition must take that over.
        server.Refuse<SupportPackOpen.Req>(ApiError.TooLate).On((GetAdvState.Req _) => new GetAdvState.Ack { adv = [new((int)EAdsKey.FREE_STYLE_PACK, 0)] });
        AdsManager.instance.advState = [new((int)EAdsKey.FREE_STYLE_PACK, 0)];
        AdsManager.instance.Init();
        var main = Open();
        main.SelectLeftTab(EventPack);
        main.OnRewardedVideoSuccess("", 0);
        Until(static () => Ui.popup.IsOpen, "the player is told");
        Ui.popup.btnSingleOk.Click();
        // Waiting for the popup alone would be too early, since a request may still be under way
        // after it closes.
        Until(static () => !Ui.popup.Object.IsShown && !ANetManager.Instance.isWaiting, "it is read");
        World.Run(1);
        Assert.False(AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_STYLE_PACK)!.isTimer);
    }

    /// <summary>The back key works while the server is still asked.</summary>
    [Fact]
    public void WhoLeavesBeforeTheAnswerStillLearnsWhatWasInThePacks()
    {
        // Exactly the price of ten packs. 100 Den can therefore only be reached once the cards of
        // the answer are credited.
        Possessions.Instance.Take(new SMonetary { d = 14_000 });
        var answer = new TaskCompletionSource();
        // Holds back the answer to this one request until the task completes, so that the player
        // has surely left before it comes.
        server.Late = (FReq.PathOf(typeof(SupportPackOpen.Req)), answer.Task);
        var main = Open();
        main.SelectLeftTab(SupportPack);
        main.OpenPack(10, null);
        var way = Ways.instance.SetOut()!;
        way.Leave();
        answer.SetResult();
        Until(static () => Money.d == 100, "the answer");
        way.CallOff();
        Until(static () => Ui.obtainWindow.Object.IsShown, "the rewards are told");
        Assert.Equal((100, 6), (Money.d, Money.voucher));
    }

    [Fact]
    public void ADancerStaysInSightWhileSetsAreTriedOn()
    {
        var main = Open();
        main.SelectLeftTab(EventPack);
        main.packPartsDetailView.Set();
        var dancer = main.packPartsDetailView.Object.GetBelow<AvatarWindow>()!.Frame.avatar_!;
        var sets = Packs.eventPackSetList;
        // The dancer with the first set is still being loaded.
        Packs.selectSet!(sets[1].setId);
        Until(IsInSight, "the dancer comes");
        Assert.True(Wears(sets[1]));
        // Goes from the last set to the first without running a frame in between, so the dancer
        // may not even be hidden for a moment while clothes load. The clothes themselves may come
        // later, but must end up as those of the first set.
        foreach (var set in sets.Reverse())
        {
            Packs.selectSet!(set.setId);
            Assert.True(IsInSight());
        }
        Until(() => Wears(sets[0]), "the last choice is on");

        bool IsInSight() => dancer.Object.LocalPosition == default;

        bool Wears(SEventPackSet set) => PackSets.WearablesOf(set).All(dancer.IsWearing);
    }

    /// <summary>
    /// A mark on the tab stands for packs that are marked in its list. The style pack never is, so it must not mark the tab either: nobody
    /// would find the reason.
    /// </summary>
    [Fact]
    public void ATabIsMarkedForPacksThatAreMarkedInItsList()
    {
        Packs.currEvent.Add(new SEventPack((int)EPresentType.STYLE_PACK, 2, 30, 0));
        Packs.currEvent.Add(new SEventPack(EventPack + 1, 2, 30, 0));
        var main = Open();
        main.SelectLeftTab(EventPack);
        Assert.True(IsMarked());
        // With 104 selected its own mark is gone. The style pack is still on sale, so a mark that
        // remained could only come from it.
        main.SelectLeftTab(EventPack + 1);
        Assert.False(IsMarked());

        bool IsMarked()
        {
            var marks = main.Object.GetBelow<TabBar>()!.FaceOf(0).Object.AllBelow<Image>();
            return marks.Find(static mark => mark.Picture == World.Current.Single<Skin>().Picture("badge_dot"))!.Object.IsShown;
        }
    }

    /// <summary>Many leave the mouse where they have opened a pack, and click on through its cards.</summary>
    [Theory]
    [InlineData("btnOneOpen")]
    [InlineData("btnElevenOpen")]
    [InlineData("btnOneMore")]
    public void NoOtherPackIsOpenedByAClickTooMany(string button)
    {
        var opened = 0;
        server.On((SupportPackOpen.Req _) =>
        {
            opened++;
            // Three cards without mileage or points.
            return new SupportPackOpen.Ack { packObtains = cards[..3] };
        });
        // Enough for four openings at 14,000, so a second one wouldn't fail for lack of money and
        // go unnoticed.
        Possessions.Instance.Take(new SMonetary { d = 60_000 });
        var main = Open();
        main.SelectLeftTab(SupportPack);
        // Waits until the panel has come in.
        World.Run(1);
        // This button belongs to the result of an earlier opening, which has to be played through
        // first. Resetting the counter below leaves that opening out.
        if (button == "btnOneMore")
        {
            main.OpenPack(1, null);
            ToCards(main);
            main.packIndividual.ShowResult();
            World.Run(3);
        }
        var place = TutorialPlaces.PixelsOf(TutorialPlaces.Find(button)!.Get<UiBox>()!);
        var pixel = (place.Min + place.Max) / 2;
        World.Input.ReportMove(pixel);
        World.Run(1);
        opened = 0;
        // Counts only the rounds that end with btnExit in sight, so the clicking goes on through
        // film and cards and at least once more after the button has appeared. A question is
        // answered with yes, and an unwanted opening would thus be counted.
        for (var tooMany = 0; tooMany < 2;)
        {
            World.Input.ReportDown(pixel);
            World.Run(0.1f);
            World.Input.ReportUp(pixel);
            World.Run(0.8f);
            if (Ui.popup.IsOpen) Ui.popup.btnDoubleOk.Click();
            if (TutorialPlaces.Find("btnExit") is { IsVisible: true }) tooMany++;
        }
        Assert.Equal(1, opened);
    }

    /// <summary>Other ways out of the screen don't use its back button, and must leave nothing behind either.</summary>
    [Fact]
    public void NothingIsLeftOfTheScreenHoweverItIsLeft()
    {
        Possessions.Instance.Take(new SMonetary { d = 30_000 });
        AdsManager.instance.advState = [new((int)EAdsKey.FREE_SUPPORT_PACK, 0)];
        AdsManager.instance.Init();
        var main = Open();
        main.SelectLeftTab(SupportPack);
        main.OpenPack(1, null);
        Until(() => main.packMovement.Object.IsShown, "the film runs");
        Ways.instance.SetOut()!.Leave();
        main.Object.Destroy();
        // All of these outlive the screen. A delegate left in the packs would still lead to the
        // destroyed screen, and the flags would go on affecting the rest of the game.
        Assert.Equal((null, null, false, false, false), (
            Packs.selectLeftTab, Packs.refresh, AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_SUPPORT_PACK)!.IsActive, UIGameRoomInvitation.isInvitationAutoReject, SoundManager.isPauseBGM));
    }

    private static void Skip(SupportPackMain main) => main.packMovement.Skip();

    private SupportPackMain Open()
    {
        // SelectLeftTab must not be called before the screen has set its delegates and a pack is
        // chosen, hence the wait.
        var main = new SceneObject("Packs").Add(new Canvas()).AddPart(new SupportPackMain()).Fill();
        Until(static () => Packs.selectLeftTab != null && Packs.selectPackId != 0, "the packs are there");
        return main;
    }

    private void ToCards(SupportPackMain main)
    {
        // Needs an opening under way, since otherwise no film ever appears.
        Until(() => main.packMovement.Object.IsShown, "the film runs");
        Skip(main);
        Skip(main);
        Until(() => !main.packMovement.Object.IsShown && main.packIndividual.Object.IsShown, "the first card comes");
    }
}
