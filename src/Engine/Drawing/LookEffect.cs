using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>
/// Our own shaders, compiled by the graphics driver from the text below. The content compiler doesn't run everywhere, so
/// this writes the container that <see cref="Effect"/> expects by hand.
/// </summary>
internal static class LookEffect
{
    private const string vertexShader = """
        #version 110
        uniform vec4 vs_uniforms_vec4[4];
        uniform vec4 posFixup;
        attribute vec4 vs_v0;
        attribute vec4 vs_v1;
        attribute vec4 vs_v2;
        varying vec4 colour;
        varying vec2 uv;
        void main()
        {
            gl_Position = vec4(dot(vs_v0, vs_uniforms_vec4[0]), dot(vs_v0, vs_uniforms_vec4[1]), 0.0, 1.0);
            gl_Position.y = gl_Position.y * posFixup.y;
            gl_Position.xy += posFixup.zw * gl_Position.ww;
            colour = vs_v1;
            uv = vs_v2.xy;
        }

        """;

    private const string plainShader = """
        #version 110
        uniform sampler2D ps_s0;
        varying vec4 colour;
        varying vec2 uv;
        void main() { gl_FragColor = texture2D(ps_s0, uv) * colour; }

        """;

    // x: grey, y: strength, z: flash; then the flash colour; then two rows from pixels of the target to the mask's page,
    // and the part of that page within which the mask lies.
    private const string specialShader = """
        #version 110
        uniform sampler2D ps_s0;
        uniform sampler2D ps_s1;
        uniform vec4 ps_uniforms_vec4[5];
        varying vec4 colour;
        varying vec2 uv;
        void main()
        {
            vec4 look = ps_uniforms_vec4[0];
            vec4 texel = texture2D(ps_s0, uv);
            float light = dot(texel.rgb, vec3(0.299, 0.587, 0.114));
            texel.rgb = mix(texel.rgb, vec3(light), look.x);
            texel.rgb = mix(texel.rgb, ps_uniforms_vec4[1].rgb * texel.a, look.z);
            texel.rgb += (texel.rgb + texel.a * 0.25) * look.y;
            vec4 result = texel * colour;
            if (look.w > 0.0)
            {
                vec3 pixel = vec3(gl_FragCoord.xy, 1.0);
                vec2 at = vec2(dot(pixel, ps_uniforms_vec4[2].xyz), dot(pixel, ps_uniforms_vec4[3].xyz));
                vec4 inside = ps_uniforms_vec4[4];
                result *= texture2D(ps_s1, clamp(at, inside.xy, inside.zw)).a;
            }
            gl_FragColor = result;
        }

        """;

    private enum ParameterClass : byte { Vector = 1, Object = 3 }

    private enum ParameterType : byte { Single = 3, Texture2D = 7 }

    public static Effect Create(GraphicsDevice device)
    {
        string[] vertexRows = ["ToDevice0", "ToDevice1", "ToDevice2", "ToDevice3"];
        string[] lookRows = ["Look", "FlashColour", "MaskU", "MaskV", "MaskPart"];
        string[] textures = ["Page", "MaskPage"];
        using var memory = new MemoryStream();
        var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write("MGFX"u8);
        writer.Write((byte)10);
        writer.Write((byte)0);
        writer.Write(0x4C4F4F4B);

        writer.Write(2);
        WriteBuffer(writer, "vs_uniforms_vec4", 0, vertexRows.Length);
        WriteBuffer(writer, "ps_uniforms_vec4", vertexRows.Length, lookRows.Length);

        var firstTexture = vertexRows.Length + lookRows.Length;
        writer.Write(3);
        WriteShader(writer, true, vertexShader, 0, firstTexture, 0);
        WriteShader(writer, false, plainShader, 1, firstTexture, null);
        WriteShader(writer, false, specialShader, 2, firstTexture, 1);

        writer.Write(firstTexture + textures.Length);
        foreach (var name in vertexRows.Concat(lookRows)) WriteParameter(writer, name, ParameterClass.Vector, ParameterType.Single, 4);
        foreach (var name in textures) WriteParameter(writer, name, ParameterClass.Object, ParameterType.Texture2D, 0);

        writer.Write(2);
        WriteTechnique(writer, "Plain", 1);
        WriteTechnique(writer, "Special", 2);
        writer.Write("MGFX"u8);
        return new Effect(device, memory.ToArray());
    }

    private static void WriteBuffer(BinaryWriter writer, string name, int firstParameter, int count)
    {
        writer.Write(name);
        writer.Write((short)(count * 16));
        writer.Write(count);
        for (var i = 0; i < count; i++)
        {
            writer.Write(firstParameter + i);
            writer.Write((ushort)(i * 16));
        }
    }

    private static void WriteShader(BinaryWriter writer, bool isVertex, string code, int samplers, int firstTexture, int? buffer)
    {
        writer.Write(isVertex);
        var bytes = Encoding.ASCII.GetBytes(code);
        writer.Write(bytes.Length);
        writer.Write(bytes);
        writer.Write((byte)samplers);
        for (var i = 0; i < samplers; i++)
        {
            writer.Write((byte)0);
            writer.Write((byte)i);
            writer.Write((byte)i);
            writer.Write(false);
            writer.Write($"ps_s{i}");
            writer.Write((byte)(firstTexture + i));
        }
        writer.Write((byte)(buffer == null ? 0 : 1));
        if (buffer != null) writer.Write((byte)buffer);
        VertexElementUsage[] attributes = isVertex ? [VertexElementUsage.Position, VertexElementUsage.Color, VertexElementUsage.TextureCoordinate] : [];
        writer.Write((byte)attributes.Length);
        for (var i = 0; i < attributes.Length; i++)
        {
            writer.Write($"vs_v{i}");
            writer.Write((byte)attributes[i]);
            writer.Write((byte)0);
            writer.Write((short)0);
        }
    }

    private static void WriteParameter(BinaryWriter writer, string name, ParameterClass kind, ParameterType type, int columns)
    {
        writer.Write((byte)kind);
        writer.Write((byte)type);
        writer.Write(name);
        writer.Write("");
        writer.Write(0);
        writer.Write((byte)(columns > 0 ? 1 : 0));
        writer.Write((byte)columns);
        writer.Write(0);
        writer.Write(0);
        for (var i = 0; i < columns; i++) writer.Write(0f);
    }

    private static void WriteTechnique(BinaryWriter writer, string name, int pixelShader)
    {
        writer.Write(name);
        writer.Write(0);
        writer.Write(1);
        writer.Write(name);
        writer.Write(0);
        writer.Write(0);
        writer.Write(pixelShader);
        for (var i = 0; i < 3; i++) writer.Write(false);
    }
}
