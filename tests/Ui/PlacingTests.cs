/*
 * Checks how boxes get their size and place from anchors, margins and parents, and how a canvas
 * fits itself to a screen or to the viewport of a camera. Sizes and offsets are mostly read right
 * after a change, without a frame between, so the layout must be up to date whenever it is asked.
 * Frames pass only where the display or a camera has changed. Seen turns a box into a rectangle in
 * its parent's coordinates, whose origin is the middle of the parent in these tests.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class PlacingTests : UiFixture
{
    /// <summary>
    /// The smaller ratio to the reference of 1280 by 720 sets the scale. For 1024 by 768 the ratios
    /// are 0.8 and 1.07, so 0.8 counts, and the height becomes 768 / 0.8 = 960 units.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(3840, 2160, 1280, 720)]
    [InlineData(1024, 768, 1280, 960)]
    [InlineData(2560, 1080, 1706.67f, 720)]
    public void ACanvasShowsTheWholeReferenceAtEveryShape(float width, float height, float units, float unitsHigh)
    {
        var corner = Canvas.AddBox().Size(10, 10).At(Anchor.TopRight);
        World.Single<Display>().Size = new(width, height);
        Frame(2);
        Assert.Equal(units, Canvas.Box.Width, 0.01f);
        Assert.Equal(unitsHigh, Canvas.Box.Height, 0.01f);
        Near(new(width, height), PixelOf(corner, 1, 1), 0.1f);

        // With a match of 1 the height alone decides, so it is 720 units at whatever shape the row
        // gives.
        Canvas.Match = 1;
        Assert.Equal(720, Canvas.Box.Height, 0.01f);
    }

    [Fact]
    public void ABoxStaysTiedToItsAnchorsWhileOthersMoveIt()
    {
        var panel = Canvas.AddBox().Size(400, 300);
        var corner = panel.AddBox().Size(50, 40).At(Anchor.TopRight, -10, -20);
        // The margins go left, top, right, bottom: in a panel of 400 by 300 that leaves 400 - 1 -
        // 3 = 396 by 300 - 2 - 4 = 294.
        var filled = panel.AddBox().Fill(new Margins(1, 2, 3, 4));
        var strip = panel.AddBox().Along(Edge.Top, 60, 5);
        Assert.Equal(new Rect(-198, -146, 396, 294) with { X = -199, Width = 396 }, Seen(filled));
        Assert.Equal(new Rect(-195, 85, 390, 60), Seen(strip));
        Assert.Equal(new Rect(140, 90, 50, 40), Seen(corner));

        // A movement of the box and a change of its parent's size don't undo each other.
        corner.Object.LocalPosition += new Vector3(-100, 0, 0);
        panel.Size(600, 300);
        // The movement went into the offset, -10 - 100 = -110. The wider panel then carried its
        // right edge, and the box with it, 100 to the right, back to x = 140.
        Assert.Equal(new Vector2(-110, -20), corner.Offset);
        Assert.Equal(new Rect(140, 90, 50, 40), Seen(corner));
        Assert.Equal(new Vector2(596, 294), filled.Size);

        var before = Seen(filled);
        // A new pivot changes both the position and the area around it, and the two changes must
        // cancel out.
        filled.Pivot(0, 1);
        Assert.Equal(before, Seen(filled));
    }

    [Fact]
    public void HiddenPartsAndNewParentsArePlacedToo()
    {
        var panel = Canvas.AddBox().Size(400, 300).Hidden();
        var part = panel.AddBox().Fill(10);
        panel.Size(200, 100);
        Assert.Equal(new Vector2(180, 80), part.Size);

        var other = Canvas.AddBox().Size(50, 50);
        part.Object.SetParent(other.Object);
        Assert.Equal(new Rect(-15, -15, 30, 30), Seen(part));
    }

    [Fact]
    public void ACanvasFillsTheViewOfItsCameraWhereverThatGoes()
    {
        var camera = new SceneObject("Camera").Add(new Camera { Viewport = new Rect(0.5f, 0, 0.5f, 1), HalfHeight = 10 });
        var board = new SceneObject("Board").Add(new Canvas { Camera = camera });
        var corner = board.AddButton("button").Size(100, 100).At(Anchor.BottomLeft);
        camera.Object.LocalPosition = new Vector3(50, 20, -5);
        Frame();
        // The viewport is the right half of the screen, 640 by 720 pixels. Its width gives the
        // scale 0.5, so the canvas is 1280 by 1440 units, and the button of 100 units covers 50
        // pixels from x = 640, with its middle at (665, 25).
        Assert.Equal(new Vector2(1280, 1440), board.Box.Size);
        var center = camera.ToScreen(corner.Object.Position);
        Assert.True(Vector2.Distance(new(665, 25), center) < 0.01f, $"{center}");
        Assert.Equal(corner.Object, World.Single<UiInput>().Find(center));
        Assert.Null(World.Single<UiInput>().Find(center - new Vector2(40, 0)));

        // The canvas of the whole screen lies above this one.
        var cover = Canvas.AddBlocker();
        Assert.Equal(cover.Object, World.Single<UiInput>().Find(center));
    }

    private static Rect Seen(UiBox box)
    {
        // Area is relative to the box's own position, which is added here. Scale and rotation are
        // left out.
        var at = box.Object.LocalPosition;
        return box.Area with { X = box.Area.X + at.X, Y = box.Area.Y + at.Y };
    }

    private static void Near(Vector2 expected, Vector2 actual, float tolerance) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"{actual} in place of {expected}");
}
