/*
 * Reports a click and a typed character to the world's input, as a window would, and has a
 * drawable turn them into coloured squares. Marks collects input in Update and paints it in Draw;
 * its counters let the steps check what came through.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>Leaves a mark for everything that the window reports, so that a photograph tells what arrived.</summary>
public sealed class TouchScene : TestScene
{
    public override void Build()
    {
        var marks = new SceneObject("Marks").Add<Marks>();
        var input = World.Current.Input;
        Step("a click leaves a mark", () =>
        {
            input.ReportDown(new Vector2(300, 500));
            // Down and up are reported in one go, so the press must still be readable at the next
            // Update.
            input.ReportUp(new Vector2(300, 500));
        }, () => marks.ClickCount == 1);
        Step("typing leaves marks", () => input.ReportText('가'), () => marks.Typed == "가");
    }

    private sealed class Marks : Drawn, IUpdated
    {
        private readonly List<Vector3> clicks = [];
        /// <summary>
        /// Set in OnStart; Update and Draw use it without a null check.
        /// </summary>
        private Camera camera = null!;

        public int ClickCount => clicks.Count;

        public string Typed { get; private set; } = "";

        public void Update()
        {
            // Turned into world coordinates at once, so a mark keeps its place in the scene.
            if (World.Input.PointerPressed) clicks.Add(camera.ToWorld(World.Input.Pointer));
            foreach (var character in World.Input.Text) Typed += character;
        }

        public override void Draw(DrawList list)
        {
            foreach (var at in clicks) list.Fill(new Rect(at.X - 0.1f, at.Y - 0.1f, 0.2f, 0.2f), Colour.Parse("#FF00FF"));
            var seen = camera.SeenArea;
            // Just the number of characters shows, not which they are.
            for (var i = 0; i < Typed.Length; i++) list.Fill(new Rect(seen.X + 0.1f + i * 0.3f, seen.Y + 0.1f, 0.2f, 0.2f), Colour.Parse("#FFFF00"));
            // The corner shows whether the scene fills a resized window.
            list.Fill(new Rect(seen.Right - 0.2f, seen.Top - 0.2f, 0.2f, 0.2f), Colour.Parse("#00FF00"));
        }

        protected override void OnStart()
        {
            camera = World.Single<Cameras>().Find("Camera")!;
            World.Single<Display>().TypingArea = new Rect(10, 10, 10, 10);
        }
    }
}
