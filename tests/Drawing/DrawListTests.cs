/*
 * Builds small scenes into a DrawList and checks what comes out: order, colours, batches,
 * clipping, repeats, gauges and memory. Most tests place a few objects, call Build or Shown, and
 * read list.Vertices, where four corners in a row make one quad. The helpers share the world, list
 * and camera of the test, which are new for each case. Building again replaces what the list held,
 * so a result has to be read before the next build.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class DrawListTests : IDisposable
{
    private readonly World world = new();
    private readonly DrawList list = new();
    private readonly Camera camera = new SceneObject("Camera").Add<Camera>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void LaterInOrderThenInTreeLiesOnTop()
    {
        var first = Ball(0);
        var second = Ball(1);
        var group = new SceneObject("Group").Add<DrawGroup>();
        var third = Ball(2, group.Object);
        Assert.Equal([0, 1, 2], Shown());
        first.Order = 1;
        Assert.Equal([1, 2, 0], Shown());
        group.Order = 5;
        // Order counts before the place in the tree. Though now last among its siblings, this ball
        // keeps order 0 and stays below the first with order 1, while the third inherits its high
        // place from the group with order 5.
        second.Object.SiblingIndex = 99;
        Assert.Equal([1, 0, 2], Shown());
        third.Object.IsShown = false;
        second.IsEnabled = false;
        Assert.Equal([0], Shown());
        first.Destroy();
        Assert.Equal([], Shown());
        second.IsEnabled = true;
        Ball(4);
        // The third ball is still hidden and the first destroyed. The new ball is added behind the
        // one that was moved to the end, so it lies on top.
        Assert.Equal([1, 4], Shown());
    }

    [Fact]
    public void GroupsFadeAndChooseLayersForAllBelow()
    {
        var outer = new SceneObject("Outer").Add(new DrawGroup { Tint = new(1, 1, 1, 0.5f), Layers = 2 });
        var inner = new SceneObject("Inner", outer.Object).Add(new DrawGroup { Tint = new(1, 1, 1, 0.5f) });
        Ball(0, inner.Object).Tint = new(1, 0, 0, 1);
        Shown();
        // Half of a half leaves a quarter, and 0.25 × 255 rounds to 64, which is 0x40. Alpha is in
        // the highest byte and red in the lowest, and red is already multiplied by alpha.
        Assert.Equal(0x40000040u, list.Vertices[0].Colour);
        // The ball has no layers of its own here. It takes layer 2 from the outer group, two
        // levels up, and shares none with this camera.
        camera.Layers = 1;
        Assert.Equal([], Shown());
        (camera.Layers, outer.Tint) = (2, new(1, 1, 1, 0));
        // The layers match again, but an alpha of zero must leave no quads at all, not invisible
        // ones.
        Assert.Equal([], Shown());
    }

    [Fact]
    public void SharedPagesAndEqualLooksAreDrawnInOneGo()
    {
        // Plain and adding balls take turns, so this would give ten batches if a different Blend
        // were enough to begin a new one.
        for (var i = 0; i < 10; i++) Ball(i).Material = i % 2 == 0 ? null : new Material { Blend = Blend.Add };
        Shown();
        Assert.Equal(1, list.Batches.Length);
        // The ten materials are separate objects with equal values, so batches must compare values
        // and not references. The ten balls from before are still there and make the first batch.
        for (var i = 0; i < 10; i++) Ball(i).Material = new Material { Grey = 1 };
        Shown();
        Assert.Equal([10, 10], list.Batches.ToArray().Select(b => b.QuadCount));
    }

    [Fact]
    public void MasksFadeWhatTheyHoldWhateverElseCutsIt()
    {
        // The fade takes the upper 4 units of an area from -5 to 5: opacity is full up to y = 1
        // and falls to 0 at y = 5. Corners are needed at y = 1 as well, or the fade would stretch
        // over the whole height. The shaped mask inside must not undo that.
        var outer = new SceneObject("List").Add(new Mask { Area = new Rect(-5, -5, 10, 10), Fades = new Margins(0, 4, 0, 0) });
        var inner = new SceneObject("Frame", outer.Object).Add(new Mask { Area = new Rect(-5, -5, 10, 10), Shape = TestPictures.Ball });
        new SceneObject("Picture", inner.Object).Add(new Sprite { Picture = TestPictures.Ball, Size = new(8, 20) });
        Build();
        var opacities = list.Vertices.ToArray().Select(static corner => (MathF.Round(corner.Position.Y), corner.Colour >> 24)).Distinct().Order();
        Assert.Equal([(-5, 255u), (1, 255u), (5, 0u)], opacities);
    }

    [Fact]
    public void MasksCutWhatReachesOut()
    {
        // The mask covers x from 0 to 2 and y from -1 to 1. The two angles cancel out, so the
        // picture lies level, from -1 to 3, and loses a quarter of its width on either side.
        var mask = new SceneObject("Mask") { LocalPosition = new(1, 0, 0), Angle = 90 }.Add(new Mask { Area = new Rect(-1, -1, 2, 2) });
        var inside = new SceneObject("Picture", mask.Object) { Angle = -90 }.Add(new Sprite { Picture = TestPictures.Ball, Size = new(4, 1) });
        Build();
        var (min, max) = Bounds();
        Assert.Equal((0, -0.5f, 2, 0.5f), (min.X, min.Y, max.X, max.Y));
        // The picture is cropped, not squeezed.
        Assert.Equal((TestPictures.Ball.Region.X + 0.25f * TestPictures.Ball.Region.Width) / TestPictures.Ball.Page.Width, MinU(), 3);

        // The mask is turned by 90 degrees, so 5 along its own y axis is 5 sideways in the world,
        // well out of its area.
        inside.Object.LocalPosition = new(0, 5, 0);
        Build();
        Assert.Equal(0, list.Vertices.Length);
        inside.Object.LocalPosition = default;
        (inside.Size, inside.Object.Angle) = (new(3, 3), 45 - 90);
        // The picture now stands at 45 degrees to the mask. Its half diagonal of about 2.12
        // exceeds the 1 + 1 to a corner of the mask, so the whole mask is filled and the bounds
        // are the mask's own.
        Build();
        (min, max) = Bounds();
        Assert.Equal((0, -1, 2, 1), (min.X, min.Y, max.X, max.Y));
    }

    [Fact]
    public void PartsBeyondAPictureRepeatIt()
    {
        // The second rectangle counts in pictures. It begins in the middle of one, so the first
        // quad is half a unit wide and the next ones begin at 0.5, 1.5 and 2.5.
        var drawer = new SceneObject("Drawer").Add(new Drawer(l => l.Draw(TestPictures.Ball, new Rect(0, 0, 3, 1), new Rect(0.5f, 0, 3, 1))));
        Build();
        Assert.Equal([0, 0.5f, 1.5f, 2.5f], Enumerable.Range(0, 4).Select(i => list.Vertices[i * 4].Position.X));
        // A part without a usable start or with a vast width has to draw nothing, since a quad for
        // each repeat would never come to an end.
        drawer.How = l => l.Draw(TestPictures.Ball, new Rect(0, 0, 3, 1), new Rect(float.NaN, 0, 1e30f, 1));
        Build();
        Assert.Equal(0, list.Vertices.Length);
    }

    [Theory]
    [InlineData(FillFrom.Left, 0.25f)]
    [InlineData(FillFrom.Top, 0.6f)]
    [InlineData(FillFrom.Clockwise, 0.125f)]
    [InlineData(FillFrom.Clockwise, 0.625f)]
    [InlineData(FillFrom.CounterClockwise, 0.875f)]
    [InlineData(FillFrom.Clockwise, 1f)]
    public void AGaugeCoversItsShare(FillFrom from, float share)
    {
        new SceneObject("Drawer").Add(new Drawer(l => l.DrawShare(TestPictures.Ball, new Rect(-1, -1, 2, 2), from, share)));
        Build();
        var covered = 0f;
        for (var quad = 0; quad < list.Vertices.Length; quad += 4)
        {
            for (var i = 0; i < 4; i++)
            {
                var (a, b) = (list.Vertices[quad + i].Position, list.Vertices[quad + (i + 1) % 4].Position);
                // The shoelace formula: half the cross products of neighbouring corners add up to
                // the area. The sign depends on the winding, so quads that wind in opposite ways
                // would cancel out and fail the test.
                covered += (a.X * b.Y - a.Y * b.X) / 2;
            }
        }
        // The whole gauge measures 2 × 2 = 4, so a share of 0.625 must cover 2.5.
        Assert.Equal(share, MathF.Abs(covered) / 4, 3);
    }

    [Fact]
    public void CamerasLeadFromTheScreenToTheWorldAndBack()
    {
        world.Single<Display>().Size = new(1000, 500);
        (camera.HalfHeight, camera.Viewport) = (5, new Rect(0.5f, 0, 0.5f, 1));
        (camera.Object.LocalPosition, camera.Object.Angle) = (new(3, 1, 0), 90);
        // The right half of the window is 500 pixels high for 10 units, so 50 pixels make a unit,
        // and its middle at (750, 250) is where the camera stands. With the camera turned by 90
        // degrees, 50 pixels to the right lead one unit up, to (3, 2).
        Assert.Equal(new Vector3(3, 1, 0), camera.ToWorld(new(750, 250)));
        var place = camera.ToWorld(new(800, 250));
        Assert.Equal((3f, 2f), (MathF.Round(place.X, 3), MathF.Round(place.Y, 3)));
        Assert.Equal(800, camera.ToScreen(place).X, 2);
    }

    [Fact]
    public void SteadyFramesNeedNoMemory()
    {
        for (var i = 0; i < 200; i++) Ball(i);
        var blinker = Ball(0).Object;
        var text = new SceneObject("Text").Add<WorldText>();
        text.Layout.Text = "콤보 12";
        // Lets the first frames allocate what they need before anything is counted.
        for (var i = 0; i < 3; i++) Build();
        var garbage = Garbage.OfEach(() =>
        {
            for (var i = 0; i < 10; i++)
            {
                blinker.IsShown = !blinker.IsShown;
                Build();
            }
        });
        Assert.Equal(0, garbage);
    }

    private static Sprite Ball(float x, SceneObject? parent = null) =>
        new SceneObject("Ball", parent) { LocalPosition = new(x, 0, 0) }.Add(new Sprite { Picture = TestPictures.Ball });

    private void Build() => list.Build(world, camera);

    /// <summary>The x of each quad's centre, in the order in which they are drawn.</summary>
    private float[] Shown()
    {
        Build();
        // Corners 0 and 2 lie across from each other, so their mean is the centre.
        return [.. Enumerable.Range(0, list.Vertices.Length / 4).Select(i => (list.Vertices[i * 4].Position.X + list.Vertices[i * 4 + 2].Position.X) / 2)];
    }

    private (Vector3 Min, Vector3 Max) Bounds()
    {
        // Starts inside out, so that the first vertex sets both ends. That only works for scenes
        // within 9 units of the origin. Rounding removes the small errors that turning leaves.
        var (min, max) = (new Vector3(9), new Vector3(-9));
        foreach (var vertex in list.Vertices) (min, max) = (Vector3.Min(min, vertex.Position), Vector3.Max(max, vertex.Position));
        static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 4), MathF.Round(v.Y, 4), 0);
        return (Round(min), Round(max));
    }

    private float MinU()
    {
        var u = 9f;
        foreach (var vertex in list.Vertices) u = MathF.Min(u, vertex.Uv.X);
        return u;
    }

    private sealed class Drawer(Action<DrawList> how) : Drawn
    {
        public Action<DrawList> How { get; set; } = how;

        public override void Draw(DrawList list) => How(list);
    }
}
