using System.Numerics;

namespace GameLib.Tests;

/// <summary>A player's hand on the screen.</summary>
/// <param name="world">The game.</param>
/// <param name="pass">Lets a frame pass.</param>
internal sealed class Hand(World world, Action pass)
{
    public void Tap(Vector2 at)
    {
        world.Input.ReportDown(at);
        pass();
        world.Input.ReportUp(at);
        pass();
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        world.Input.ReportDown(from);
        pass();
        world.Input.ReportMove(to);
        pass();
        world.Input.ReportUp(to);
        pass();
    }

    /// <summary>Taps or swipes where a lesson asks for it.</summary>
    public void Follow(TutorialLight light, Rect area)
    {
        if (light.Swipe is { } swipe)
        {
            // Swipes further than asked, as hasty players do.
            var (from, to) = (TutorialPlaces.PixelOf(swipe.shuffleBlock), TutorialPlaces.PixelOf(swipe.shuffleBlock + swipe.direction));
            Drag(from, from + 3 * (to - from));
            return;
        }
        // If the lesson highlights more than a button, a tap anywhere in that area counts.
        Tap(area.Width > 0 ? area.Min + area.Size * (light.Target == null ? 0.5f : 0.1f) : world.Single<Display>().Size / 2);
    }
}
