using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// Makes the places for the game: the picture of a place, laid over a relief that is as deep as the place is. A camera
/// may move before it, and whoever dances stands on its floor.
/// </summary>
public static class PlaceModels
{
    /// <summary>Columns and rows of the relief.</summary>
    private const int Columns = 88, Rows = 36;

    /// <summary>In metres: what lies behind is as good as flat.</summary>
    private const float Farthest = 30;

    /// <summary>Each has a bundle to itself, named like it.</summary>
    public static IEnumerable<BodySource> All() => Places.All.Select(static place => new BodySource(place.Key, "Places", bundle =>
    {
        var photo = new Photo(place.Value());
        var page = bundle.AddPage(Photo.Width, Photo.Height, photo.ToPixels());
        bundle.AddPicture(place.Key, page, new(0, 0, Photo.Width, Photo.Height), 1, new Microsoft.Xna.Framework.Vector2(0.5f), default);
        bundle.AddModel(place.Key, Relief(place.Key, photo));
    }));

    private static Model Relief(string name, Photo photo)
    {
        var vertices = new BodyVertex[(Columns + 1) * (Rows + 1)];
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                var (x, y) = (column * Photo.Width / Columns, row * Photo.Height / Rows);
                var way = Photo.Way(x, y);
                var place = Place.Eye + way * (DepthAround(photo, x, y) / -way.Z);
                vertices[row * (Columns + 1) + column] = new BodyVertex
                {
                    Position = place - Place.Dancer,
                    Normal = new(Vector3.UnitZ),
                    Hull = new(Vector3.UnitZ),
                    Uv = new(new Vector2(column / (float)Columns, row / (float)Rows)),
                    Weights = BodyVertex.PackWeights(Vector4.UnitX),
                    Extra = BodyVertex.Pack(Vector4.One),
                };
            }
        var indices = new ushort[Columns * Rows * 6];
        for (var i = 0; i < Columns * Rows; i++)
        {
            var corner = i / Columns * (Columns + 1) + i % Columns;
            ReadOnlySpan<int> corners = [corner, corner + Columns + 1, corner + 1, corner + 1, corner + Columns + 1, corner + Columns + 2];
            for (var k = 0; k < 6; k++) indices[i * 6 + k] = (ushort)corners[k];
        }
        return new Model(name, [new Surface(name, SurfaceLook.Plain) { TextureName = name }],
            [new ModelMesh(name, [0], [], vertices, [new MeshLevel(indices, [new MeshRange(0, 0, indices.Length)])])]);
    }

    /// <summary>The middle one of the depths near a dot, so that a thin pole pulls nothing along.</summary>
    private static float DepthAround(Photo photo, int x, int y)
    {
        const int reach = 8;
        var near = new List<float>();
        for (var dy = -reach; dy <= reach; dy += 4)
            for (var dx = -reach; dx <= reach; dx += 4)
                near.Add(photo.Depth[Math.Clamp(y + dy, 0, Photo.Height - 1) * Photo.Width + Math.Clamp(x + dx, 0, Photo.Width - 1)]);
        near.Sort();
        return MathF.Min(near[near.Count / 2], Farthest);
    }
}
