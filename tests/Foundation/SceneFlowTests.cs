/*
 * Drives changes of scene through CommonModulesInstance and CommonUIInstance and checks what the
 * player sees meanwhile. The constructor defines small scenes and starts in the main one. Each
 * test then asks for a change, moves time on and looks at the active scene, the scene type and
 * whatever still covers the screen. Failing scenes, a return to the launcher in mid-change and
 * competing fades must all end with a screen that the player can use or that is covered as asked.
 */
namespace GameLib.Tests;

public sealed class SceneFlowTests : GameFixture
{
    public SceneFlowTests()
    {
        foreach (var name in (string[])["01.Launcher", "02.Main", "04.Street", "Menu"]) World.Scenes.Define(name, () => _ = new SceneObject(name));
        World.Scenes.Define("05.Puzzle", BuildInSteps);
        World.Scenes.Open("02.Main");
        // Opening a scene directly doesn't go through OpenScene, so the type is set to match it.
        // The first test expects MAIN as the previous type.
        Root.RefreshSceneType(ESCENE_TYPE.MAIN);
        Frame();
    }

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>
    /// One of the three is enough to keep the player from the scene, so "not covered" means that
    /// all of them are gone.
    /// </summary>
    private bool IsCovered => Ui.isSceneLoading || Ui.instanceCanvas.Object.Find("touchBlocking")!.IsShown || Ui.instanceCanvas.Object.Find("imgFade")!.IsShown;

    [Fact]
    public void ChangeOfSceneIsCoveredToItsEndAndAnotherHasToWait()
    {
        CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        // Comes in the same moment as the first request and must be ignored, as the types below
        // show.
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
        Assert.Equal((ESCENE_TYPE.MAIN, ESCENE_TYPE.INGAME), (Root.previousSceneType, Root.sceneType));

        // The old scene stays active for at least 0.8 seconds. By 1.3 seconds the puzzle has taken
        // over, but it is still covered, so the next request is refused too.
        World.Run(0.8f);
        Assert.Equal("02.Main", World.Scenes.Active.Name);
        World.Run(0.5f);
        Assert.Equal("05.Puzzle", World.Scenes.Active.Name);
        Assert.True(IsCovered);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);

