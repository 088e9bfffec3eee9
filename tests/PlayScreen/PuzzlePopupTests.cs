/*
 * Checks the windows that interrupt or end a play: the lost play with its paid, free and
 * advertised continues, the pause, and the way out. The tests lose a play by setting its remaining
 * moves to 0, or fill the window directly with Lost.Set, whose arguments include the price and the
 * sale. The window shows before it takes presses, so they wait for Lost.IsOpen before they click.
 * Most of them then compare the state of Play, the player's rubies, the clock's scale, where 0
 * means paused, and the text of the common popup.
 */
using System.Numerics;
using R3;

namespace GameLib.Tests;

public sealed class PuzzlePopupTests : PuzzleScreen
{
    private UIPuzzlePopup Popup => Part<PuzzleGamePresenter>().popup;

    private UIPuzzleGameOver Lost => Popup.gameOver;

    /// <summary>
    /// 999 less 15 percent is 849.15, and the fraction is dropped to 849. A sale of 250 percent
    /// stops at 0 instead of going below, and a negative one leaves the price as it is.
    /// </summary>
    [Theory]
    [InlineData(500, 0, 500)]
    [InlineData(500, 30, 350)]
    [InlineData(999, 15, 849)]
    [InlineData(500, 250, 0)]
    [InlineData(500, -20, 500)]
    public void ASaleLowersThePriceButNeverTurnsItRound(int price, int sale, int expected)
    {
        Open(1);
        Lost.Set(1, price, 5, sale, null);
        Assert.Equal(expected, Lost.gameContinuePrice_);
        Assert.Equal(sale > 0, Lost.btnContinueSale.Object.IsShown);
        // Exactly one of the two buttons is there, the plain one or the one with the sale.
        Assert.NotEqual(Lost.btnContinueSale.Object.IsShown, Lost.btnContinueOk.Object.IsShown);
    }

    /// <summary>Who has lost a play, or needs an item, may not have understood something.</summary>
    [Fact]
    public void WindowsThatInterruptAPlayOfferHelp()
    {
        var (bar, help) = (CommonUIInstance.instance.topMenu, CommonUIInstance.instance.help);
        Open(1);
        var shop = Part<UIPuzzleItemPurchasePopup>();
        // Each pair opens and closes one window. The loop begins with a check that the bar is
        // hidden, so it also proves that the window before took the bar away again.
        foreach (var (open, close) in ((Action, Action)[])[(() => Lost.Set(1, 100, 5, 0, null), () => Lost.Hidden()), (() => shop.Open(0, null), shop.Close)])
        {
            Assert.False(bar.Object.IsVisible);
            open();
            Assert.Contains("궁금한 것이 있으면 물음표를 클릭해 보세요!", Texts(bar));
            bar.Object.Find("icon_help")!.GetAbove<Button>()!.Click();
            // Help must open at the part about this kind of game and not at its first page by
            // default.
            Until(() => help.Object.IsVisible && help.tabType == EHelpTabType.ThreeMatch);
            help.ForceExit();
            close();
            World.Run(1);
        }
        Assert.False(bar.Object.IsVisible);
    }

    /// <summary>Presses every button in the bar above a lost play, and in the windows that open from it.</summary>
    [Fact]
    public void NobodyLeavesALostPlayUnasked()
    {
        var ui = CommonUIInstance.instance;
        Open(1);
        Play.remainedMoves.Value = 0;
        Until(() => Lost.IsOpen);
        // Remembers the buttons across all windows, so that none is pressed twice and the loop
        // below comes to an end.
        HashSet<Button> pressed = [];
        foreach (var opener in ButtonsOf(ui.topMenu))
        {
            Button? next;
            do
            {
                // The last press may have opened or closed anything, so each round starts from
                // closed windows and opens its own again.
                ui.ForceUIExitAll();
                opener.Click();
                World.Run(0.5f);
                // The settings have a second page.
                var window = ui.OpenWindow;
                (window as UIMainOption)?.Open(1);
                // Add answers true just for a button that isn't in the set yet. Find therefore
                // returns the next new button and marks it in one step, or null when all have been
                // pressed.
                next = window == null ? null : ButtonsOf(window).Find(pressed.Add);
                next?.Click();
                World.Run(0.5f);
                // Closes the question without an answer.
                ui.popup.ForceExit();
                World.Run(0.5f);
                // The button's text is on both sides, so it can't fail the test, but it names the
                // culprit in the message.
                Assert.Equal((next?.Text, "05.Puzzle", false), (next?.Text, World.Scenes.Active.Name, ui.isSceneLoading));
            }
            while (next != null);
        }
        // A window that failed to open would leave few buttons and let the loop pass, so at least
        // 20 must have been pressed.
        Assert.InRange(pressed.Count, 20, int.MaxValue);

        // Hidden or disabled buttons are left out, since a player couldn't press them.
        static List<Button> ButtonsOf(Component part) =>
            part.Object.AllBelow<Button>().FindAll(static button => button is { IsRunning: true, IsInteractable: true });
    }

