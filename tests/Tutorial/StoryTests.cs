/*
 * Checks how stories are played, who stands on their stage, how their lines are shown and which of
 * them a player has seen. Whole stories run through LoadStory and StoryManager.Next, while stage,
 * actor and board are tried alone on a canvas of their own. No server takes part: the tests move
 * time themselves with Until and World.Run. What has been seen depends on PlayerInfo's playerSN,
 * which is therefore set before SeenStories is asked.
 */
namespace GameLib.Tests;

public sealed class StoryTests : GameFixture
{
    /// <summary>A second play could begin there, and the story lie over it for ever.</summary>
    [Fact]
    public void NothingBehindAStoryCanBeTouched()
    {
        GameScenes.Define(World.Scenes);
        var behind = new SceneObject("Behind").Add(new Canvas()).AddButton().Fill();
        // Shows that the button can be reached without a story, so that the refusals below are the
        // story's doing.
        Assert.True(World.Single<UiInput>().CanReach(behind));
        var isOver = false;
        CommonModulesInstance.instance.LoadStory(StoryManager.FirstStory, () => isOver = true);
        Until(() =>
        {
            // Checked before Next, because that call may end the story and uncover the button.
            Assert.False(World.Single<UiInput>().CanReach(behind));
            StoryManager.instance!.Next();
            return isOver;
        }, "the end of the story");
    }

    /// <summary>The next screen may be a play that is paused already, because the player looks at another window. The curtain must open nevertheless.</summary>
    [Fact]
    public void TheNextScreenIsTouchedOnlyWhenTheCurtainHasOpened()
    {
        GameScenes.Define(World.Scenes);
        var counters = CommonUIInstance.instance.topMenu;
        CommonModulesInstance.instance.LoadStory(StoryManager.FirstStory, () =>
        {
            counters.Show(EMonetaryViewType.Heart, _den_token: true, _help: true, _option: true, _is_inventory: true, EHelpTabType.ItemShop);
            // Stands for a play that is paused already: the curtain has to open although the
            // world's clock stands still.
            World.Clock.Scale = 0;
        });
        Until(static () => StoryManager.instance != null, "the story");
        Until(() =>
        {
            StoryManager.instance?.Next();
            // Waiting ends at the first reachable button, even a premature one, or once the menu
            // is shown and the story is gone. The two assertions then tell these apart: the first
            // fails if a button was reachable while the story still existed, the second if the
            // story went and left the buttons out of reach.
            return Reaches() || counters.Object.IsShown && StoryManager.instance == null;
        }, "the next screen");
        Assert.Null(StoryManager.instance);
        Assert.True(Reaches());

        bool Reaches() => counters.Object.AllBelow<Button>().Exists(World.Single<UiInput>().CanReach);
    }

    /// <summary>Each side of the stage has only two places. If a story needs more, somebody has to make room for the speaker.</summary>
    [Fact]
    public void WhoSpeaksStandsOnTheStage()
    {
        var stage = new SceneObject("Canvas").Add(new Canvas()).AddPart(new StoryAvatar());
        var stories = DialogDataTable.GetDialogIDs().Select(story => DialogDataTable.GetDialogues(story)!).ToArray();
        stage.AvatarPreloading(stories.SelectMany(story => story.Select(row => row.avatarIndex)).Distinct());
        foreach (var story in stories)
        {
            foreach (var row in story)
            {
                // The dialogue column does double duty: a number defined in EStoryFadeType is a
                // fade without a speaker, which empties the stage.
                var isSilent = Enum.IsDefined((EStoryFadeType)row.dialogue);
                if (isSilent) stage.AvatarAllExit();
                else stage.Start(stage.Set((EStoryState)row.inDirection, row.avatarIndex, row.motion, row.emoticon, row.face));
                World.Run(0.6f);
                // Whoever leaves says goodbye from outside.
                Assert.True(isSilent || row.inDirection == (int)EStoryState.EXIT || stage.Find(row.avatarIndex)!.IsOnStage, $"line {row.count} of story {row.dialogueID}");
            }
            // All stories share this stage, so it is cleared and given time before the next one;
            // otherwise leftover speakers would take up its places.
            stage.AvatarAllExit();
            World.Run(0.3f);
        }
    }

