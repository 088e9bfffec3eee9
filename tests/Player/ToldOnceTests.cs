using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>
/// Whatever happens at any moment of a film, a pack or a purchase, the player is told of each gain once, and within a second after it can
/// be seen.
/// </summary>
public sealed class ToldOnceTests : MenuFixture
{
    /// <summary>How many frames lie between the moments that are tried.</summary>
    private const int Step = 9;

    /// <summary>How many frames a film or a window is looked at.</summary>
    private const int Glance = 12;

    /// <summary>How many frames a gain may take to appear once it could be seen.</summary>
    private const int Timeout = 30;

    private const int Moments = 16;

    private const int Jacket = 20300301, Box = 9;

    private static readonly Dictionary<string, (EMAIN_UI_TYPE Place, Action<ToldOnceTests> Begin)> gains = new()
    {
        ["a pack"] = (EMAIN_UI_TYPE.SUPPORT_PACK, static _ => Part<SupportPackMain>()!.OpenPack(1, null)),
        ["a garment"] = (EMAIN_UI_TYPE.TAILOR_SHOP, static _ => Press("btnAssemblyComplete_01")),
        ["a garment in a hurry"] = (EMAIN_UI_TYPE.TAILOR_SHOP, static _ => FinishNow()),
        ["a contest"] = (EMAIN_UI_TYPE.CONTEST, static _ => ContentInfo.Instance.contest.contestResult!(new SContestInfo { aNum = 1, player = new SContestEntry { rating = 3 } })),
        ["a box"] = (EMAIN_UI_TYPE.ITEM_SHOP, static test => ContentInfo.Instance.inApp.InAppProductBuySuccess(Box, test.Win())),
    };

    private static readonly Dictionary<string, Action<ToldOnceTests>> events = new()
    {
        ["the back key"] = static test => test.isBack = true,
        ["another place"] = static _ => Menu.SetUIActive(EMAIN_UI_TYPE.QUEST),
        ["a friend"] = static _ =>
        {
            FriendsParty.Invite();
            if (Ui.roomInvitation.IsOpened()) Ui.roomInvitation.acceptButton.Click();
        },
        ["another gain"] = static test => Possessions.Receive(test.Win()),
    };

    /// <summary>How often the player was told of each gain, by its amount. Each gain has another one.</summary>
    private readonly Dictionary<int, int> told = [];

    /// <summary>The texts in the window that tells of gains.</summary>
    private string shown = "";

    /// <summary>The texts on the cards.</summary>
    private string laid = "";

    private bool isOpen, isBack;
    private int won;

    /// <summary>Whether a gain could be shown now: nothing is under way, and nothing else is on the screen.</summary>
    private bool IsFree => shown + laid == "" && Celebrations.instance.Films == 0 && !UIGameRoomInvitation.isInvitationAutoReject && !Ui.popup.Object.IsShown
        && !ANetManager.Instance.isWaiting && !Ways.instance.IsUnderWay && !Ui.isSceneLoading && !Ui.IsFading;

    public static MatrixTheoryData<string, string> Cases => new(gains.Keys, events.Keys);

    [Theory]
    [MemberData(nameof(Cases))]
    public void EachGainIsToldOnce(string gain, string what)
    {
        Server.On((SupportPackOpen.Req _) => new SupportPackOpen.Ack { packObtains = Win().ConvertAll(static won => new SPackObtain(1, won)) })
            .On((BlueprintAssemblyComplete.Req _) => new BlueprintAssemblyComplete.Ack { obtains = Win() })
            .On((AssemblyInstantFinish.Req _) => new AssemblyInstantFinish.Ack { obtains = Win() })
            .On((ContestReward.Req _) => new ContestReward.Ack { obtains = Win() })
            .On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn }) });
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별", sex = "f" });
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        SetLevel(30);
        Enter();
        for (var moment = 0; moment < Moments * Step; moment += Step)
        {
            Possessions.Instance.Take(new SMonetary { d = 90_000, sp = 9 });
            PlayerInfo.Instance.inventory.BlueprintAssembly(1, Jacket + 50_000_000, 1);
            Open(gains[gain].Place);
            if (gain == "a garment")
            {
                Part<TailorShopMain>()!.Set(false);
                Until(static () => Part<TailorShopSimpleAssembly>()!.Object.IsVisible && !Ui.IsFading);
            }
            gains[gain].Begin(this);
            for (var i = 0; i < moment; i++) Look(i);
            events[what](this);
            var calm = 0;
            for (var i = moment; calm < Timeout; i++)
            {
                Look(i);
                calm = IsFree ? calm + 1 : 0;
                Assert.True(i < 3000, $"no rest after {what} at {moment}");
            }
            Assert.All(told, won => Assert.True(won.Value == 1, $"{won.Key} was told {won.Value} times, {gain} with {what} after {moment} frames"));
            told.Clear();
            Until(() =>
            {
                if (Ways.instance is { IsUnderWay: false } && Menu.loadSceneName.Length > 0) Menu.UnloadMenu();
                return IsFrontPage;
            });
        }
    }

    private static T? Part<T>() where T : Component => World.Current.Scenes.Loaded.Select(static scene => scene.GetBelow<T>()).FirstOrDefault(static part => part != null);

    private static void FinishNow()
    {
        var window = Part<TailorShopInstantFinishPop>()!;
        window.OnEnter(PlayerInfo.Instance.inventory.GetSlotBpAssembly(1));
        window.Object.GetBelow<PriceButton>()!.Button.Click();
    }

    private static void Press(string button) => TutorialPlaces.Find(button)!.Get<Button>()!.Click();

    private List<SObtain> Win()
    {
        var amount = 2001 + won++;
        told.Add(amount, 0);
        return [new(EPresentType.DEN, amount)];
    }

    /// <summary>Runs a frame. Now and then, the player closes a window or goes on from a film.</summary>
    private void Look(int frame)
    {
        var packs = Part<SupportPackMain>();
        if (frame % Glance == Glance - 1)
        {
            if (Ui.popup.IsOpen) Ui.popup.btnSingleOk.Click();
            else if (Ui.obtainWindow.Object.IsShown) Ui.obtainWindow.btnObtain.Click();
            else isBack |= packs is { packIndividual.Object.IsShown: true } or { packMovement.Object.IsShown: true } || Part<ContestHomeResult>() is { btnScreenTouch.Object.IsVisible: true };
        }
        World.Input.ReportKey(Key.Escape, isBack);
        isBack = false;
        Frame();
        // A window is read when it begins to close, and cards when they lie side by side.
        var (window, cards) = (Ui.obtainWindow, Part<SupportPackReward>());
        var isOpenNow = window.Object.Find("Panel")!.Get<UiBox>()!.Group().IsInteractable;
        if (isOpen && window.Object.IsVisible && !isOpenNow) Note(shown);
        (isOpen, shown) = (window.Object.IsVisible && isOpenNow, string.Join('|', TextsOf(window)));
        var now = cards == null ? "" : string.Join('|', TextsOf(cards));
        if (laid.Length == 0) Note(now);
        laid = now;
    }

    private void Note(string text)
    {
        foreach (var amount in told.Keys)
            if (text.Contains($"{amount:#,##0}")) told[amount]++;
    }
}