    /// <summary>
    /// Players may still click when the play is lost, even at the place where they have just bought a continue. That must not buy another
    /// one.
    /// </summary>
    [Fact]
    public void WhoeverStillClicksOnALostBoardBuysNothing()
    {
        Open(1);
        Lose();
        // Remembers the place in pixels while the window is open. Later clicks go there whether or
        // not the button is.
        var button = TutorialPlaces.PixelsOf(Lost.btnContinueOk.Box);
        Click();
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
        // Hits the resting board at the button's old place, before the play is lost again.
        Click();
        Lose();
        Click();
        World.Run(0.5f);
        // The click right after the second loss has bought nothing. The next one, half a second
        // later, does buy the continue.
        Assert.Equal((true, EPuzzleState.GameOver), (Lost.IsOpen, Play.state.CurrentValue));
        Click();
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);

        void Lose()
        {
            Play.remainedMoves.Value = 0;
            Until(() => Lost.IsOpen);
        }

        void Click() => new Hand(World, () => Frame()).Tap(button.Min + button.Size / 2);
    }

    /// <summary>Players can read the choices at once, but swipes and keys that were meant for the board don't choose any.</summary>
    [Fact]
    public void TheChoicesOfALostPlayBecomeClearWhenTheyCanBePressed()
    {
        Open(1);
        Lost.Set(1, 0, 5, 0, null);
        World.Run(0.5f);
        // The choices fade in as one group, which is two levels above the restart button.
        var choices = Lost.btnRestart.Object.Parent!.Parent!.Get<UiGroup>()!;
        foreach (var choice in (UiPart[])[Lost.btnContinueOk, Lost.btnRestart, Lost.btnContinueCancel])
        {
            var place = TutorialPlaces.PixelsOf(choice.Box);
            // Makes sure that the button has a real size on the screen, as a tap on an empty area
            // would prove nothing.
            Assert.InRange(place.Width, 100, 2000);
            new Hand(World, () => Frame()).Tap(place.Min + place.Size / 2);
            foreach (var key in (Key[])[Key.Enter, Key.Tab, Key.Escape])
            {
                World.Input.ReportKey(key, true);
                Frame();
                World.Input.ReportKey(key, false);
            }
            // Neither the tap nor the three keys may choose, open a question or make the choices
            // clear any sooner.
            Assert.Equal((false, 0.4f, false), (Lost.IsOpen, choices.Opacity, CommonUIInstance.instance.popup.Object.IsShown));
        }
        // Presses while the choices are faint, and lets go when they are clear.
        World.Input.ReportDown(World.Input.Pointer);
        Until(() => Lost.IsOpen);
        World.Run(0.5f);
        // Lets go at the same place as the press. A press that began too early must not count,
        // even though the choices are clear now.
        World.Input.ReportUp(World.Input.Pointer);
        World.Run(0.5f);
        Assert.Equal((true, 1), (Lost.IsOpen, choices.Opacity));
        Assert.False(CommonUIInstance.instance.popup.Object.IsShown);
    }

    /// <summary>That also holds when it is pressed twice, and at the question about rubies.</summary>
    [Fact]
    public void TheBackKeyAsksBeforeItGivesAPlayUp()
    {
        var popup = CommonUIInstance.instance.popup;
        Open(1);
        Possessions.Instance.Take(new SMonetary { t = 300 });
        Play.remainedMoves.Value = 0;
        Until(() => Lost.IsOpen);
        // Setting the window again gives the continue a price, so that it asks about rubies. The
        // window also closes itself to presses again, hence the second wait.
        Lost.Set(1, 100, 5, 0, null);
        Until(() => Lost.IsOpen);
        Lost.btnContinueOk.Click();
        World.Run(1);
        // Each value is the question expected before the next press. Back closes the question
        // about rubies, then asks whether to stop, closes that, and asks again; the lost play and
        // its scene stay throughout.
        foreach (var question in (string[])["이동 5번 더", "", "여기서 그만할까요?", "", "여기서 그만할까요?"])
        {
            Assert.Equal((question, true, "05.Puzzle"), (popup.IsOpen ? popup.text : "", Lost.IsOpen, World.Scenes.Active.Name));
            PressEscape(30);
        }
        Lost.GoBack();
        World.Run(1);
        // Agreeing to the question is what finally leaves the scene.
        popup.btnDoubleOk.Click();
        Until(static () => World.Current.Scenes.Active.Name != "05.Puzzle");
    }

    /// <summary>Each paid continue asks, also in the same play.</summary>
    [Fact]
    public void EachContinuationAsksBeforeItTakesRubies()
    {
        var popup = CommonUIInstance.instance.popup;
        Open(1);
        Possessions.Instance.Take(new SMonetary { t = 900 });
        var left = 900;
        // Two continues in one play and a third in a new one take the rubies from 900 to 800, 700
        // and 600.
        foreach (var isNew in (bool[])[false, false, true])
        {
            if (isNew) Part<PuzzleGamePresenter>().PlayGame();
            Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
            Play.remainedMoves.Value = 0;
            Until(() => Lost.IsOpen);
            Lost.Set(1, 100, 5, 0, null);
            Until(() => Lost.IsOpen);
            Lost.btnContinueOk.Click();
            World.Run(0.5f);
            // The question is open and the rubies are still untouched.
            Assert.Equal((true, "이동 5번 더", left), (popup.IsOpen, popup.text, PlayerInfo.Instance.monetary.aToken));
            popup.btnDoubleOk.Click();
            World.Run(0.5f);
            // Lowers the expected amount and compares it in the same step, ready for the next
            // round.
            Assert.Equal(left -= 100, PlayerInfo.Instance.monetary.aToken);
        }
    }

    /// <summary>
    /// The second column lists tips that must fit the stage, the third those that must not. An
    /// empty list checks nothing.
    /// </summary>
    [Theory]
    [InlineData(7, "", "2 12 13")]
    [InlineData(9, "1", "14")]
    [InlineData(21, "12 14", "2 13")]
    [InlineData(15, "4", "2 11 12 13 15")]
    [InlineData(24, "13", "2")]
    [InlineData(51, "14", "1")]
    public void TipsSpeakOfWhatIsThere(int stage, string said, string unsaid)
    {
        Open(stage);
        // Gives the same skill to every stage, so that tips which depend on it don't vary with the
        // player.
        Play.perfSkillActuator_.SetPerfSkill(new SPerfSkill { skillIndex = 201, block = 2, type = 2, needBlock = 20 });
        Assert.All(Numbers(said), static tip => Assert.True(FailTip.Fits(tip), $"tip {tip}"));
        Assert.All(Numbers(unsaid), static tip => Assert.False(FailTip.Fits(tip), $"tip {tip}"));
        // The challenge forbids the skill, so tip 14 must no longer fit, even in a stage where it
        // did before.
        Play.SetChallengeRule(EChallengeRule.NoPerfSkill);
        Assert.False(FailTip.Fits(14));

        static IEnumerable<int> Numbers(string list) => list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse);
    }

    [Fact]
    public void TipsHelpWhoIsPractisedAndHasNoItems()
    {
        Open(41);
        int[] items = [9, 10, 11], basics = [4, 5, 6];
        Assert.All(items, static tip => Assert.True(FailTip.Fits(tip), $"tip {tip}"));
        // Changes the items alone and keeps the rest of the balance.
        Possessions.Instance.Take(PlayerInfo.Instance.monetary with { gItems = [0, 0, 0] });
        // Leaves the chapter with a record of this one stage. Together with the empty stock, it
        // rules out both groups of tips.
        PlayerInfo.Instance.puzzle.chapterInfoContainer[PuzzleDataTable.ConvertPuzzleStageToChapter(41)] = new SChapters { stages = [new SPuzzleStage { stage = 41 }] };
        Assert.All([.. items, .. basics], static tip => Assert.False(FailTip.Fits(tip), $"tip {tip}"));
    }

    [Fact]
    public void TheSwitchesOfTheSoundGoWithTheNextTouch()
    {
        Open(1);
        var panel = Part<UIPuzzleCommonHud>().Object.Find("Settings")!;
        // The button that opens the panel is the sibling directly before it.
        var opener = panel.Parent!.Children[panel.SiblingIndex - 1].Get<Button>()!;
        Until(() => World.Single<UiInput>().CanReach(opener));
        Tap(opener);
        Assert.True(panel.IsShown);
        // Touching a switch inside must leave the panel open. The tap in the middle of the screen,
        // which is outside it, closes it.
        Tap(panel.GetBelow<Button>()!);
        Assert.True(panel.IsShown);
        new Hand(World, () => World.Run(0.1f)).Tap(World.Single<Display>().Size / 2);
        Assert.False(panel.IsShown);

        void Tap(Button button)
        {
            var place = TutorialPlaces.PixelsOf(button.Box);
            new Hand(World, () => World.Run(0.1f)).Tap(place.Min + place.Size / 2);
        }
    }

    [Fact]
    public void AClickAnywhereHastensTheBonus()
    {
        Open(1);
        Play.SetState(EPuzzleState.Bonus);
        World.Run(1);
        var size = World.Single<Display>().Size;
        // Walks through the middles of a grid of ten by ten. The division i / 10 drops its
        // remainder and gives the column, and i % 10 gives the row: 37 becomes 35 percent across
        // and 75 percent up.
        for (var i = 0; i < 100; i++)
            Assert.Equal("Skip bonus", World.Single<UiInput>().Find(new Vector2(i / 10 + 0.5f, i % 10 + 0.5f) / 10 * size)?.GetAbove<Button>()?.Object.Name);
        new Hand(World, () => World.Run(0.1f)).Tap(size / 2);
        // The tap must at least double the speed, and the result must find the clock back at 1.
        Assert.InRange(World.Clock.Scale, 2, 100);
        Until(() => Play.state.CurrentValue == EPuzzleState.Result);
        World.Run(0.1f);
        Assert.Equal(1, World.Clock.Scale);
        Assert.DoesNotContain("Skip bonus", Seen(Part<UIPuzzleCommonHud>()));
    }

    [Fact]
    public void WhatNowIsAskedOverTheBoard()
    {
        Open(1);
        Lost.Set(1, 500, 5, 0, null);
        // The board's middle moves with the shape of the window, so the comparison is repeated for
        // narrow and wide ones.
        foreach (var window in (Vector2[])[new(1024, 768), new(1280, 720), new(1920, 800)])
        {
            World.Single<Display>().Size = window;
            World.Run(0.5f);
            Assert.Equal(Part<UIPuzzleCommonHud>().boardCenterPos.Object.Position.X, Lost.Object.GetBelow<WindowFrame>()!.Object.Position.X, 0.01f);
        }
    }

    [Fact]
    public void ALostPlayGoesOnWithTheMovesThatWereOffered()
    {
        Open(1);
        Play.remainedMoves.Value = 0;
        Until(() => Lost.IsOpen);
        Assert.Contains("이동 5번 더", Texts(Lost));
        Lost.btnContinueOk.Click();
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
        // The play had 0 moves left, so these 5 are just what the button promised.
        Assert.Equal((5, false), (Play.remainedMoves.Value, Lost.Object.IsShown));
    }

    [Theory]
    [InlineData(0.9f, true)]
    [InlineData(0.5f, false)]
    public void OnlyACloseLossIsCalledClose(float share, bool isClose)
    {
        const int battle = 50;
        Open(battle);
        // 90 percent of the points for the first star counts as close, and half of them doesn't.
        // The score must be there before the window is set, because the words are chosen from it.
        Play.curScore.Value = (int)(PuzzleDataTable.GetPuzzleLevelInfo(battle).score_1 * share);
        Lost.Set(1, 500, 5, 0, null);
        Assert.Equal(isClose, Texts(Lost).Any(static text => text.Contains("아까웠어요", StringComparison.Ordinal)));
    }

    /// <summary>The fee is paid once for each grade.</summary>
    [Fact]
    public void AFailedExamSaysThatTheNextTryIsFree()
    {
        Open(100_201);
        // The kind of play is changed before Set fills the window with its texts.
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.License;
        Lost.Set(1, 500, 5, 0, null);
        Assert.Contains("다음 도전은 무료예요!", Texts(Lost));
    }

    /// <summary>Dance time has a film of its own with the same performer, which must make way for the film of a lost play.</summary>
    [Fact]
    public void APlayLostInDanceTimeShowsTheDisappointedDancer()
    {
        var films = OpenDanceTime();
        Play.remainedMoves.Value = 0;
        Until(() => Play.state.CurrentValue == EPuzzleState.GameOver);
        World.Run(1);
        // The dance is over, its world is out of sight, and the player's dancer is shown in the
        // other film.
        Assert.Equal((false, false, true), (Play.danceActuator_.IsDanceTimeNow, PuzzleWorld.instance.IsSeen, films.playerAvatar_!.Object.IsVisible));
    }

    [Fact]
    public void WhatDanceTimeIsWorthIsReadBeforeTheScoreCountsIt()
    {
        OpenDanceTime();
        // The labels are collected once, but their texts are read at each check, so the same list
        // serves both moments.
        var labels = Part<PuzzleDanceTimeFx>().Object.AllBelow<Label>();
        World.Run(0.7f);
        // The play's score already contains the bonus, so the label must first show the score
        // without it, and the full sum two seconds later.
        Assert.True(IsShown(Play.curScore.Value - Play.danceActuator_.CalcDanceTimeBonusScore()));
        World.Run(2);
        Assert.True(IsShown(Play.curScore.Value));

        bool IsShown(int score) => labels.Exists(label => label.Text == $"{score:#,##0}");
    }

    /// <summary>A player who closes the advert gets nothing; one who has watched it must wait for the next.</summary>
    [Fact]
    public void AnAdvertPaysForAContinue()
    {
        var adverts = AdsManager.instance;
        // The advert's state has to be there before Init reads it.
        adverts.advState = [new SAdvState { advNo = (int)EAdsKey.FREE_STAGE_BUY_MOVES }];
        adverts.Init();
        Open(1);
        Play.remainedMoves.Value = 0;
        Until(() => Lost.IsOpen);
        var free = Part<FreeContinue>();
        // Without a server, a continue costs nothing, so no advert is offered for it.
        Assert.False(free.Object.IsShown);
        // With a price of 9 there is something to save, so the advert is offered.
        Lost.Set(1, 9, 5, 0, null);
        Until(() => Lost.IsOpen);
        Watch();
        EscapeManager.instance.EscapePop();
        // Leaving the advert early keeps the play lost, and a message has to be confirmed before
        // the next try.
        Assert.True(Lost.IsOpen);
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(1);
        Watch();
        // Long enough for the advert to run to its end.
        World.Run(10);
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
        // The timer is now running, which holds back the next advert.
        Assert.Equal((5, true), (Play.remainedMoves.Value, adverts.GetAdsConditionByKey(EAdsKey.FREE_STAGE_BUY_MOVES)!.isTimer));

        // Starts the advert and agrees to the question, but doesn't wait for its end, so that the
        // caller can break it off.
        void Watch()
        {
            free.btnFree.Click();
            World.Run(1);
            CommonUIInstance.instance.popup.btnDoubleOk.Click();
            World.Run(1);
        }
    }

    /// <summary>A board that no deal can save is lost for good, so nothing is sold for it.</summary>
    [Fact]
    public void NoContinueIsOfferedForABoardWithoutMoves()
    {
        Open(1);
        // Clears the board except for two blocks side by side in the bottom row. Three are needed
        // for a match, so no shuffle can help. The copy is needed because killing a block changes
        // the list of rented ones.
        foreach (var block in BlockManager.instance.rentedBlocks.ToArray())
        {
            if (block.baseTile!.LocalPlace is not { X: 0 or 1, Y: 0 })
                block.KillSelfSilently(false);
        }
        // Without targets the spawners can't fill the board up again.
        PzlBoardManager.instance.spawners.ForEach(static spawner => spawner.targetTile_ = null);
        Until(() => Lost.IsOpen);
        Assert.False(Lost.btnContinueOk.Object.IsShown || Lost.btnContinueSale.Object.IsShown);
        Assert.Contains("더 움직일 수 있는 블록이 없어요!", Texts(Lost));
    }

    [Fact]
    public void WithoutEnoughRubiesNothingIsAskedOfTheServer()
    {
        Open(1);
        // One ruby short of the price.
        Possessions.Instance.Take(new SMonetary { t = 99 });
        Lost.Set(1, 100, 5, 0, [1, 0, 2]);
        World.Run(1);
        // After a second the window can't be pressed yet, so the click below has to wait for it.
        Assert.False(Lost.IsOpen);
        Until(() => Lost.IsOpen);
        Lost.btnContinueOk.Click();
        World.Run(1);
        Assert.Equal("루비가 부족해요!", CommonUIInstance.instance.popup.text);
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(1);
        Assert.True(Lost.IsOpen);
        // The state is still Idle because the window was set directly and the play itself wasn't
        // lost. The rubies are untouched.
        Assert.Equal((EPuzzleState.Idle, 99), (Play.state.CurrentValue, PlayerInfo.Instance.monetary.aToken));
    }

    [Fact]
    public void WhoeverHasFewerRubiesThanTheGameThoughtCanChooseAgain()
    {
        Open(1);
        // The server refuses the purchase and reports a balance of 99, while the game itself
        // believes in 300.
        new FakeServer().Refuse<FNetProtocol.PuzzleNormalStageBuyMoves.Req>(ApiError.NotEnoughRubies)
            .On((FNetProtocol.GetPlayerBalance.Req _) => new FNetProtocol.GetPlayerBalance.Ack { balance = new() { t = 99 } }).Headers[ApiHeaders.Changes] = "8";
        ANetManager.Instance.playerSession.token = "token";
        Part<PuzzleGamePresenter>().gameOperator_ = NormalGameOperator.instance;
        ANetManager.Instance.Hear(new Stamp(7, 7, 0), static () => Possessions.Instance.Take(new SMonetary { t = 300 }));
        Lost.Set(1, 100, 5, 0, null);
        Until(() => Lost.IsOpen);
        Lost.btnContinueOk.Click();
        World.Run(1);
        CommonUIInstance.instance.popup.btnDoubleOk.Click();
        World.Run(1);
        // While the message stands, the window behind it takes no presses. Confirming it opens the
        // choices again with the corrected balance.
        Assert.Equal(("루비가 부족해요!", false), (CommonUIInstance.instance.popup.text, Lost.IsOpen));
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(1);
        Assert.Equal((true, 99), (Lost.IsOpen, PlayerInfo.Instance.monetary.aToken));
    }

    [Fact]
    public void OnlyTheFirstTwoKindsOfBonusBombsAreShown()
    {
        Open(1);
        Lost.Set(1, 100, 5, 0, [1, 0, 2, 3]);
        Until(() => Lost.IsOpen);
        // Of 1, 0, 2 and 3, the empty kind is skipped, and the first two that remain are shown as
        // "x1" and "x2"; the 3 is left out.
        Assert.Empty(new[] { "x1", "x2" }.Except(Texts(Lost)));
        Assert.DoesNotContain("x3", Texts(Lost));
        // Sets the window without bombs, which must remove the ones shown before.
        Lost.Set(1, 100, 5, 0, null);
        Until(() => Lost.IsOpen);
        Assert.DoesNotContain("x1", Texts(Lost));
    }

    [Fact]
    public void APauseStopsTheTimeUntilThePlayerComesBack()
    {
        Open(1);
        var game = Part<PuzzleGamePresenter>();
        game.ConfirmToGoHome();
        World.Run(1);
        Assert.Equal((0, true), (World.Clock.Scale, Popup.exitPopup.Object.IsVisible));
        EscapeManager.instance.EscapePop();
        World.Run(1);
        Assert.Equal((1, false), (World.Clock.Scale, Popup.exitPopup.Object.IsVisible));

        // Marks the old play, so that a count of 0 below can come from nothing but a new one.
        Play.accumUsedMoves.Value = 3;
        game.ConfirmToGoHome();
        World.Run(1);
        Popup.exitPopup.btnRestart.Click();
        Until(() => Play.accumUsedMoves.Value == 0 && Play.state.CurrentValue == EPuzzleState.Idle);
        Assert.Equal(1, World.Clock.Scale);
    }

    [Fact]
    public void BackLeadsOutOfWhatThePlayerIsInTheMiddleOf()
    {
        Open(1);
        var (question, root) = (Popup.exitPopup, CommonModulesInstance.instance);
        // The first stage has no items yet, so the hammer must be unlocked before it can be used.
        Play.itemActuator_.Unlock(EPuzzleItemType.ToyHammer);
        Play.UseItem(EPuzzleItemType.ToyHammer);
        World.Run(0.3f);
        Assert.Equal(PuzzleItemActuator.State.Waiting, Play.itemActuator_.state.CurrentValue);
        // Back puts the hammer away first and must not ask about leaving.
        EscapeManager.instance.EscapePop();
        Until(() => Play.state.CurrentValue == EPuzzleState.Idle);
        Assert.False(question.Object.IsShown);

        // First out of the rewards, then out of the stage.
        Play.SetState(EPuzzleState.Result);
        // Presses back up to eight times, a second apart, and stops when the main scene is
        // reached. At no step may the question about leaving appear.
        for (var i = 0; i < 8 && root.sceneType == ESCENE_TYPE.INGAME; i++)
        {
            World.Run(1);
            EscapeManager.instance.EscapePop();
            Assert.False(question.Object.IsShown);
        }
        Assert.Equal(ESCENE_TYPE.MAIN, root.sceneType);
    }

    /// <summary>
    /// Stage 1 counts moves and loses nothing while the player is away, so its clock runs on; stage
    /// 5 is played against time.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(5, 0)]
    public void OnlyAPlayAgainstTimeStopsWhenThePlayerLooksElsewhere(int stage, float speed)
    {
        Open(stage);
        World.Single<Display>().IsFocused = false;
        World.Run(0.5f);
        Assert.Equal(speed, World.Clock.Scale);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLooksElsewhereAfterALostPlayFindsItWaiting(bool isBegunAnew)
    {
        Open(5);
        Play.SetState(EPuzzleState.GameOver);
        World.Single<Display>().IsFocused = false;
        World.Run(0.5f);
        // Nothing is at stake in a lost play, so the clock runs on without the player's attention.
        Assert.Equal(1, World.Clock.Scale);
        if (isBegunAnew) ANetManager.GameOperator().PlayGame();
        else Play.SetState(EPuzzleState.Continue);
        // The display still has no focus, so the play must pause by itself as soon as it goes on
        // or begins anew.
        Until(static () => World.Current.Clock.Scale == 0);
    }

    [Fact]
    public void TheClearWaitsForTheLastBlockOnItsWay()
    {
        Open(1);
        Play.SetState(EPuzzleState.Clear);
        // The word must not come before the mission's count is full, although the state is already
        // Clear.
        World.Run(0.8f);
        Assert.DoesNotContain("word_clear", Seen(Part<UIPuzzleCommonHud>()));
        Play.curMsnBlockCollectCnt.Value = Play.msnTargetValue;
        World.Run(0.3f);
        Assert.Contains("word_clear", Seen(Part<UIPuzzleCommonHud>()));
    }

    /// <summary>The word for the win comes after the praise for the last turn: not at the same time, and not much later.</summary>
    [Fact]
    public void AWinIsCalledOnceTheLastTurnHasBeenPraised()
    {
        Open(1, static level => level.missionValue = 3);
        // Combo and rating are written during the turn, so that two kinds of praise are due when
        // it ends.
        Play.SetState(EPuzzleState.Play);
        Play.comboCnt.Value = 5;
        Play.danceRecord.great.Value++;
        foreach (var block in BlockManager.instance.rentedBlocks.Where(static block => block.productID == EBlockProductID.Norm1).Take(3).ToArray())
            block.KillSelfLoudly(true);
        // Counts the blocks at once, so that the win doesn't wait for them to reach the counter.
        Play.curMsnBlockCollectCnt.Value = Play.msnTargetValue;
        Until(() => Words().Contains("word_nice"));
        var began = World.Clock.Time;
        while (!Words().Contains("word_clear")) Frame();
        // Measures from the moment when the combo's word appears. Less than half a second would
        // cut the praise short, and more than one would make the win late.
        Assert.InRange(World.Clock.Time - began, 0.5f, 1);
        // For the next 60 frames the win stands alone, so no further praise may follow it.
        for (var i = 0; i < 60; i++, Frame()) Assert.Equal(["word_clear"], Words());

        string[] Words() => [.. Seen(Part<UIPuzzleCommonHud>()).Where(static name => name.StartsWith("word_", StringComparison.Ordinal)).Distinct()];
    }

    [Theory]
    [InlineData(EPuzzleState.Intro)]
    [InlineData(EPuzzleState.Clear)]
    [InlineData(EPuzzleState.Bonus)]
    [InlineData(EPuzzleState.Result)]
    public void WhatThePlayWasDoingEndsWhenItBeginsAgain(EPuzzleState interrupted)
    {
        Open(1);
        Play.SetState(interrupted);
        World.Run(0.3f);
        Part<PuzzleGamePresenter>().ConfirmToGoHome();
        World.Run(1);
        var states = new List<EPuzzleState>();
        Popup.exitPopup.btnRestart.Click();
        // Waits for the new play, so that the states of the interrupted one stay out of the list.
        Until(() => Play.state.CurrentValue == EPuzzleState.Load);
        // A subscription receives the current value first, which is why the list begins with Load.
        using var following = Play.state.Subscribe(states.Add);
        World.Run(6);
        // The whole order is compared, because a leftover step of the old play would show up as an
        // extra state in these six seconds.
        Assert.Equal([EPuzzleState.Load, EPuzzleState.Ready, EPuzzleState.Intro, EPuzzleState.Play, EPuzzleState.Idle], states);
        Assert.Empty(new[] { "Skip bonus", "Next stage", "word_clear", "icon_fast" }.Intersect(Seen(Part<UIPuzzleCommonHud>()).Concat(Seen(Part<PuzzleGamePresenter>()))));
    }

    [Fact]
    public void AStageComesOnWholeEvenWhenItBeginsAgainWhileComingOn()
    {
        Open(1);
        // The length of an undisturbed entrance serves as the measure for the second one.
        var first = EntranceSeconds();
        Part<PuzzleGamePresenter>().GoNextStage();
        Until(() => Play.state.CurrentValue == EPuzzleState.Ready);
        // Breaks into the entrance shortly after its beginning. The next one must take its full
        // time again and not the remainder.
        World.Run(0.1f);
        Assert.Equal(first, EntranceSeconds(), 0.05);

        // Begins the stage anew and measures the time from Ready to Intro.
        double EntranceSeconds()
        {
            Part<PuzzleGamePresenter>().GoNextStage();
            Until(() => Play.state.CurrentValue == EPuzzleState.Ready);
            var start = World.Clock.Time;
            Until(() => Play.state.CurrentValue == EPuzzleState.Intro);
            return World.Clock.Time - start;
        }
    }

    [Fact]
    public void ALicensePlayCantBeginAgain()
    {
        Open(1);
        // The two windows learn of the license in different ways: the exit window from the kind of
        // popup, the lost play from the player's game type.
        Popup.PopupEnter(EPuzzlePopupType.ExitLicense);
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.License;
        Lost.Set(0, 0, 5, 0, null);
        Assert.False(Popup.exitPopup.btnRestart.Object.IsShown || Lost.btnRestart.Object.IsShown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhoPaidAHeartIsToldThatItIsLost(bool hasPaid)
    {
        Open(1);
        // Has to be set before the window opens, since its text depends on it.
        PlayerInfo.Instance.puzzle.hasPaidHeart = hasPaid;
        Popup.PopupEnter(EPuzzlePopupType.Exit);
        Assert.Equal(hasPaid, string.Concat(Texts(Popup.exitPopup)).Contains("하트"));
    }

    /// <summary>
    /// Opens stage 14 and brings it into dance time by killing as many blocks with dance souls as
    /// the dance needs. Returns the loader once the dance is on.
    /// </summary>
    private PuzzleFxLoader OpenDanceTime()
    {
        Open(14);
        var films = Part<PuzzleFxLoader>();
        // The films must be loaded first, or there would be nothing to show when the dance begins.
        Until(() => films.isReady);
        Play.curScore.Value = 40_000;
        Play.SetState(EPuzzleState.Play);
        foreach (var block in PzlBoardManager.instance.Tiles.Values.Select(static tile => tile.block).OfType<NormBlock>().Take(DanceActuator.COLLECT_MAX_CNT).ToArray())
        {
            // The soul has to be attached before the block dies, because its death is what
            // collects it.
            block.AttachDanceSoul();
            block.KillSelfLoudly(true);
        }
        Until(() => Play.danceActuator_.IsDanceTimeNow);
        return films;
    }
}
