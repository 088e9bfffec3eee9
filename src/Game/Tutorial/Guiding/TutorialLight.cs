using System.Numerics;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>A place on the screen that a lesson points at.</summary>
internal sealed class TutorialLight
{
    /// <summary>The part of the window to light up, in pixels; null while it isn't there, or can't be used yet.</summary>
    public required Func<Rect?> Area { get; init; }

    /// <summary>The area that can be touched, where it is smaller than the lit one.</summary>
    public Func<Rect?>? Target { get; init; }

    /// <summary>Runs when the player touches the screen, wherever that is. If it is null, the player has to touch what is lit.</summary>
    public Action? Touched { get; init; }

    /// <summary>Whether the lesson goes on without a touch.</summary>
    public bool GoesOnByItself { get; init; }

    /// <summary>The character's words; an empty line for none.</summary>
    public STutorial Line { get; init; }

    /// <summary>Whether the words stand beside what is lit, since what lies above or below is worth seeing.</summary>
    public bool IsSpokenAside { get; init; }

    /// <summary>Whether a finger points at it.</summary>
    public bool HasFinger { get; init; }

    /// <summary>A block to swipe and the way it goes.</summary>
    public STutorialShuffleBlock? Swipe { get; init; }

    /// <summary>Nothing is lit: the whole screen is dark.</summary>
    public static Rect? Nowhere() => new Rect(new Vector2(-1000), Vector2.Zero);

    /// <summary>The whole screen is lit.</summary>
    public static Rect? Everywhere() => new Rect(Vector2.Zero, World.Current.Single<Display>().Size);
}
