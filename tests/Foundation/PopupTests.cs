/*
 * Drives the windows that the whole game shares, above all the message box, but also rewards,
 * notices, the fading cover and the typewriter. Callbacks add words to a list, and the tests
 * compare that list to see which callbacks ran, how often and in which order. World.Run lets time
 * pass, Frame passes a single frame, and Press holds a key for one frame and releases it for
 * another. Many waits are chosen to fall before, during or after an animation, so changing them
 * can change what a test proves.
 */
namespace GameLib.Tests;

public sealed class PopupTests : GameFixture
{
    /// <summary>
    /// What the callbacks have said, in order. xUnit makes a new instance for each test case, so it
    /// starts empty.
    /// </summary>
    private readonly List<string> answers = [];

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    [Fact]
    public void MessagesThatAreReplacedStillTellThatTheyAreGoneAndLeaveTheNewOneAlone()
    {
        Popup.SetPopup("A", () => answers.Add("a"));
        World.Run(0.5f);
        // Nobody has pressed a button of A, but its callback still runs, since the message is
        // gone.
        Popup.SetPopup("B", () => answers.Add("b"));
        // Message B is replaced before it can be seen.
        Frame();
        Popup.SetPopup("C", () => answers.Add("c"));
        World.Run(1);
        // C is on the screen and hasn't been answered, so its own callback must not have run along
        // with the others.
        Assert.Equal((true, "C", "a b"), (Popup.Object.IsVisible, Popup.text, string.Join(' ', answers)));

        Popup.btnSingleOk.Click();
        World.Run(0.5f);
        Assert.Equal((false, "a b c"), (Popup.Object.IsVisible, string.Join(' ', answers)));
    }

