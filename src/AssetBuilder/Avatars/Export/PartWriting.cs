using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Writes a wearable part: pieces that take the light alike become one mesh on one texture.</summary>
internal static class PartWriting
{
    public static void AddPart(this BundleWriter bundle, string name, IReadOnlyList<Piece> pieces, bool isStiff = false)
    {
        var surfaces = new List<Surface>();
        var meshes = new List<ModelMesh>();
        var sheets = new Dictionary<Texture, string>();
        foreach (var group in pieces.Where(piece => piece.TriangleCount > 0).GroupBy(Kind))
        {
            Piece[] members = [.. group];
            surfaces.Add(new Surface(group.Key, members[0].Look)
            {
                TextureName = bundle.AddSheet($"{name}_{group.Key}", members, sheets),
                // The game fits the shadow's colour to the skin, but older games show it as it is.
                Colour = group.Key == FringeShadow.Name ? new(SkinShades.Cast(BodyWriting.Tones[0]), 1) : Vector4.One,
                Pull = members[0].Pull,
                Columns = members[0].HasMoods ? FaceDrawing.Columns : 1,
                Rows = members[0].HasMoods ? FaceDrawing.Rows : 1,
            });
            meshes.Add(MeshMaking.Make(group.Key, [surfaces.Count - 1], [.. members.Select(piece => new Layer(piece, piece.Switch, piece.Value))], isStiff && group.Key != Strap.Name));
        }
        bundle.AddModel(name, new Model(name, [.. surfaces], [.. meshes]));
    }

    /// <summary>Socks are a material; its texture is laid over the skin of the legs.</summary>
    public static void AddSock(this BundleWriter bundle, string name, Texture drawing)
    {
        bundle.AddTexture(name + "_knit", drawing.Width, drawing.Height, drawing.ToBytes());
        bundle.AddSurface(name, new Surface(name, SurfaceLook.Skin) { TextureName = name + "_knit" });
    }

    /// <summary>Cloth is sewn together to one mesh; hats, hoods and everything else keep their names, by which the game finds them.</summary>
    private static string Kind(Piece piece) => piece.Look == SurfaceLook.Cloth && piece.Name is not (HatFit.Hat or Hoods.Name or Strap.Name) ? "cloth" : piece.Name;

    /// <summary>Lays the pieces' textures on one page, and changes the pieces' texture coordinates accordingly.</summary>
    /// <param name="known">The textures that have a page for themselves, which others may share.</param>
    private static string AddSheet(this BundleWriter bundle, string name, Piece[] pieces, Dictionary<Texture, string> known)
    {
        if (pieces[0].Texture == null) return "";
        Texture[] textures = [.. pieces.Select(piece => piece.Texture!).Distinct()];
        if (textures.Length == 1)
        {
            if (known.TryGetValue(textures[0], out var page)) return page;
            bundle.AddTexture(name, textures[0].Width, textures[0].Height, textures[0].ToBytes());
            return known[textures[0]] = name;
        }
        var (places, pages) = PicturePacker.Pack([.. textures.Select(texture => new Point(texture.Width, texture.Height))]);
        if (pages.Length != 1) throw new InvalidOperationException($"The textures of {name} don't fit on one page");
        var size = pages[0];
        var pixels = new int[size.X * size.Y];
        for (var i = 0; i < textures.Length; i++)
        {
            var texels = MemoryMarshal.Cast<byte, int>(textures[i].ToBytes());
            for (var y = 0; y < textures[i].Height; y++)
                texels.Slice(y * textures[i].Width, textures[i].Width).CopyTo(pixels.AsSpan((places[i].Y + y) * size.X + places[i].X));
        }
        foreach (var piece in pieces)
        {
            var i = Array.IndexOf(textures, piece.Texture);
            var (offset, scale) = (new Vector2(places[i].X, places[i].Y) / new Vector2(size.X, size.Y), new Vector2(textures[i].Width, textures[i].Height) / new Vector2(size.X, size.Y));
            foreach (ref var vertex in piece.Span) vertex.Uv = offset + vertex.Uv * scale;
        }
        bundle.AddTexture(name, size.X, size.Y, MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray());
        return name;
    }
}
