using System.Collections.Concurrent;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>
/// From every place of the menu, goes to two others at nearly the same time. Afterwards exactly one place is open and takes input, and
/// nothing is left of the others.
/// </summary>
public sealed class TwoWaysTests : MenuFixture
{
    /// <summary>How many delays between the two ways are tried, beginning with none.</summary>
    private const int Moments = 9;

    /// <summary>The difference between one delay and the next.</summary>
    private const float StepSeconds = 0.1f;

    /// <summary>How long it may take until a place is open.</summary>
    private const float TimeoutSeconds = 15;

    /// <summary>How long nothing may change before the menu counts as settled.</summary>
    private const float RestSeconds = 1.5f;

    private const int Level = 30;

    /// <summary>How many pairs are tried from each place.</summary>
    private const int Drawn = 3;

    private static readonly (string Name, Action Go)[] ways =
    [
        ("a house", static () => Press(FrontPage.instance?.town[4].Object.GetBelow<Button>())),
        ("the plaza's house", static () => Press(FrontPage.instance?.town[3].Object.GetBelow<Button>())),
        ("a button", static () => Press(Buttons().Find(static button => button.Object.Name is "Back" or "btnLicenseCenterExit" or "button_close" or "QUEST"))),
        ("an invitation", static () => Ui.roomInvitation.acceptButton.Click()),
        ("a duel", MeetRival),
        ("the back key", static () => World.Current.Input.ReportKey(Key.Escape, true)),
        ("a new day", NewDay.Begin),
        ("a quest", static () => CanvasMain.instance?.GoToMissionPlace(EMissionType.FriendCount)),
        ("a quest in the plaza", static () => CanvasMain.instance?.GoToMissionPlace(EMissionType.ObtainHeart)),
        ("the launcher", static () => GameMasterInstance.ReturnToLauncher()),
    ];

    public TwoWaysTests()
    {
        Server.On((GetStreetPlayers.Req _) => new GetStreetPlayers.Ack()).On((GetHeartInfo.Req _) => new GetHeartInfo.Ack())
            .On((Attendance.Req _) => new Attendance.Ack { day = 3 })
            .On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn }) });
    }

    public static TheoryData<EMAIN_UI_TYPE> Places => [EMAIN_UI_TYPE.MAIN, .. MenuPlaces.All.Select(static place => place.Type)];

    [Theory]
    [MemberData(nameof(Places))]
    public void OnePlaceIsOpenAfterwards(EMAIN_UI_TYPE from) => Assert.Equal("", string.Join('\n', Try(from, Drawn)));

    /// <summary>Run by ./ways, as it takes minutes.</summary>
    [Fact(Explicit = true)]
    public void HoweverTwoWaysMeet()
    {
        var count = int.TryParse(Environment.GetEnvironmentVariable("ENCORE_WAYS_PAIRS"), out var asked) ? asked : int.MaxValue;
        var faults = new ConcurrentBag<string>();
        // What so many games log side by side would bury the faults.
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        Parallel.ForEach(Partitioner.Create((IEnumerable<EMAIN_UI_TYPE>)[.. Places.Select(static row => row.Data)], EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, from =>
        {
            using var game = new TwoWaysTests();
            foreach (var fault in game.Try(from, count)) faults.Add(fault);
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults));
    }

    /// <summary>Tries some of all pairs of ways, and tells what was wrong afterwards.</summary>
    private List<string> Try(EMAIN_UI_TYPE from, int count)
    {
        var pairs = (
            from first in ways
            from second in ways
            from later in Enumerable.Range(0, Moments)
            select (first, second, later * StepSeconds)).ToArray();
        new Random((int)from).Shuffle(pairs);
        var faults = new List<string>();
        foreach (var (first, second, later) in pairs.Take(count))
        {
            Come(from);
            first.Go();
            World.Run(later);
            second.Go();
            if (Fault() is { } fault) faults.Add($"from {from} {first.Name}, and {second.Name} {later:0.0} s later: {fault}");
        }
        return faults;
    }

    private static List<Button> Buttons()
    {
        var (input, scenes) = (World.Current.Single<UiInput>(), World.Current.Scenes);
        return scenes.Loaded.Append(scenes.Kept).SelectMany(static scene => scene.Roots).AllBelow<Button>()
            .FindAll(button => button.Object.IsVisible && input.CanReach(button));
    }

    private static void Press(Button? button)
    {
        if (button != null && World.Current.Single<UiInput>().CanReach(button)) button.Click();
    }

    /// <summary>Enters the menu anew and goes to a place, where a friend's invitation then arrives.</summary>
    private void Come(EMAIN_UI_TYPE place)
    {
        GameMasterInstance.ReturnToLauncher();
        Until(static () => World.Current.Scenes.Active.Name == "01.Launcher" && !Ui.isSceneLoading);
        SetLevel(Level);
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        Enter();
        Menu.SetUIActive(place);
        Settle();
        FriendsParty.Invite();
        World.Run(0.3f);
    }

    private string? Fault()
    {
        World.Run(0.1f);
        World.Input.ReportKey(Key.Escape, false);
        if (!Settle()) return $"no rest at {Describe()}";
        return Open() is [_] ? null : $"all these are open: {Describe()}";
    }

    /// <summary>Reads all messages until nothing changes any more.</summary>
    private bool Settle()
    {
        var (quiet, end) = (0f, World.Clock.RealTime + TimeoutSeconds);
        while (quiet < RestSeconds && World.Clock.RealTime < end)
        {
            if (Ui.popup.IsOpen) (Ui.popup.btnSingleOk.Object.IsVisible ? Ui.popup.btnSingleOk : Ui.popup.btnDoubleCancel).Click();
            if (Ui.obtainWindow.Object.IsShown) Ui.obtainWindow.OnExit();
            // The screen on which a match is loaded lies in front of the last place until the match is ready.
            var isMeeting = World.Scenes.Find("PVPLoading") != null && World.Scenes.Find("05.Puzzle") == null;
            var isResting = !isMeeting && !Ui.isSceneLoading && !Ui.IsTouchBlocked && !Ui.IsFading && !Ui.popup.Object.IsShown
                && (Menu == null || MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
            quiet = isResting ? quiet + 1 / 30f : 0;
            // Some places show something before they have any buttons.
            if (quiet >= RestSeconds && World.Scenes.Find("PVPLoading") == null && Buttons().Count == 0) quiet = 0;
            Frame();
        }
        return quiet >= RestSeconds;
    }

    /// <summary>All places that are loaded, visible or not.</summary>
    private List<string> Open()
    {
        var scenes = World.Scenes.Loaded.Select(static scene => scene.Name).Where(static name => name.Length > 0).ToList();
        if (scenes.Remove("PVPLoading") | scenes.Remove("05.Puzzle")) scenes.Add("a match");
        if (!scenes.Remove("02.Main")) return scenes;
        // The menu's panels are places, too, except for the background and the inventory, a window that lies over a place.
        return [.. scenes, .. Menu.Object.Children
            .Where(static part => part.IsShown && part.Get<MainUIBackground>() == null && part.Get<MaterialInventory>() == null).Select(static part => part.Name)];
    }

    private string Describe() =>
        $"{string.Join(", ", Open())}: {MainManager.sceneStete.CurrentValue}{(Ui.isSceneLoading ? ", loading" : "")}{(Ui.IsTouchBlocked ? ", blocked" : "")}{(Ui.IsFading ? ", dark" : "")} {Ui.OpenWindow} {Ui.popup.text}";
}
