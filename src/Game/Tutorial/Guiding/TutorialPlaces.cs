using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>Finds what lessons point at, wherever it is shown, and where in the window it lies.</summary>
internal static class TutorialPlaces
{
    /// <summary>The visible object of a name, in any scene.</summary>
    public static SceneObject? Find(string name)
    {
        var scenes = World.Current.Scenes;
        foreach (var scene in scenes.Loaded)
        {
            if (Find(scene.Roots, name) is { } found)
                return found;
        }
        return Find(scenes.Kept.Roots, name);
    }

    /// <summary>All that can be read, but for the lessons' own words.</summary>
    public static List<Label> Words()
    {
        var (scenes, found) = (World.Current.Scenes, new List<Label>());
        foreach (var scene in scenes.Loaded) FindWords(scene.Roots, found);
        FindWords(scenes.Kept.Roots, found);
        return found;
    }

    /// <summary>Where something lies in the window, in pixels.</summary>
    public static Rect PixelsOf(UiBox box) => PixelsOf(box, box.Area);

    /// <param name="box">A box.</param>
    /// <param name="area">A part of it.</param>
    public static Rect PixelsOf(UiBox box, Rect area)
    {
        var camera = box.Object.GetAbove<Canvas>()!.Camera;
        var world = box.Object.ToWorld;
        var first = camera.ToScreen(Vector3.Transform(new Vector3(area.Min, 0), world));
        var last = camera.ToScreen(Vector3.Transform(new Vector3(area.Max, 0), world));
        return new Rect(Vector2.Min(first, last), Vector2.Abs(last - first));
    }

    public static Vector2 PixelOf(Cell cell) => PuzzleSwipeInput.instance.puzzleCamera!.ToScreen(PzlBoardManager.instance.CellToWorld(cell));

    /// <summary>The part of the window that holds all of some cells.</summary>
    public static Rect PixelsOf(IEnumerable<Cell> cells)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var cell in cells) (low, high) = (Vector2.Min(low, PixelOf(cell)), Vector2.Max(high, PixelOf(cell)));
        var half = new Vector2(PuzzleSwipeInput.instance.puzzleCamera!.PixelsPerUnit / 2);
        return new Rect(low - half, high - low + 2 * half);
    }

    /// <summary>Whether something is visible, with its middle in the window, and ready to be touched.</summary>
    public static bool IsUsable(SceneObject target)
    {
        if (target is not { IsAlive: true, IsVisible: true } || target.Get<Button>() is { IsInteractable: false }) return false;
        for (var at = target; at != null; at = at.Parent)
        {
            if (at.Get<UiGroup>() is { IsInteractable: false })
                return false;
        }
        var area = PixelsOf(target.Get<UiBox>()!);
        var middle = area.Min + area.Size / 2;
        var window = World.Current.Single<Display>().Size;
        return middle.X > 0 && middle.Y > 0 && middle.X < window.X && middle.Y < window.Y;
    }

    /// <summary>Whether a touch would reach something. What only the lesson itself covers counts as free, since it will be in a moment.</summary>
    public static bool IsOpen(SceneObject target)
    {
        var area = PixelsOf(target.Get<UiBox>()!);
        return IsOpen(area.Min + area.Size / 2, target);
    }

    /// <summary>Whether nothing lies over a cell of the board.</summary>
    public static bool IsOpen(Cell cell) => IsOpen(PixelOf(cell), null);

    private static bool IsOpen(Vector2 pixel, SceneObject? target)
    {
        var lesson = CommonUIInstance.instance.lesson.Object;
        for (var at = World.Current.Single<UiInput>().Find(pixel); at != null; at = at.Parent)
        {
            if (at == target || at == lesson)
                return true;
            else if (at.Parent == null)
                return false;
        }
        return true;
    }

    private static void FindWords(IReadOnlyList<SceneObject> objects, List<Label> found)
    {
        var lesson = CommonUIInstance.instance.lesson.Object;
        foreach (var at in objects)
        {
            if (!at.IsShown || at == lesson || at.Get<UiGroup>() is { Opacity: 0 }) continue;
            // Labels without a canvas are painted on something in the scene.
            if (at.Get<Label>() is { Text.Length: > 0 } label && at.GetAbove<Canvas>() != null) found.Add(label);
            FindWords(at.Children, found);
        }
    }

    private static SceneObject? Find(IReadOnlyList<SceneObject> objects, string name)
    {
        for (var i = 0; i < objects.Count; i++)
        {
            if (!objects[i].IsShown) continue;
            if (objects[i].Name == name) return objects[i];
            if (Find(objects[i].Children, name) is { } found) return found;
        }
        return null;
    }
}
