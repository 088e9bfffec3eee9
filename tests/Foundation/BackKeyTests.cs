/*
 * Checks who answers the back key: a registered window, an open list, something that lies on top,
 * or else the question whether to leave. Callbacks are registered with the manager under a number,
 * and the key is then pressed through the world's input, with frames in between so that the press
 * takes effect. Tests note the answers in a shared list or look at what is visible. Some
 * situations, such as a match with others or a running load, must keep the question away.
 */
namespace GameLib.Tests;

public sealed class BackKeyTests : GameFixture
{
    private readonly List<int> answers = [];

    /// <summary>
    /// The value is dropped: the property is read for its effect, before any key is pressed.
    /// </summary>
    public BackKeyTests() => _ = CommonUIInstance.instance;

    private static EscapeWindow Window => EscapeManager.instance.Window;

    [Fact]
    public void NewestWindowAnswersAndTheLastPressAsksToLeave()
    {
        // Newest first gives 2, then 22, then 1. Number 2 must be free again before its callback
        // runs, or 22 could not be registered from inside it. The second entry for number 1 is
        // ignored while the first is waiting, the one without a callback takes up no press, and 4
        // has been removed.
        EscapeManager.PushEscape(1, () => answers.Add(1));
        EscapeManager.PushEscape(2, () =>
        {
            answers.Add(2);
            if (answers.Count == 1) EscapeManager.PushEscape(2, () => answers.Add(22));
        });
        EscapeManager.PushEscape(1, () => answers.Add(11));
        EscapeManager.PushEscape(3, null);
        EscapeManager.PushEscape(4, () => answers.Add(4));
        EscapeManager.RemoveEscape(4);
        for (var i = 0; i < 3; i++) Press();
        Assert.Equal([2, 22, 1], answers);

        // With the list empty, one press opens the question and another closes it.
        Press();
        Assert.True(Window.Object.IsVisible);
        Press();
        Assert.False(Window.Object.IsVisible);
    }

    [Fact]
    public void WindowThatStaysAnswersAgain()
    {
        // A held entry is not used up by its answer. It goes when it is removed, here during the
        // second press, so the third one opens the question.
        EscapeManager.HoldEscape(1, () =>
        {
            answers.Add(1);
            if (answers.Count == 2) EscapeManager.RemoveEscape(1);
        });
        for (var i = 0; i < 3; i++) Press();
        Assert.Equal([1, 1], answers);
        Assert.True(Window.Object.IsVisible);
    }

    [Fact]
    public void AnOpenListClosesBeforeItsWindow()
    {
        var choices = new SceneObject("Window").Add(new Canvas()).AddDropdown("one", "two");
        EscapeManager.PushEscape(1, () => answers.Add(1));
        choices.Face.Click();
        Assert.True(choices.IsOpen);
        Press();
        Assert.False(choices.IsOpen);
        Assert.Empty(answers);
        Press();
        Assert.Equal([1], answers);
    }

    [Fact]
    public void NervousPressesCountOnce()
    {
        for (var id = 1; id <= 3; id++) EscapeManager.PushEscape(id, () => answers.Add(0));
        // Two frames lie between these presses, too few for the second to count although more
        // entries are waiting.
        Press(0);
        Press(0);
        Assert.Single(answers);
    }

    [Fact]
    public void SecondManagerTakesNothingAwayWhenItGoes()
    {
        EscapeManager.PushEscape(1, () => answers.Add(1));
        // The second manager must not clear the shared entries when it goes.
        new SceneObject("Copy").Add<EscapeManager>();
        Press();
        Assert.Equal([1], answers);
    }

    [Theory]
    [InlineData(ESCENE_TYPE.LAUNCHER, "게임을 종료할까요?")]
    [InlineData(ESCENE_TYPE.MAIN, "게임을 종료할까요?")]
    [InlineData(ESCENE_TYPE.INGAME, "메인 화면으로 돌아갈까요?")]
    public void QuestionFitsTheScene(ESCENE_TYPE scene, string question)
    {
        CommonModulesInstance.instance.RefreshSceneType(scene);
        // In a puzzle, the question depends on a way out having been set.
        if (scene == ESCENE_TYPE.INGAME) WayOut.Is(PuzzleScene.Leave);
        Press();
        Assert.Equal(question, Window.Text);
        // In the launcher, the question must not load the text tables, as an update may be about to replace them.
        Assert.Equal(scene != ESCENE_TYPE.LAUNCHER, World.Find<LanguageDataTable>() != null);
    }

