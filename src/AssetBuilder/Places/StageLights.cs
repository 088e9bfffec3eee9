using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Places;

/// <summary>The lights that the game moves within a place.</summary>
internal static class StageLights
{
    private const string Bundle = "img_stage";

    /// <summary>
    /// How wide a beam's light is at its upper end, as a share of the picture. The empty corners are cut off, because a machine without a
    /// graphics card pays for each empty pixel, too.
    /// </summary>
    private const float LampWidth = 0.2f;

    public static IEnumerable<BodySource> Bodies =>
    [
        new(Bundle, PlaceModels.MadeFrom, static target =>
        {
            // The beam hangs down from its lamp.
            target.AddModel("beam", Card("beam", "stage_beam", new(-0.75f, -4.2f, 0), new(1.5f, 0, 0), new(0, 4.2f, 0), SurfaceLook.Glow, LampWidth));
            target.AddModel("star", Card("star", "stage_star", new(-0.13f, -0.13f, 0), new(0.26f, 0, 0), new(0, 0.26f, 0), SurfaceLook.Veil));
        }),
    ];

    /// <param name="top">The share of the width that the upper edge needs, in the middle.</param>
    private static Model Card(string name, string picture, Vector3 corner, Vector3 right, Vector3 up, SurfaceLook look, float top = 1)
    {
        var normal = Vector3.Normalize(Vector3.Cross(right, up));
        var left = (1 - top) / 2;
        BodyVertex[] vertices = [Corner(0, 1), Corner(1, 1), Corner(left, 0), Corner(1 - left, 0)];
        return new Model(name, [new Surface(name, look) { TextureName = picture }],
            [new ModelMesh(name, [0], [], vertices, [new MeshLevel([0, 1, 2, 2, 1, 3], [new MeshRange(0, 0, 6)])])]);

        BodyVertex Corner(float x, float y) => new()
        {
            Position = corner + right * x + up * (1 - y),
            Normal = new(normal),
            Hull = new(normal),
            Uv = new(new Vector2(x, y)),
            Weights = BodyVertex.PackWeights(Vector4.UnitX),
            Extra = BodyVertex.Pack(Vector4.One),
        };
    }
}