        World.Run(2);
        Assert.False(IsCovered);
        Assert.Equal(("05.Puzzle", ESCENE_TYPE.INGAME), (World.Scenes.Active.Name, Root.sceneType));
        CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
        Assert.Equal(ESCENE_TYPE.STREET, Root.sceneType);
    }

    [Fact]
    public void ReturnToLauncherWinsAtEveryMoment()
    {
        const float frame = 0.1f;
        // Interrupts the change at 25 moments, from 0 to 2.4 seconds after its start. Each later
        // round sets out from the launcher that the last one reached.
        for (var moment = 0; moment < 25; moment++)
        {
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
            World.Run(moment * frame, frame);
            // Stops game time as a pause would. The return must work regardless and set the scale
            // back to 1.
            World.Clock.Scale = 0;
            Ui.SetFadeInOut(true);
            // Cancelling the tweens can also strike the fade begun just before, so the return
            // can't count on that fade to uncover the screen.
            GameMasterInstance.ReturnToLauncher(World.Tweens.CancelAll);
            World.Run(3, frame);
            Assert.Equal(("01.Launcher", ESCENE_TYPE.LAUNCHER, false, 1f), (World.Scenes.Active.Name, Root.sceneType, IsCovered, World.Clock.Scale));
            // A half-built puzzle must not stay loaded beside the launcher.
            Assert.Single(World.Scenes.Loaded);
        }
    }

    [Theory]
    [InlineData(ESCENE_TYPE.INGAME, "05.Puzzle")]
    [InlineData(ESCENE_TYPE.STREET, "04.Street")]
    [InlineData(ESCENE_TYPE.PUZZLE_ENTRY, null)]
    public void SceneThatFailsLeadsToTheLauncher(ESCENE_TYPE type, string? broken)
    {
        // Replaces the constructor's definition. In the row with null nothing is replaced, and
        // PUZZLE_ENTRY must lead to the launcher all the same.
        if (broken != null) World.Scenes.Define(broken, BreakHalfWay);
        CommonModulesInstance.OpenScene(type);
        World.Run(5);
        Assert.Equal(("01.Launcher", false), (World.Scenes.Active.Name, IsCovered));
    }

    [Fact]
    public void LauncherThatFailsLeavesTheChoiceToThePlayer()
    {
        // The scene reads this variable whenever it is built, so the test can mend the launcher
        // without defining it again.
        var isBroken = true;
        World.Scenes.Define("01.Launcher", () =>
        {
            if (isBroken) throw new InvalidDataException("broken on purpose");
        });
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        World.Run(3);
        // The cover must be gone, or the player couldn't reach the popup's button.
        Assert.False(IsCovered);
        isBroken = false;
        Ui.systemPopup.btnConfirm.Click();
        World.Run(3);
        Assert.Equal(("01.Launcher", false, false), (World.Scenes.Active.Name, IsCovered, Ui.systemPopup.Object.IsShown));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FadeThatCoversWinsOverAnEarlierOneThatUncovers(bool isFromItsEnd)
    {
        var fade = Ui.instanceCanvas.Object.Find("imgFade")!;
        Ui.SetFadeInOut(true);
        World.Run(0.3f);
        // In one row the new cover is asked for by the callback at the end of the uncovering, in
        // the other 0.1 seconds into it. Neither may let the older fade hide the image afterwards.
        Ui.SetFadeInOut(false, isFromItsEnd ? static () => Ui.SetFadeInOut(true) : null);
        World.Run(0.1f);
        if (!isFromItsEnd) Ui.SetFadeInOut(true);
        World.Run(0.4f);
        Assert.Equal((true, 1f), (fade.IsShown, fade.Get<Image>()!.Tint.W));
    }

    [Theory]
    [InlineData(true, 0.2f)]
    [InlineData(false, 4.5f)]
    public void CurtainRisesWhenEverybodyIsDressedButNotNever(bool arrives, float seconds)
    {
        var (uploads, arrivals) = (World.Single<Uploads>(), World.Single<Arrivals>());
        // Marks the uploads as finished, so that only the awaited arrival holds the curtain down.
        uploads.HasDevice = uploads.IsComplete = true;
        arrivals.Await(Root);
        var isUp = false;
        Ui.WhenComplete(() => isUp = true);
        World.Run(1);
        Assert.False(isUp);
        if (arrives) arrivals.Arrive(Root);
        // After an arrival the curtain has 0.2 seconds to rise. Without one it must give up
        // waiting by 5.5 seconds, counting the second before.
        World.Run(seconds);
        Assert.True(isUp);
    }

    [Fact]
    public void ReloadedRootsRemoveThemselves()
    {
        var (root, ui) = (Root, Ui);
        // These stand for the roots that come again when a scene containing them is loaded. The
        // first ones must survive and remain the instances.
        var copies = new[] { new SceneObject("Root"), new SceneObject("Ui") };
        copies[0].Add(new CommonModulesInstance());
        copies[1].Add(new CommonUIInstance());
        World.Scenes.Open("Menu");
        Frame();
        Assert.Equal((root, ui, true), (Root, Ui, root.IsAlive && ui.IsAlive));
        Assert.DoesNotContain(copies, static copy => copy.IsAlive);
    }

    /// <summary>
    /// An iterator runs only as far as it is asked, so the exception comes in the middle of loading
    /// and not when the scene is opened.
    /// </summary>
    private static IEnumerable<float> BreakHalfWay()
    {
        yield return 0.5f;
        throw new InvalidDataException("broken on purpose");
    }

    private static IEnumerable<float> BuildInSteps()
    {
        for (var i = 0; i < 5; i++)
        {
            _ = new SceneObject($"Part {i}");
            // Reports 0, 0.2 and so on up to 0.8. The scene is complete when the iterator ends,
            // not when it reports 1.
            yield return i / 5f;
        }
    }
}