    /// <summary>
    /// The back key comes right after the box has been asked for, a little later, and when it has
    /// long been open.
    /// </summary>
    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.1f)]
    [InlineData(1)]
    public void BackKeyIsAnAnswerAtAnyMoment(float seconds)
    {
        // With the game's clock at a standstill, the box still has to open, take the key and
        // close.
        World.Clock.Scale = 0;
        Popup.SetPopup("question", () => answers.Add("yes"), () => answers.Add("no"));
        World.Run(seconds);
        // For a question the back key means no. For a plain message, further below, it means that
        // it has been read.
        Back();
        World.Run(0.5f);
        Assert.Equal((false, "no"), (Popup.Object.IsVisible, string.Join(' ', answers)));

        Popup.SetScrollPopup("message", () => answers.Add("read"));
        World.Run(seconds);
        Back();
        // There is no wait here: the message must be gone and its callback done within the two
        // frames of the key press.
        Assert.Equal((false, "no read"), (Popup.Object.IsVisible, string.Join(' ', answers)));
    }

    /// <summary>
    /// When a message offers a choice of two ways, the back key takes neither, unless it has a way of its own. That also holds when the
    /// message is shown again, and the next question has its usual buttons.
    /// </summary>
    [Fact]
    public void BackKeyTakesNeitherOfTwoWays()
    {
        // The three rounds answer the same choice with the back key, the left button and the right
        // button.
        for (var i = 0; i < 3; i++)
        {
            Popup.SetChoice("way", ("left", () => answers.Add("left")), ("right", () => answers.Add("right")));
            World.Run(0.5f);
            // A plain message covers the choice. Once it is read, the choice has to come back with
            // its own button texts, not the usual ones.
            Popup.SetPopup("late");
            World.Run(1);
            Popup.btnSingleOk.Click();
            World.Run(1);
            Assert.Equal(("way", "left", "right"), (Popup.text, Popup.btnDoubleCancel.Text, Popup.btnDoubleOk.Text));
            if (i == 0) Back();
            else (i == 1 ? Popup.btnDoubleCancel : Popup.btnDoubleOk).Click();
            World.Run(0.5f);
            Assert.False(Popup.Object.IsVisible);
        }
        // The last argument gives the back key a way of its own. Here the buttons have no
        // callbacks, so "back" can only come from the key.
        Popup.SetChoice("begun", ("left", null), ("right", null), () => answers.Add("back"));
        World.Run(0.5f);
        Back();
        World.Run(0.5f);
        // The first round added nothing, which shows that the back key took neither way.
        Assert.Equal(["left", "right", "back"], answers);
        // The texts "left" and "right" must not stick to the buttons when the next question uses
        // them.
        Popup.SetPopup("question", null, null);
        Assert.Equal((LanguageDataTable.GetUILanguage("UI_CANCEL"), LanguageDataTable.GetUILanguage("UI_CONFIRM")), (Popup.btnDoubleCancel.Text, Popup.btnDoubleOk.Text));
    }

    [Fact]
    public void CallbacksMayUseTheBoxAgain()
    {
        // Each callback opens the next box while the one before is still being answered or closed.
        // Closing must neither hide the new box nor wipe its text.
        Popup.SetPopup("first", () => Popup.SetPopup("second", () => Popup.CloseWindow(() => Popup.SetPopup("third")), null));
        World.Run(0.5f);
        Popup.btnSingleOk.Click();
        World.Run(0.5f);
        Assert.Equal("second", Popup.text);
        Popup.btnDoubleOk.Click();
        World.Run(1);
        Assert.Equal((true, "third"), (Popup.Object.IsVisible, Popup.text));
    }

    [Fact]
    public void QuestionIsAnsweredOnceAndStaysUntilItsCallbackCloses()
    {
        Popup.SetPopup("question", () => answers.Add("yes"), () => answers.Add("no"));
        World.Run(0.5f);
        // The first button pressed counts. The second press finds the question answered and does
        // nothing, though the box is still visible because the callback didn't close it.
        Popup.btnDoubleOk.Click();
        Popup.btnDoubleCancel.Click();
        World.Run(0.5f);
        Assert.Equal((true, "yes"), (Popup.Object.IsVisible, string.Join(' ', answers)));

        // This question is covered by a message and then everything is closed by force. It must
        // not come back, and neither of its callbacks may run.
        Popup.SetPopup("forgotten", () => answers.Add("late"), () => answers.Add("late"));
        World.Run(0.5f);
        Popup.SetPopup("news");
        World.Run(1);
        CommonUIInstance.instance.ForceUIExitAll();
        World.Run(0.5f);
        Assert.Equal((false, "yes"), (Popup.Object.IsVisible, string.Join(' ', answers)));
    }

    /// <summary>
    /// A message that takes the place of a question may be the late result of the message before, or tell of something else, such as a lost
    /// connection. The question comes back after it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void QuestionIsAskedAgainWhenWhatCameLateTookItsPlace(bool isOfMessageBefore)
    {
        // The question below replaces this message, whose callback then runs and brings "late" at
        // a moment when the question is already there.
        if (isOfMessageBefore) Popup.SetPopup("message", () => Popup.SetPopup("late"));
        World.Run(0.5f);
        Popup.SetPopup("question", () => Popup.CloseWindow(() => answers.Add("yes")), null);
        World.Run(1);
        // Here the late message comes from nowhere in particular and covers the open question
        // directly.
        if (!isOfMessageBefore) Popup.SetPopup("late");
        World.Run(1);
        Assert.Equal("late", Popup.text);
        Popup.btnSingleOk.Click();
        World.Run(0.5f);
        // Reading the message uncovers the question, which can still be answered as if nothing had
        // happened.
        Assert.Equal("question", Popup.text);
        Popup.btnDoubleOk.Click();
        World.Run(0.5f);
        Assert.Equal((false, "yes"), (Popup.Object.IsVisible, string.Join(' ', answers)));
    }

    [Fact]
    public void OfSeveralQuestionsNoneIsForgotten()
    {
        // Each question covers the one before, and none has been answered yet.
        foreach (var question in (string[])["A", "B", "C"])
        {
            Popup.SetPopup(question, () => Popup.CloseWindow(() => answers.Add(question)), null);
            World.Run(1);
        }
        for (var i = 0; i < 3; i++)
        {
            Popup.btnDoubleOk.Click();
            World.Run(1);
        }
        // They come back in reverse order, the last one asked being the first one answered.
        Assert.Equal((false, "C B A"), (Popup.Object.IsVisible, string.Join(' ', answers)));
    }

    [Fact]
    public void QuestionGoesWithItsSceneAndAMessageStaysUntilItIsRead()
    {
        // The question lies under a message when the scene is left. Only the message survives, and
        // its callback still runs when it is read.
        Popup.SetPopup("question", () => answers.Add("yes"), () => answers.Add("no"));
        World.Run(0.5f);
        Popup.SetPopup("message", () => Popup.SetPopup("last question", () => answers.Add("yes"), null));
        World.Run(1);
        CommonUIInstance.instance.LeaveScene();
        Popup.btnSingleOk.Click();
        World.Run(1);
        // This was asked after the change of scene, so it is shown. The first question would
        // appear here if it had not been dropped.
        Assert.Equal("last question", Popup.text);
        CommonUIInstance.instance.LeaveScene();
        World.Run(1);
        // Leaving a scene answers nothing: neither yes nor no was called for any of the questions.
        Assert.Equal((false, ""), (Popup.Object.IsVisible, string.Join(' ', answers)));
        // A question that is covered by a message doesn't come back after the scene has changed, either.
        Popup.SetPopup("question", () => answers.Add("yes"), null);
        Popup.SetPopup("message");
        World.Run(1);
        CommonUIInstance.instance.LeaveScene();
        // Reading the message would uncover the question if it were still remembered.
        Popup.btnSingleOk.Click();
        World.Run(1);
        Assert.False(Popup.Object.IsVisible);
    }

    [Fact]
    public void EnterAnswersAndThenTheFieldHasTheKeysAgain()
    {
        var field = CommonUIInstance.instance.instanceCanvas.AddTextField();
        // Submitting the field with Enter is what opens the question, so the same key press is
        // seen by both.
        field.OnSubmit(_ => Popup.SetPopup("question", () => Popup.CloseWindow(() => answers.Add("yes")), null));
        field.Focus();
        Frame();
        // The press that opens the question doesn't answer it, and text that is typed while it is shown goes nowhere.
        Press(Key.Enter);
        World.Run(0.5f);
        World.Input.ReportText('a');
        Frame();
        // A field that is opened over the question has the keys itself.
        var above = CommonUIInstance.instance.instanceCanvas.AddTextField();
        above.Focus();
        Press(Key.Enter);
        // The upper field had the keys, so Enter didn't reach the question beneath it.
        Assert.Empty(answers);
        above.Unfocus();
        Press(Key.Enter);
        World.Run(0.5f);
        World.Input.ReportText('b');
        Frame();
        // The "a" typed under the question is lost, and the "b" typed after it arrives without a
        // new click on the field.
        Assert.Equal((false, "yes", "b"), (Popup.Object.IsVisible, string.Join(' ', answers), field.Text));
    }

    /// <summary>People often press Enter once more after typing. So a question that comes then doesn't take Enter for a moment, and longer if it costs something.</summary>
    [Theory]
    [InlineData(false, false, 0.3f, true)]
    [InlineData(true, false, 0.3f, false)]
    [InlineData(true, false, 0.6f, true)]
    [InlineData(true, true, 1.2f, false)]
    [InlineData(true, true, 1.7f, true)]
    public void AQuestionThatCameWhileTypingIsReadFirst(bool isTyping, bool isPurchase, float seconds, bool isAnswered)
    {
        // Submitting the field asks the question, in the same frame as the Enter that ends the
        // typing.
        var field = CommonUIInstance.instance.instanceCanvas.AddTextField().OnSubmit(_ => Ask());
        if (isTyping)
        {
            field.Focus();
            Frame();
            Press(Key.Enter);
        }
        else
        {
            Ask();
        }
        // After typing, a plain question still ignores Enter at 0.3 seconds and takes it at 0.6,
        // while a purchase ignores it at 1.2 and takes it at 1.7. Without typing, 0.3 seconds are
        // enough.
        World.Run(seconds);
        // The question has to be open, or an Enter without effect would prove nothing.
        Assert.True(Popup.IsOpen);
        Press(Key.Enter);
        Assert.Equal(isAnswered ? ["yes"] : [], answers);

        void Ask()
        {
            if (isPurchase) Popup.SetPopupInAppBuy("question", EPresentType.RUBY, 1, () => answers.Add("yes"), null);
            else Popup.SetPopup("question", () => answers.Add("yes"), null);
        }
    }

    /// <summary>A question may lead to a purchase, whose yes lies where its own was.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void AYesThatIsPressedAgainBuysNothing(bool isKey, bool isReplaced)
    {
        void Buy() => Popup.SetPopupInAppBuy("thing", EPresentType.RUBY, 1, () => answers.Add("bought"), null);
        // The purchase either takes the place of the question straight from its callback or opens
        // after the question has closed. Both ways must protect it from a repeated yes.
        Popup.SetPopup("question", isReplaced ? Buy : () => Popup.CloseWindow(Buy), null);
        World.Run(1);
        // The place is measured once, while the question is shown, as a finger would stay where it
        // was.
        var yes = TutorialPlaces.PixelsOf(Popup.btnDoubleOk.Box);
        var hand = new Hand(World, () => Frame());
        // The first press answers the question and brings the purchase. The next two come about
        // 0.7 and 1.5 seconds after that and are ignored, and only the fourth buys.
        foreach (var isBought in (ReadOnlySpan<bool>)[false, false, false, true])
        {
            if (isKey) Press(Key.Enter);
            else hand.Tap(yes.Min + yes.Size / 2);
            Assert.Equal(isBought ? ["bought"] : [], answers);
            World.Run(0.7f);
            // As long as nothing is bought, the spot must still hit the yes button, so that the
            // taps are refused by the box and don't just miss. Afterwards the button no longer
            // takes them.
            Assert.Equal(isBought, World.Single<UiInput>().Find(yes.Min + yes.Size / 2)?.GetAbove<Button>() != Popup.btnDoubleOk);
        }
    }

    [Fact]
    public void EnterTakesRewardsAfterWhatLiesOverThem()
    {
        // The rewards are shown first and the message over them, so Enter belongs to the message
        // until it has been read.
        CommonUIInstance.instance.obtainWindow.Show([new SObtain(EPresentType.DEN, 5)], () => answers.Add("taken"));
        Popup.SetPopup("message", () => answers.Add("read"));
        World.Run(0.5f);
        for (var i = 0; i < 2; i++)
        {
            Press(Key.Enter);
            World.Run(0.5f);
            // One press takes one window, never both.
            Assert.Equal(i + 1, answers.Count);
        }
        Assert.Equal(["read", "taken"], answers);
    }

    [Fact]
    public void ScreenCoveredAndUncoveredAtOnceIsClear()
    {
        var ui = CommonUIInstance.instance;
        // The second call comes before the first fade has begun to show. Both callbacks still run,
        // in the order of the calls, and the cover doesn't stay.
        ui.SetFadeInOut(true, () => answers.Add("covered"));
        ui.SetFadeInOut(false, () => answers.Add("clear"));
        World.Run(1);
        Assert.Equal((false, "covered clear"), (ui.IsFading, string.Join(' ', answers)));
    }

    [Fact]
    public void CoverThatIsLiftedInItsOwnCallbackFadesAway()
    {
        var ui = CommonUIInstance.instance;
        ui.SetFadeInOut(true, () =>
        {
            answers.Add("covered");
            ui.SetFadeInOut(false);
        });
        while (answers.Count == 0) Frame();
        // The fade is still going after 0.1 seconds and over after 0.2, so the cover neither
        // vanishes at once nor hangs on when it is lifted from its own callback.
        World.Run(0.1f);
        Assert.True(ui.IsFading);
        World.Run(0.1f);
        Assert.False(ui.IsFading);
    }

    [Fact]
    public void ScreenStaysDarkBetweenTwoWindowsAndBrightensLittleByLittleAfterThem()
    {
        // Two rewards are queued, and the second is shown when the first is taken.
        for (var i = 0; i < 2; i++) CommonUIInstance.instance.obtainWindow.Show([new SObtain(EPresentType.DEN, 5)], () => answers.Add("taken"));
        World.Run(0.5f);
        var dark = Darkness();
        Press(Key.Enter);
        for (var i = 0; i < 15; i++)
        {
            Frame();
            // For half a second after the first reward the darkness may not flicker, which it
            // would if one window faded out before the next one darkened the screen.
            Assert.Equal(dark, Darkness(), 0.01f);
        }
        Press(Key.Enter);
        for (var i = 0; i < 15; i++)
        {
            Frame();
            // After the last reward the screen may brighten by at most a quarter per frame and
            // never get darker again.
            Assert.InRange(Darkness(), dark - 0.25f, dark);
            // Each frame is compared with the one before it, not with the start.
            dark = Darkness();
        }
        Assert.Equal((0, 2), (dark, answers.Count));
    }

    [Fact]
    public void WindowsKeepTheirOrderWhileTheScreenBrightens()
    {
        var ui = CommonUIInstance.instance;
        var above = ui.collectionPop.Object;
        ui.obtainWindow.Show([new SObtain(EPresentType.DEN, 5)]);
        World.Run(0.5f);
        ui.obtainWindow.OnExit();
        // The reward window is on its way out when it is told to refresh its order. It must keep
        // its place above the collection window until it is gone.
        ui.obtainWindow.RefreshOverDrow(true);
        Assert.True(ui.obtainWindow.Object.SiblingIndex > above.SiblingIndex);
    }

    [Fact]
    public void LettersComeOneByOneAlsoAfterALongerLine()
    {
        var label = CommonUIInstance.instance.instanceCanvas.AddLabel("", Styles.Body).Size(900, 100);
        var typing = label.Object.Add(new Typewriter());
        // Colour tags aren't letters, so this line has ten.
        typing.Type("<color=#F00>0123456789</color>");
        World.Run(0.15f);
        // The longer line is only partly typed when a shorter one replaces it. The count of
        // revealed letters has to start again, or the new line would be there at once.
        typing.Type("01234");
        Frame();
        // The new line has five letters, and some are still to come.
        Assert.Equal((false, 10 - 5), (typing.IsDone, label.Layout.LetterCount));
        Assert.InRange(label.Revealed, 0, 4);
        typing.Type("<color=#F00>012</color>");
        Assert.Equal(3, label.Layout.LetterCount);
    }

    /// <summary>
    /// Unlike a replaced message in the box, a replaced notice is dropped without its callback.
    /// </summary>
    [Fact]
    public void OnlyTheLastNoticeEnds()
    {
        var notice = CommonUIInstance.instance.noticeWindow;
        notice.Set(ENoticeType.Confirm, "first", () => answers.Add("first"));
        World.Run(0.5f);
        notice.Set(ENoticeType.Hint, "second", () => answers.Add("second"));
        Assert.Equal("second", notice.text);
        // Five seconds outlast both notices, so a late end of the first would show up in the
        // answers.
        World.Run(5);
        Assert.Equal((false, "second"), (notice.Object.IsVisible, string.Join(' ', answers)));
    }

    /// <summary>
    /// The time depends on the length of the text: three characters last about two seconds, the
    /// longer sentence just under four.
    /// </summary>
    [Theory]
    [InlineData("안녕!", 1.9f, 2.1f)]
    [InlineData("서버에 연결하는 중이에요. 잠시 후 다시 시도해 주세요.", 3.8f, 4)]
    public void ANoticeStaysUntilItIsRead(string text, float still, float gone)
    {
        var notice = CommonUIInstance.instance.noticeWindow;
        notice.Set(ENoticeType.Hint, text);
        World.Run(still);
        Assert.Equal(text, notice.text);
        // Both times count from the start, so only the difference is left to wait.
        World.Run(gone - still);
        Assert.Equal("", notice.text);
    }

    [Fact]
    public void WhoeverGoesOnHasReadANoticeUnlessItHasJustComeUp()
    {
        var notice = CommonUIInstance.instance.noticeWindow;
        var hand = new Hand(World, () => Frame());
        // The text is long, so that the notice doesn't end by itself before the second tap.
        notice.Set(ENoticeType.Hint, new string('가', 40));
        World.Run(0.1f);
        // A tap after a tenth of a second can't mean that the notice was read, so it stays.
        hand.Tap(default);
        World.Run(2);
        Assert.NotEqual("", notice.text);
        hand.Tap(default);
        World.Run(0.3f);
        Assert.Equal("", notice.text);
    }

    [Fact]
    public void ANoticeIsReadWhereItWasToldUnlessItSpeaksOfTheWay()
    {
        // Leaving clears what was told before, while a notice that comes up between leaving and
        // arriving survives the arrival.
        var notice = CommonUIInstance.instance.noticeWindow;
        notice.Set(ENoticeType.Hint, "here");
        var way = Ways.instance.SetOut()!;
        way.Leave();
        Assert.Equal("", notice.text);
        notice.Set(ENoticeType.Hint, "on the way");
        way.Arrive();
        Assert.Equal("on the way", notice.text);
    }

    /// <summary>How much of the screen's light is taken away by everything that darkens it.</summary>
    private static float Darkness()
    {
        var images = CommonUIInstance.instance.instanceCanvas.Object.AllBelow<Image>();
        // Counts visible plain images that are nearly black. Each lets through the rest of its
        // share, and the rests are multiplied: two covers of one half leave a quarter of the
        // light, so the darkness is 0.75.
        return 1 - images.Where(static image => image.Object.IsVisible && image is { IsPlain: true, Tint.X: < 0.1f }).Aggregate(1f, static (light, image) =>
        {
            var share = image.Tint.W;
            // An image inside fading groups is as faint as all of them together, so the opacity of
            // each group above it is multiplied in.
            for (var at = image.Object; at != null; at = at.Parent) share *= at.Get<DrawGroup>()?.Tint.W ?? 1;
            return light * (1 - share);
        });
    }

    private void Back() => Press(Key.Escape);

    /// <summary>
    /// The key is down for one frame and up for the next, so that a following press counts as a new
    /// one. Tests that measure time have to reckon with these two frames.
    /// </summary>
    private void Press(Key key)
    {
        World.Input.ReportKey(key, true);
        Frame();
        World.Input.ReportKey(key, false);
        Frame();
    }
}
