using System.Numerics;

namespace GameLib.Engine;

/// <summary>The material on the triangles of one slot. Bodies may share one; to change it for one alone, give that a copy (<c>with { }</c>).</summary>
public sealed record Surface(string Name, SurfaceLook Look)
{
    /// <summary>The picture's name in the bundle of the model; empty for none, which is white.</summary>
    public string TextureName { get; init; } = "";

    /// <summary>A picture, which may be any part of a page.</summary>
    public Picture? Texture { get; set; }

    /// <summary>Multiplies the texture.</summary>
    public Vector4 Colour { get; set; } = Vector4.One;

    /// <summary>Laid over the texture by its own opacity (premultiplied, as pictures are): a face on skin, a sock on a leg.</summary>
    public Picture? Detail { get; set; }

    public bool UsesDetail { get; set; }

    /// <summary>
    /// How far the surface is pulled towards the viewer, in units, so that eyebrows show through a fringe and a shadow lies cleanly on a
    /// cheek. For veils only.
    /// </summary>
    public float Pull { get; init; }

    /// <summary>
    /// The number of columns and rows in a texture that is a sheet of expressions; 1 and 1 for any other. Vertices lie in its first cell,
    /// and an <see cref="Expression"/> moves them.
    /// </summary>
    public int Columns { get; set; } = 1;

    /// <inheritdoc cref="Columns"/>
    public int Rows { get; set; } = 1;

    public byte[] ToBytes()
    {
        var writer = new BodyWriter();
        Write(writer);
        return writer.ToArray();
    }

    internal void Write(BodyWriter writer)
    {
        writer.Write(Name);
        writer.Write((int)Look);
        writer.Write(TextureName);
        writer.Write(Colour);
        writer.Write(Pull);
        writer.Write(Columns);
        writer.Write(Rows);
    }

    /// <param name="pictures">Finds the textures.</param>
    /// <exception cref="BundleException">The data is damaged.</exception>
    public static Surface Read(byte[] data, Func<string, Picture?> pictures) => Read(new BodyReader(data, nameof(Surface)), pictures);

    internal static Surface Read(BodyReader reader, Func<string, Picture?> pictures)
    {
        var name = reader.Text();
        var look = (SurfaceLook)reader.Count((int)SurfaceLook.Hole);
        var texture = reader.Text();
        return new Surface(name, look)
        {
            TextureName = texture,
            Texture = texture == "" ? null : pictures(texture),
            Colour = reader.Vector4(),
            Pull = reader.Float(),
            Columns = Math.Max(1, reader.Count(16)),
            Rows = Math.Max(1, reader.Count(16)),
        };
    }
}