    /// <summary>Narrations vanish after 2.5 seconds, and nothing shows them again.</summary>
    [Fact]
    public void WordsInTheDarkAreShortEnoughToBeRead()
    {
        // A narration of 0 means that the row has none.
        var narrations = DialogDataTable.instance.tableDialog.Where(static row => row.narration != 0).Select(static row => DialogDataTable.GetDialogueLanguage(row.narration)).ToArray();
        Assert.NotEmpty(narrations);
        // Only letters count, not spaces or punctuation. Seventeen letters in 2.5 seconds are
        // about 7 a second; an eighteenth fails.
        Assert.DoesNotContain(narrations, static words => words.Count(char.IsLetter) > 17);
    }

    /// <summary>Two may play on one computer.</summary>
    [Fact]
    public void EachPlayerHasStoriesOfTheirOwn()
    {
        PlayerInfo.Instance.playerSN = 1;
        KnowTheStories();
        SeenStories.IsShowDue = true;
        // Changing the number is enough to switch players, without loading anything: both marks
        // made for player 1 must be absent for player 2.
        PlayerInfo.Instance.playerSN = 2;
        Assert.Equal((false, false), (SeenStories.Has(StoryManager.FirstStory), SeenStories.IsShowDue));
    }

    /// <summary>Older games noted them for everybody on the device.</summary>
    [Fact]
    public void StoriesOfBeforeCountForAllButNewPlayers()
    {
        PlayerInfo.Instance.playerSN = 1;
        // This key names no player, yet it counts as seen for player 1 until ForgetAll is called.
        World.Single<LocalStore>().Set("story_1000", 1);
        Assert.True(SeenStories.Has(StoryManager.FirstStory));
        SeenStories.ForgetAll();
        Assert.False(SeenStories.Has(StoryManager.FirstStory));
    }

    /// <summary>
    /// Runs for both sexes, as the avatar is dressed according to it.
    /// </summary>
    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    public void WhoeverSpeaksHasTheFaceOfTheLine(string sex)
    {
        var actor = new SceneObject("Canvas").Add(new Canvas()).AddPart(new StoryActor());
        actor.Dress(new SAvatarInfo { nick = "a", sex = sex });
        actor.Act(null, null, "worry");
        Until(() => actor.IsReady, "the actor");
        // Single also fails if a second rig is visible, so the mood read below is certainly the
        // speaker's.
        var rig = Assert.Single(World.Scenes.Active.Roots.AllBelow<Rig>(), static rig => rig.Object.IsVisible);
        Assert.Equal(Expression.Worry, rig.Mood);
        // A blink is drawn with a smile.
        rig[BodySwitch.Face] = (int)Expression.Blink;
        // With a worried mood, the switch gives back Sad although Blink was just written to it, so
        // a worried speaker doesn't smile while blinking.
        Assert.Equal(Expression.Sad, (Expression)rig[BodySwitch.Face]);
    }

    [Fact]
    public void ALineIsWrittenOnceItsPanelIsThereAndTheArrowAsksForATouchThen()
    {
        var board = new SceneObject("Canvas").Add(new Canvas()).AddPart(new StoryBoard());
        var arrow = board.Object.Find("icon_arrow_down")!;
        // Fifty letters are enough for the writing to be still going on after half a second, when
        // the arrow must be hidden. Skip then ends it early.
        board.Set(EStoryDirection.LEFT_A, "a", new string('a', 50));
        World.Run(0.15f);
        Assert.Equal(0, board.txtDialogue.Revealed);
        World.Run(0.35f);
        Assert.False(arrow.IsVisible);
        board.Skip();
        World.Run(0.1f);
        Assert.True(arrow.IsVisible);
    }
}
