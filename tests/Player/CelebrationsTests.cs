using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>Whatever happens in between, one thing is celebrated at a time, nothing is lost, and every callback that waits for the end runs once.</summary>
public sealed class CelebrationsTests : MenuFixture
{
    private const int Steps = 24, Message = 5;

    /// <summary>The longest time between two events, in frames.</summary>
    private const int LongestStep = 40;

    /// <summary>How many frames the player looks at a celebration on average.</summary>
    private const int Glance = 12;

    private static readonly EMAIN_UI_TYPE[] places = [EMAIN_UI_TYPE.MAIN, EMAIN_UI_TYPE.QUEST, EMAIN_UI_TYPE.INBOX, EMAIN_UI_TYPE.WARDROBE];

    public static readonly TheoryData<int> Lots = [.. Enumerable.Range(1, 12)];

    private readonly List<string> log = [];

    /// <summary>What was won. Each gain has another amount, so that it can be recognised.</summary>
    private readonly List<int> won = [];

    private readonly HashSet<string> seen = [];

    /// <summary>How often each callback has run.</summary>
    private readonly List<int> calls = [];

    private CelebrationWindow? shown;
    private SceneObject film = null!;

    [Theory]
    [MemberData(nameof(Lots))]
    public void OneThingIsCelebratedAtATime(int lot)
    {
        var luck = new Random(lot);
        var avatar = PlayerInfo.Instance.avatar;
        Server.On((LevelInquiry.Req _) => new LevelInquiry.Ack { lvl = PlayerInfo.Instance.playerLv, obtains = Win() })
            .On((FashionLevelInquiry.Req _) => new FashionLevelInquiry.Ack { fLvl = PlayerInfo.Instance.playerFashionLv, obtains = Win() })
            .On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn }) });
        PlayerInfo.Instance.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        SetLevel(2);
        Enter();
        film = new SceneObject("Film", null, false);
        film.Add<Film>();
        film.KeepAcrossScenes();
        shown = Shown().FirstOrDefault();
        (string Name, Action Do)[] events =
        [
            ("a reward", () => Possessions.Receive(Win(), Once())),
            ("a level", () =>
            {
                SetLevel(PlayerInfo.Instance.playerLv + 1);
                PlayerLevelManager.LevelUpCheck(Once());
            }),
            ("fashion points", () =>
            {
                avatar.AddFashionPoint(60);
                Ui.fashionPoint.Set(60);
            }),
            ("a collection", () => Ui.collectionPop.Set([1, 4], Win())),
            ("the way on", () => Celebrations.WhenOver(Once())),
            ("a message", () => Ui.popup.SetPopup("message")),
            ("another place", () => CanvasMain.instance?.SetUIActive(places[luck.Next(places.Length)])),
            ("a film", () => film.IsShown = !film.IsShown),
            ("the line is lost", () => Server.Outage = "the line"),
            ("a match", MeetRival),
            ("back from it", static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN)),
        ];
        for (var i = 0; i < Steps; i++)
        {
            // Half of the draws leave out the events that only disturb the celebrations.
            var (name, act) = events[luck.Next(luck.Next(2) == 0 ? Message : events.Length)];
            log.Add(name);
            act();
            for (var frames = luck.Next(1, LongestStep); frames > 0; frames--) Look(luck);
            Server.Outage = null;
        }
        film.IsShown = false;
        Until(() =>
        {
            if (Ways.instance is { Scene: not ESCENE_TYPE.MAIN, IsUnderWay: false }) CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
            Look(luck);
            return Celebrations.instance.IsOver && Ways.instance is { Scene: ESCENE_TYPE.MAIN, IsUnderWay: false } && calls.TrueForAll(static count => count > 0);
        }, "all is celebrated");
        Assert.All(calls, static count => Assert.Equal(1, count));
        var missed = won.Select(static amount => $"+{amount:#,##0}").Except(seen).ToArray();
        Assert.True(missed.Length == 0, $"{string.Join(' ', missed)} not seen after {string.Join(", ", log)}");
    }

    /// <summary>They slide in once, and make way at once for what is won or bought meanwhile.</summary>
    [Fact]
    public void FashionPointsPassBy()
    {
        Enter();
        Open(EMAIN_UI_TYPE.QUEST);
        Ui.fashionPoint.Set(20);
        World.Run(1);
        Assert.Equal([Ui.fashionPoint], Shown());
        // Fashion points don't count as an open window, so no lesson waits for them.
        Assert.Null(Ui.OpenWindow);
        Menu.UnloadMenu();
        for (var i = 0; i < 60; i++)
        {
            Frame();
            Assert.Empty(Shown());
        }
        Ui.fashionPoint.Set(60);
        World.Run(0.3f);
        Possessions.Receive(Win());
        Assert.Equal([Ui.obtainWindow], Shown());
        // Callbacks that wait for the end of the celebrations don't wait for fashion points either.
        Ui.fashionPoint.Set(5);
        var isOn = false;
        Celebrations.WhenOver(() => isOn = true);
        Ui.obtainWindow.OnExit();
        Assert.True(isOn);
        Assert.Equal([Ui.fashionPoint], Shown());
    }

    /// <summary>The scene is left while the badge of the level still fades.</summary>
    [Fact]
    public void WhatALevelBringsIsReadOnce()
    {
        Enter();
        LevelUpShow.Play(Celebration.Level, Win());
        Ui.levelUp.Close();
        Assert.Equal([Ui.obtainWindow], Shown());
        Ui.LeaveScene();
        World.Run(1);
        Assert.Empty(Shown());
    }

    /// <summary>The celebrations are updated in each frame, even while one is due that can't be shown.</summary>
    [Fact]
    public void WaitingMakesNoGarbage()
    {
        Enter();
        new SceneObject("a film").Add<Film>();
        Ui.collectionPop.Set([1], Win());
        Assert.Equal(0, Garbage.OfEach(static () => Celebrations.instance.Update()));
        Assert.Empty(Shown());
    }

    /// <summary>The celebrations that are open. The badge of a level, which fades while its rewards come, doesn't count any more.</summary>
    private static CelebrationWindow[] Shown() =>
        [.. new CelebrationWindow[] { Ui.fashionPoint, Ui.levelUp, Ui.obtainWindow, Ui.collectionPop }
            .Where(static window => window.Object.IsVisible && window.Object.Get<UiGroup>() is not { IsInteractable: false })];

    private List<SObtain> Win()
    {
        won.Add(1001 + won.Count);
        return [new(EPresentType.DEN, won[^1])];
    }

    private Action Once()
    {
        var at = calls.Count;
        calls.Add(0);
        return () => calls[at]++;
    }

    /// <summary>Runs a frame, and checks what is shown. Now and then, the player closes it.</summary>
    private void Look(Random luck)
    {
        // Players don't close what has only just come, and don't try again before the connection is back.
        if (luck.Next(Glance) == 0 && shown == Shown().FirstOrDefault() && Server.Outage == null)
        {
            if (Ui.popup.IsOpen) Ui.popup.btnSingleOk.Click();
            else TakeNote();
        }
        Frame();
        var now = Shown();
        Assert.True(now.Length <= 1, $"{string.Join<CelebrationWindow>(" and ", now)} after {string.Join(", ", log)}");
        if (now is [var window] && window != shown)
        {
            Assert.True((Ui.OpenWindow == (window.PassesBy ? null : window) || Ui.OpenWindow == Ui.levelUp) && !Ui.isSceneLoading && !Ui.IsFading && !film.IsShown,
                $"{window} begins behind {Ui.OpenWindow} after {string.Join(", ", log)}");
        }
        shown = now.FirstOrDefault();
        if (shown == Ui.obtainWindow) seen.UnionWith(TextsOf(shown));
    }
}
