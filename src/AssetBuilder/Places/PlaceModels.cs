using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// Makes the places for the game: the picture of a place, laid over its floor and its back. A camera may move before it,
/// and whoever dances stands on its floor.
/// </summary>
public static class PlaceModels
{
    /// <summary>How many columns the picture of a place is divided into on its mesh.</summary>
    private const int Columns = 40;

    /// <summary>
    /// How many rows the picture of a place is divided into on its mesh. The first is the whole back, and the others become higher as the
    /// floor comes nearer, or straight edges would look wavy. An extra one extends the floor towards the viewer, for cameras that stand
    /// lower.
    /// </summary>
    private const int Rows = 48;

    private const float FloorEnd = 4.4f;

    /// <summary>How many columns are repeated beyond each side, as in a mirror, for cameras that look past it.</summary>
    private const int Mirrored = 8;

    public static readonly string[] MadeFrom =
        ["src/AssetBuilder/Places", "src/AssetBuilder/Pictures/Style", "src/AssetBuilder/Pictures/Ui/Kit", "src/AssetBuilder/Pictures/Ui/Stage/Scenery.cs"];

    /// <summary>Each place has a bundle to itself, named like it.</summary>
    public static IEnumerable<BodySource> All() => StageLights.Bodies.Concat(Places.All.Select(static place => new BodySource(place.Key, MadeFrom, bundle =>
    {
        var made = place.Value();
        var photo = new Photo(made);
        var page = bundle.AddPage(Photo.Width, Photo.Height, photo.ToPixels());
        bundle.AddPicture(place.Key, page, new(0, 0, Photo.Width, Photo.Height), 1, new(0.5f), default);
        bundle.AddModel(place.Key, Relief(place.Key, photo, made));
    })));

    private static Model Relief(string name, Photo photo, Place place)
    {
        // The fold is where the floor meets the back. It is measured from the middle of the photo downwards, as a share of the photo's height.
        var (whole, end) = (photo.Way(Photo.Width / 2f, Photo.Height), place.Eye.Y / (place.Eye.Z - place.Back));
        var fold = 0.5f * end * whole.Z / whole.Y;
        const int all = Columns + 2;
        var vertices = new BodyVertex[(all + 1) * (Rows + 2)];
        for (var row = 0; row <= Rows + 1; row++)
        {
            for (var i = 0; i <= all; i++)
            {
                var (edge, column) = i == 0 ? (0, Mirrored) : i == all ? (Columns, Columns - Mirrored) : (i - 1, i - 1);
                vertices[row * (all + 1) + i] = new BodyVertex
                {
                    Position = 2 * At(edge, row) - At(column, row) - Place.Dancer,
                    Normal = new(Vector3.UnitZ),
                    Hull = new(Vector3.UnitZ),
                    Uv = new(new Vector2(column / (float)Columns, Share(row))),
                    Weights = BodyVertex.PackWeights(Vector4.UnitX),
                    Extra = BodyVertex.Pack(Vector4.One),
                };
            }
        }
        var indices = new ushort[all * (Rows + 1) * 6];
        for (var i = 0; i < all * (Rows + 1); i++)
        {
            var corner = i / all * (all + 1) + i % all;
            ReadOnlySpan<int> corners = [corner, corner + all + 1, corner + 1, corner + 1, corner + all + 1, corner + all + 2];
            for (var k = 0; k < 6; k++) indices[i * 6 + k] = (ushort)corners[k];
        }
        return new Model(name, [new Surface(name, SurfaceLook.Plain) { TextureName = name }],
            [new ModelMesh(name, [0], [], vertices, [new MeshLevel(indices, [new MeshRange(0, 0, indices.Length)])])]);

        float Share(int row) => row == 0 ? 0 : 0.5f + fold * MathF.Pow(0.5f / fold, (Math.Min(row, Rows) - 1) / (Rows - 1f));

        Vector3 At(int column, int row)
        {
            var way = photo.Way(column * Photo.Width / (float)Columns, Share(row) * Photo.Height);
            var floor = way.Y < 0 ? place.Eye.Y / -way.Y : float.MaxValue;
            var at = place.Eye + way * MathF.Min(floor, (place.Eye.Z - place.Back) / -way.Z);
            return row > Rows ? at with { Z = FloorEnd } : at;
        }
    }
}
