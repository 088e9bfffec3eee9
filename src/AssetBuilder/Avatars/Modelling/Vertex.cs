using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

internal record struct Vertex(Vector3 Place, Vector3 Normal)
{
    public Vector2 Uv { get; set; }
    public BoneWeights Weights { get; set; }

    /// <summary>The direction in which the outline is pushed: the normal without seams.</summary>
    public Vector3 Outwards { get; set; }

    /// <summary>The outline's width here; 1 is usual. With a negative width it lies further back.</summary>
    public float Outline { get; set; } = 1;

    /// <summary>1 in the open, 0 in the deepest fold.</summary>
    public float Openness { get; set; } = 1;

    /// <summary>How much coloured light comes from behind; 0 where something keeps it away.</summary>
    public float Backlight { get; set; } = 1;

    /// <summary>How much of the coloured light from behind shows. On cloth that hangs free it would fill whole panels instead of an edge.</summary>
    public readonly float Rim => Backlight * (1 - 0.8f * Weights.Hanging);

    public readonly Vector3 Moved(Matrix4x4[] bones)
    {
        var place = Vector3.Zero;
        for (var i = 0; i < 4; i++)
            if (Weights.Share(i) > 0) place += Vector3.Transform(Place, bones[Weights.Bone(i)]) * Weights.Share(i);
        return place;
    }

    /// <summary>For hair: the place across its lock, 0 to 1.</summary>
    public float Across { get; set; }

    /// <summary>For hair: 0.5 in the middle of the highlight, 0 and 1 well below and above it.</summary>
    public float Gloss { get; set; }
}
