using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>A corner of a quad: its place in the world, premultiplied colour, and place on the page.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct DrawVertex(Vector3 position, uint colour, Vector2 uv) : IVertexType
{
    public static readonly VertexDeclaration Declaration = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(16, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));

    public Vector3 Position = position;
    public uint Colour = colour;
    public Vector2 Uv = uv;

    readonly VertexDeclaration IVertexType.VertexDeclaration => Declaration;
}
