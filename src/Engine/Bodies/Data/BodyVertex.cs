using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>A corner of a solid body's triangles, as the device reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct BodyVertex
{
    public static readonly VertexDeclaration Declaration = new(44,
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.NormalizedShort4, VertexElementUsage.Normal, 0),
        new VertexElement(20, VertexElementFormat.NormalizedShort4, VertexElementUsage.Normal, 1),
        new VertexElement(28, VertexElementFormat.NormalizedShort2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(32, VertexElementFormat.Byte4, VertexElementUsage.BlendIndices, 0),
        new VertexElement(36, VertexElementFormat.Color, VertexElementUsage.Color, 1),
        new VertexElement(40, VertexElementFormat.Color, VertexElementUsage.Color, 0));

    public Vector3 Position;

    /// <summary>For the light.</summary>
    public Packed4 Normal;

    /// <summary>
    /// The direction in which the outline is pushed out: the average normal of all corners in the same place. The last number is the
    /// outline's width, 0 to 1; if it is negative, the outline is seen only against what lies well behind.
    /// </summary>
    public Packed4 Hull;

    /// <summary>The place on the texture, from its upper left, 0 to 1.</summary>
    public Packed2 Uv;

    /// <summary>Four indexes into the mesh's list of bones, a byte each.</summary>
    public uint Bones;

    /// <summary>How strongly each of the four <see cref="Bones"/> moves the corner, a byte each; they add up to 255.</summary>
    public uint Weights;

    /// <summary>
    /// For lit looks the shading, as <see cref="Shade"/> packs it; for the others a colour that multiplies the texture, as
    /// <see cref="Pack"/> packs it.
    /// </summary>
    public uint Extra;

    /// <summary>Packs the shading of a vertex for the lit looks.</summary>
    /// <param name="open">1 where nothing takes the light away, 0 deep between things.</param>
    /// <param name="across">For hair: the place across its lock, 0 to 1.</param>
    /// <param name="gloss">For hair: a half on the line of its highlight, and towards 0 and 1 on both sides of it.</param>
    /// <param name="rim">How much of the coloured light from behind shows.</param>
    public static uint Shade(float open, float across = 0, float gloss = 0, float rim = 1) => Pack(new Vector4(open, rim, across, gloss));

    /// <summary>Four numbers from 0 to 1 in a byte each.</summary>
    public static uint Pack(Vector4 value)
    {
        value = Vector4.Clamp(value, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)value.X | (uint)value.Y << 8 | (uint)value.Z << 16 | (uint)value.W << 24;
    }

    /// <summary>Weights as whole bytes that add up to 255; the first takes what rounding leaves.</summary>
    public static uint PackWeights(Vector4 weights)
    {
        weights /= weights.X + weights.Y + weights.Z + weights.W;
        uint Byte(float share) => (uint)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
        var (second, third, fourth) = (Byte(weights.Y), Byte(weights.Z), Byte(weights.W));
        return 255 - Math.Min(255, second + third + fourth) | second << 8 | third << 16 | fourth << 24;
    }

    /// <summary>Four numbers from -1 to 1.</summary>
    public readonly record struct Packed4(short X, short Y, short Z, short W)
    {
        public Packed4(Vector3 direction, float last = 0) : this(Of(direction.X), Of(direction.Y), Of(direction.Z), Of(last))
        {
        }
    }

    /// <summary>Two numbers from -1 to 1.</summary>
    public readonly record struct Packed2(short X, short Y)
    {
        public Packed2(Vector2 value) : this(Of(value.X), Of(value.Y))
        {
        }
    }

    private static short Of(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
}
