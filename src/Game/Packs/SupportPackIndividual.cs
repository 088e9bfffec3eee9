using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>Shows drawn cards one by one, then side by side. The player owns them before, so nothing is lost by leaving early.</summary>
public sealed class SupportPackIndividual : UiPart
{
    /// <summary>For how many seconds the button that opens another pack ignores clicks, if it has appeared under a mouse that doesn't move.</summary>
    private const float AgainSeconds = 2;

    /// <summary>The same for the button that leads back. By then the last card has been seen.</summary>
    private const float BackSeconds = 1.5f;

    private readonly List<SPackObtain> packObtains_ = [];

    /// <summary>What packs have brought, until the player has seen all their cards.</summary>
    private readonly List<SObtain> unseen = [];

    /// <summary>
    /// The rewards that the cards have shown. What follows from them, such as a new level or a complete collection, is celebrated when the
    /// player goes on.
    /// </summary>
    private readonly List<SObtain> seen = [];

    private PackCard item = null!;
    private SupportPackReward reward = null!;
    private SupportPackMileageStatus mileage = null!;
    private Button btnNext = null!, btnSkip = null!, btnExit = null!;
    private PackButton btnOneMore = null!;
    private UiBox result = null!;
    private Label left = null!;
    private Tween next;
    private int obtainCount_;

    public required SupportPackMain main { get; init; }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void Expect(List<SPackObtain> cards) => unseen.AddRange(cards.Select(static card => card.obtain).Where(static gain => gain.Kind != EPresentType.PACK_MILEAGE));

    /// <summary>Tells the player of gains that no card has shown, and celebrates what follows from the others.</summary>
    public void Conclude()
    {
        RewardShow.ShowBought(new Receipt([.. unseen]));
        RewardShow.Follow(seen);
        unseen.Clear();
        seen.Clear();
    }

    /// <summary>Shows the first card, and fades out the white screen that the opening ended with.</summary>
    public void Set(List<SPackObtain> _pack_obtains)
    {
        Object.IsShown = true;
        btnSkip.Shown(true);
        btnNext.Hidden();
        result.Hidden();
        RewardButtonInteractable(true);
        packObtains_.Clear();
        packObtains_.AddRange(_pack_obtains.Where(static card => card.grade >= 0));
        var isMore = !TutorialManager.isSupportPackTutorialProgress && !UseAdvert();
        btnOneMore.Shown(isMore);
        btnExit.At(Anchor.Bottom, isMore ? -50 : 0, 42);
        Take(_pack_obtains);
        obtainCount_ = 0;
        if (packObtains_.Count > 0) ShowNext();
        else OnExit();
        Ui.SetFadeInOut(false, static () => Ui.SetFadeColor(Colour.Black with { W = 0 }));
    }

    /// <summary>Hides everything at once, for the next opening.</summary>
    public void FastExit()
    {
        next.Cancel();
        item.Clear();
        reward.OnExit();
        Object.IsShown = false;
    }

    /// <summary>Turns over the next card, once the last one has been seen.</summary>
    public void GoOn()
    {
        if (!btnNext.Object.IsShown) return;
        btnNext.Hidden();
        item.FlyAside(obtainCount_ < packObtains_.Count ? ShowNext : ShowResult);
    }

    /// <summary>Skips the remaining cards and shows all side by side.</summary>
    public void ShowResult()
    {
        if (result.Object.IsShown) return;
        seen.AddRange(unseen);
        unseen.Clear();
        next.Cancel();
        item.Clear();
        btnNext.Hidden();
        btnSkip.Hidden();
        left.Text = "";
        mileage.RefreshAll();
        mileage.At(Anchor.BottomRight, -30, 42);
        result.Shown(true);
        btnOneMore.SetFor(SupportPackMain.SelectedPack, packObtains_.Count == 1 ? 1 : 10);
        // The buttons look faded for as long as they ignore a mouse that already lies there.
        btnOneMore.Group().Opacity = btnExit.Group().Opacity = 0.4f;
        btnOneMore.Group().FadeTo(1, AgainSeconds);
        btnExit.Group().FadeTo(1, BackSeconds);
        reward.Set(packObtains_);
        PackMileage.TellIfFull();
    }

    public void OnExit()
    {
        UIGameRoomInvitation.isInvitationAutoReject = false;
        Ui.SetFadeInOut(true, this.Stay.Then(() =>
        {
            FastExit();
            var packs = ContentInfo.Instance.supportPack;
            if (packs.isNewItem) packs.RequestEventPackSetAttainState(main.RefreshAll);
            else main.RefreshAll();
            packs.isNewItem = false;
            Conclude();
        }));
    }

    /// <summary>Enables the buttons below the result.</summary>
    public void RewardButtonInteractable(bool _interactable)
    {
        btnOneMore.IsInteractable = _interactable;
        btnExit.IsInteractable = _interactable;
    }

