using System.Numerics;

namespace GameLib.Tests;

public sealed class LetterboxingTests : GameFixture
{
    /// <summary>The board's camera, for example, is off while the player reads a result.</summary>
    [Fact]
    public void ACameraThatWasOffFollowsTheWindow()
    {
        _ = CommonUIInstance.instance;
        World.Scenes.Define("Scene", static () => new SceneObject("Camera").Add(new Camera()));
        World.Scenes.Open("Scene");
        var camera = World.Single<Cameras>().Find("Camera")!;
        Assert.Equal(Rect.Unit, camera.Viewport);
        camera.IsEnabled = false;
        World.Single<Display>().Size = new Vector2(2048, 1536);
        Frame();
        camera.IsEnabled = true;
        Assert.Equal(Letterboxing.GetCorrectCameraRect(), camera.Viewport);
    }

    [Fact]
    public void TallScreenGetsBarsAndCamerasBetweenThemWhileItLasts()
    {
        var display = World.Single<Display>();
        display.Size = new Vector2(2048, 1536);
        var bars = CommonUIInstance.instance.letterboxing;
        World.Scenes.Define("Scene", static () =>
        {
            new SceneObject("Camera").Add(new Camera());
            new SceneObject("ProfileCamera").Add(new Camera());
        });
        World.Scenes.Open("Scene");
        var cameras = World.Single<Cameras>();
        var between = new Rect(0, 0.125f, 1, 0.75f);
        Assert.Equal((between, between, Rect.Unit), (Letterboxing.GetCorrectCameraRect(), cameras.Find("Camera")!.Viewport, cameras.Find("ProfileCamera")!.Viewport));
        // The interface lies between the bars, too, as pages and stories have buttons at the upper edge.
        Assert.Equal(between, CommonUIInstance.instance.instanceCamera.Viewport);
        Assert.Equal([(1280f, 120f), (1280f, 120f)], Shown());

        display.Size = new Vector2(1920, 1080);
        Frame();
        Assert.Equal((false, Rect.Unit), (bars.isHigherRatio, cameras.Find("Camera")!.Viewport));
        Assert.DoesNotContain(Shown(), static bar => bar.Item1 > 0 && bar.Item2 > 0);

        // Something covers the left edge.
        display.Unsafe = new Margins(96, 0, 0, 0);
        Assert.Equal(new Rect(0.05f, 0, 0.95f, 1), cameras.Find("Camera")!.Viewport);

        // A window manager may tile a wide window into a narrow column at once.
        display.Size = new Vector2(640, 720);
        Assert.Equal([(1280f, 360f), (1280f, 360f)], Shown());

        // Many screens are just a little taller. What decorates the bars must not hide the game.
        display.Size = new Vector2(1280, 800);
        Frame();
        var game = new Rect(0, 40, 1280, 720).Shrink(1);
        foreach (var part in bars.Object.Children.Where(static bar => bar.IsShown).SelectMany(static bar => bar.Children))
            Assert.False(TutorialPlaces.PixelsOf(part.Get<UiBox>()!).Meets(game), part.Name);

        IEnumerable<(float, float)> Shown()
        {
            Frame();
            return bars.Object.Children.Where(static bar => bar.IsShown).Select(static bar => (bar.Get<UiBox>()!.Width, bar.Get<UiBox>()!.Height)).ToList();
        }
    }
}
