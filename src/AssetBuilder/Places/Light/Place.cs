using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// A place to dance at, in metres. The middle of the picture is at x = 0, the player's avatar stands at
/// <see cref="Dancer"/>, and the eye looks along -z.
/// </summary>
public sealed class Place
{
    public static readonly Vector3 Dancer = new(-1.5f, 0, 0);

    /// <summary>Half the height of what the camera sees at a distance of one metre, in metres.</summary>
    public const float Opening = 0.2773f;

    /// <summary>Where its picture is taken from, which is where the game's camera usually stands.</summary>
    public Vector3 Eye { get; init; } = new(0, 0.85f, 4.6f);

    /// <summary>
    /// Where the back of the place stands. The picture is laid over the floor up to there, and upright from there on. When the camera
    /// moves, things in front of the back seem to bend where floor and back meet.
    /// </summary>
    public float Back { get; init; } = -5;

    /// <summary>How much the photo shows, as a multiple of <see cref="Opening"/>: a little more than the widest window does, for a camera that moves.</summary>
    public float Margin { get; init; } = 1.06f;

    private readonly List<Thing> things = [];

    public List<Lamp> Lamps { get; } = [];

    /// <summary>The light that comes from everywhere above; <see cref="Below"/> is that from below.</summary>
    public Vector3 Above { get; set; } = Lamp.Colour(0x3A2C78);

    public Vector3 Below { get; set; } = Lamp.Colour(0x1C1040);

    /// <summary>The colour of the sky in a direction.</summary>
    public Func<Vector3, Vector3> Sky { get; set; } = static _ => Vector3.Zero;

    /// <summary>The colour into which the distance fades. Each metre adds as much of it as <see cref="Thickness"/> says.</summary>
    public Vector3 Haze { get; set; } = Lamp.Colour(0x2A1C66);

    public float Thickness { get; set; } = 0.012f;

    /// <summary>The direction in which a pixel of a picture is seen.</summary>
    /// <param name="margin">How much the picture shows, as a multiple of <see cref="Opening"/>.</param>
    public static Vector3 Way(float x, float y, int width, int height, float margin = 1)
    {
        var unit = Opening * margin * 2 / height;
        return Vector3.Normalize(new Vector3((x - width / 2f) * unit, (height / 2f - y) * unit, -1));
    }

    public void Add(params IEnumerable<Thing> several)
    {
        foreach (var thing in several)
        {
            things.Add(thing);
            thing.Number = things.Count;
        }
    }

    /// <summary>All things that have been added to the place, as one solid that rays can meet.</summary>
    public Solid Build() => new Branch([.. things]);
}
