using System.Numerics;

namespace GameLib.Tutorial;

/// <summary>Darkens the screen around what a lesson lights up, and keeps touches away from the dark.</summary>
public sealed class TutorialHoleController : UiPart
{
    private const float Darkness = 0.62f, Room = 8;

    /// <summary>How much of the darkness there is while nothing is lit. What the words speak of may lie anywhere, and has to be recognised.</summary>
    private const float Dusk = 0.5f;

    private const float LeaveSeconds = 0.25f;

    private readonly UiBox[] dark = new UiBox[4], closed = new UiBox[4];
    private Image frame = null!;
    private UiBox night = null!, doors = null!;

    /// <summary>Raised by a touch outside the area that can be touched.</summary>
    public event Action? Touched;

    /// <param name="area">The lit area, in the units of the lesson's own canvas, from its middle.</param>
    /// <param name="target">The area within it that can be touched; an empty one for nothing.</param>
    public void Set(Rect area, Rect target)
    {
        Object.IsShown = true;
        doors.Shown(true);
        night.Group().Opacity = area.Width > 0 ? 1 : Dusk;
        Surround(dark, area, Room);
        Surround(closed, target, target.Width > 0 ? Room : 0);
        frame.Shown(area.Width > 0);
        Put(frame.Box, area.Min - new Vector2(Room + 8), area.Max + new Vector2(Room + 8));
    }

    /// <summary>
    /// Called in each frame in which nothing is lit. It lets touches through, and brightens the screen a little more: gradually, since the
    /// next thing may be lit in a moment, and the screen would flicker.
    /// </summary>
    /// <returns>Whether some darkness is left.</returns>
    public bool Leave()
    {
        frame.Hidden();
        doors.Hidden();
        return (night.Group().Opacity -= World.Clock.RealDelta / LeaveSeconds) > 0;
    }

    protected override void Build()
    {
        (night, doors) = (this.AddBox("Night").Fill(), this.AddBox("Doors").Fill());
        for (var i = 0; i < dark.Length; i++) dark[i] = night.AddFill(Colour.Parse("#0A0420") with { W = Darkness }).Untouchable().Box;
        for (var i = 0; i < closed.Length; i++)
        {
            closed[i] = doors.AddTouchArea().Box;
            closed[i].Object.Add(new Button { IsSpringy = false }).OnPress(() => Touched?.Invoke());
        }
        frame = this.AddImage("lesson_light").Untouchable();
        frame.Opacity(0.55f).FadeTo(1, 0.5f).Ease(Ease.InOutSine).PingPong().RealTime();
    }

    /// <summary>Lays four panels around a hole, up to the edges of the screen.</summary>
    private void Surround(UiBox[] panels, Rect hole, float room)
    {
        var all = Box.Area;
        var min = Vector2.Clamp(hole.Min - new Vector2(room), all.Min, all.Max);
        var max = Vector2.Clamp(hole.Max + new Vector2(room), all.Min, all.Max);
        Put(panels[0], new(all.Min.X, max.Y), all.Max);
        Put(panels[1], all.Min, new(all.Max.X, min.Y));
        Put(panels[2], new(all.Min.X, min.Y), new(min.X, max.Y));
        Put(panels[3], new(max.X, min.Y), new(all.Max.X, max.Y));
    }

    private static void Put(UiBox box, Vector2 min, Vector2 max)
    {
        box.Size = Vector2.Max(Vector2.Zero, max - min);
        box.Offset = (min + max) / 2;
    }
}
