using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Dances;

/// <summary>
/// A dancer at one moment, in words of the body: where the hands and feet are, not how each joint turns.
/// Angles are degrees: x to the avatar's left, y bowing forwards, z leaning to its right.
/// </summary>
public sealed record Pose
{
    public float Turn { get; init; }

    /// <summary>How high it has jumped.</summary>
    public float Air { get; init; }

    /// <summary>The height of the seat, if the dancer sits on one.</summary>
    public float Seat { get; init; }

    public Hips Hips { get; init; }
    public Vector3 Chest { get; init; }
    public Vector3 Head { get; init; }
    public required Arm Left { get; init; }
    public required Arm Right { get; init; }
    public required Foot FootL { get; init; }
    public required Foot FootR { get; init; }
    public Expression Face { get; init; }

    /// <summary>Whether what the hands hold is put away: while the dancer sits, kneels, forms a heart or is knocked out.</summary>
    public bool HasEmptyHands { get; init; }

    /// <summary>The size of the heart that pops up between the hands.</summary>
    public float Heart { get; init; }

    /// <summary>How far the hair swings; <see cref="Skirt"/> is the same for the skirt.</summary>
    public Vector3 Hair { get; set; }

    /// <summary>How far the tail, the left and the right side of the hair give way to arms, towards the back.</summary>
    public Vector3 HairBack { get; set; }

    public Vector3 Skirt { get; set; }
    public float Flare { get; set; }
}