    protected override void Build()
    {
        this.AddFill(Colour.Parse("#160A3E")).Fill();
        this.AddImage("glow").Untouchable().Size(1700, 1100).Tint(Colour.Parse("#7A3AD070"));
        item = this.AddPart(new PackCard()).At(0, 0).Scale(1.22f).Hidden();
        btnNext = this.AddButton().Fill().OnTap(GoOn, null);
        btnNext.IsSpringy = false;
        var hint = btnNext.AddLabel("", Styles.Heading with { Size = 28 }).At(Anchor.Bottom, 0, 40).Size(500, 50).Say("pack_next");
        hint.Object.Vary(0.35f, 1, 0.7f, opacity => hint.Opacity(opacity)).PingPong();
        left = this.AddLabel("", Styles.Heading, Anchor.Right).At(Anchor.TopRight, -36, -30).Size(200, 40);
        BuildResult();
        mileage = this.AddPart(new SupportPackMileageStatus());
        btnSkip = this.AddIconButton("fast").Named("btnSkip").At(Anchor.BottomRight, -30, 30).Size(70, 70).OnTap(ShowResult);
        // It lies where the film of the opening is skipped.
        btnSkip.Surprise = UiInput.LongSurprise;
        // Celebrations wait while this button is shown, until all cards lie side by side. What the player buys later is shown over them.
        btnSkip.Object.Add<Film>();
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, Back);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void BuildResult()
    {
        result = this.AddBox("Result").Fill().Hidden();
        var rays = result.AddImage("rays").Untouchable().Size(1700, 1700).Opacity(0.16f).Object;
        rays.Spin(40);
        result.AddImage("ribbon_pink").Untouchable().At(Anchor.Top, 0, -84).Size(460, 84)
            .AddLabel("", Styles.Title with { Size = 38 }).Fill(new Margins(50, 2, 50, 16)).Say("pack_result");
        reward = result.AddPart(new SupportPackReward()).At(0, 10).Size(1100, 330);
        // To the left of the button that opens packs, and of the words that ask for a click. Players who click there to go through the cards mustn't
        // open another pack by mistake.
        btnOneMore = result.AddPart(new PackButton("btnOneMore", "pack_again")).At(Anchor.Bottom, -310, 42).OnTap(OneMore);
        // The button ignores clicks for longer than others after it appears: a player who has asked for one more pack still has the mouse here.
        btnOneMore.Surprise = AgainSeconds;
        btnExit = result.AddSecondary("UI_CONFIRM").Named("btnExit").Size(250, 84).OnTap(() =>
        {
            RewardButtonInteractable(false);
            OnExit();
        });
        btnExit.Surprise = BackSeconds;
    }

    /// <summary>The first press shows all, the second leaves.</summary>
    private void Back()
    {
        if (!result.Object.IsShown)
        {
            ShowResult();
        }
        else if (btnExit.IsInteractable)
        {
            RewardButtonInteractable(false);
            OnExit();
        }
    }

    private void Take(List<SPackObtain> all)
    {
        var money = PlayerInfo.Instance.monetary;
        // At the bottom right, below the place to which the card moves when an avatar tries on its garment to the left.
        mileage.At(Anchor.BottomRight, -116, 24).Hidden();
        foreach (var (grade, obtain) in all)
        {
            if (grade < 0 && obtain.Kind == EPresentType.PACK_MILEAGE) mileage.Shown(true).Set(money.mileage - obtain.giftValue, packObtains_.Count - 1, obtain.giftValue);
        }
        if (packObtains_.Exists(static card => PackItem.Of(card).IsNew)) ContentInfo.Instance.supportPack.isNewItem = true;
    }

    /// <summary>Whether the pack was opened for a video advert, so that there is no second one. Marks the advert as used.</summary>
    private static bool UseAdvert()
    {
        if (SupportPackMain.AdvertFor(SupportPackMain.SelectedPack) is not { } key || AdsManager.instance.GetAdsConditionByKey(key) is not { isAdsCoin: true }) return false;
        AdsManager.instance.UsingReward(key);
        return true;
    }

    private void ShowNext()
    {
        var card = packObtains_[obtainCount_++];
        left.Text = packObtains_.Count > 1 ? $"{obtainCount_} / {packObtains_.Count}" : "";
        item.Shown(true).Show(card);
        if (obtainCount_ < packObtains_.Count) mileage.RefreshUnit();
        next.Cancel();
        next = Object.After(PackCardFilms.Length, () => btnNext.Shown(true));
    }

    private void OneMore()
    {
        RewardButtonInteractable(false);
        main.AskToOpen(packObtains_.Count == 1 ? 1 : 10, isOver =>
        {
            if (isOver) OnExit();
            else RewardButtonInteractable(true);
        });
    }
}