    /// <summary>
    /// The promise depends on the level: stamp 2 shows a reward at level 3 but not at level 2.
    /// </summary>
    [Theory]
    [InlineData(3, 2, true)]
    [InlineData(3, 29, true)]
    [InlineData(2, 2, false)]
    public void WhoQuitsSeesWhatTheNextStampBrings(int level, int stamp, bool isPromised)
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        (PlayerInfo.Instance.playerSN, PlayerInfo.Instance.todayAttendance) = (1, stamp);
        // Sets exactly the experience that the level needs, so the player has just reached it.
        PlayerInfo.Instance.avatar.SetExp(LevelDataTable.GetNeedExpFromUserLevel(level));
        Press();
        Assert.Equal(isPromised, Window.IsRewardShown);
    }

    [Fact]
    public void ANewLevelIsHurriedOnByTheBackKey()
    {
        // The press is used up by the celebration, so it closes that and opens no question.
        var level = CommonUIInstance.instance.levelUp;
        LevelUpShow.Play(Celebration.Level, []);
        Press();
        Assert.Equal((false, false), (level.Object.IsShown, Window.Object.IsVisible));
    }

    /// <summary>A film covers messages, and an invitation covers a page of the portal, whichever came first.</summary>
    [Fact]
    public void WhatLiesOnTopAnswersFirst()
    {
        var ui = CommonUIInstance.instance;
        ui.roomInvitation.OpenPopup(1, "", ENetRoomType.BattleRoyal);
        ui.webPage.Object.IsShown = true;
        var film = ui.instanceCanvas.AddPart(new AdvertFilm());
        ui.popup.SetPopup("");
        // Clears the back key's list, as leaving a place does. Windows that lie over all screens stay in it.
        EscapeManager.ClearEscape();
        // The number says how many of the four windows are left after the press. The film goes
        // first, though the message was opened after it, then the message, the invitation and the
        // page.
        foreach (var left in (int[])[3, 2, 1, 0])
        {
            Press(20);
            Assert.Equal((left > 2, left > 1, left > 0), (ui.popup.Object.IsShown, ui.roomInvitation.IsOpened(), ui.webPage.Object.IsShown));
            Assert.False(film.Object.IsShown || Window.Object.IsVisible);
        }
    }

    /// <summary>The question whether to leave closes when the player leaves for another reason, for example because a friend's duel begins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheQuestionGoesWithWhatItAsksAbout(bool isLeft)
    {
        Press();
        Assert.True(Window.Object.IsVisible);
        // Covers both ways of closing: leaving through the current way out, and shutting the open
        // windows by force.
        if (isLeft) Ways.instance.SetOut()!.Leave();
        else CommonUIInstance.instance.ForceUIExitAll();
        Assert.False(Window.Object.IsVisible);
    }

    [Fact]
    public void MatchWithOthersCannotBeLeft()
    {
        // A way out is set, so it is the game type that forbids leaving. The player gets a notice
        // instead of the question.
        WayOut.Is(PuzzleScene.Leave);
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.PvP1_1;
        Press();
        Assert.False(Window.Object.IsVisible);
        Assert.NotEmpty(CommonUIInstance.instance.noticeWindow.text);
    }

    /// <summary>The match would begin while the menu opens.</summary>
    [Fact]
    public void NobodyLeavesOnTheWayIntoAMatch()
    {
        CommonUIInstance.instance.roomInvitation.DoWaiting();
        Press();
        Assert.False(Window.Object.IsVisible);
        // The same press works again once the waiting is over, so it was the waiting that blocked
        // it.
        CommonUIInstance.instance.roomInvitation.ReleaseWaiting();
        Press();
        Assert.True(Window.Object.IsVisible);
    }

    [Fact]
    public void NothingIsAskedOnTheWayToAnotherScene()
    {
        CommonUIInstance.instance.SetLoading(true, null);
        Press();
        Assert.False(Window.Object.IsVisible);
    }

    /// <summary>Whoever leaves a screen with two quick presses neither leaves twice nor wants to quit the game.</summary>
    [Fact]
    public void WhatIsCoveredAlreadyIsLeftOnlyOnce()
    {
        var ui = CommonUIInstance.instance;
        EscapeManager.HoldEscape(1, () =>
        {
            answers.Add(1);
            // The entry stays until the screen is covered. The later presses must neither call it
            // again nor reach the question.
            ui.SetFadeInOut(true, static () => EscapeManager.RemoveEscape(1));
        });
        for (var i = 0; i < 3; i++) Press();
        Assert.Equal((1, false), (answers.Count, Window.Object.IsVisible));

        // A message opened over the covered screen still answers, so the key is not blocked
        // altogether.
        ui.popup.SetPopup("", () => answers.Add(2));
        Press();
        Assert.Equal([1, 2], answers);
    }

    /// <summary>
    /// Reports the key as pressed and released, then runs two frames and the given rest. The
    /// default of eight frames is long enough for the next press to count, while a rest of 0
    /// imitates hasty pressing.
    /// </summary>
    private void Press(int rest = 6)
    {
        World.Input.ReportKey(Key.Escape, true);
        World.Input.ReportKey(Key.Escape, false);
        for (var i = 0; i < 2 + rest; i++) Frame();
    }
}
