using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>
/// Makes effects of shaders that the graphics driver compiles from text. The content compiler doesn't run everywhere, so
/// this writes the container that <see cref="Effect"/> expects by hand.
/// </summary>
internal sealed class EffectFile
{
    private const int RowBytes = 16;

    private readonly List<Values> values = [];
    private readonly List<Buffer> buffers = [];
    private readonly List<Shader> shaders = [];
    private readonly List<Technique> techniques = [];

    private enum ParameterClass : byte { Vector = 1, Object = 3 }

    private enum ParameterType : byte { Single = 3, Texture2D = 7 }

    /// <summary>The data that a shader gets for each vertex, as vs_v0, vs_v1 and so on.</summary>
    public readonly record struct Input(VertexElementUsage Usage, int Index = 0);

    /// <summary>Adds a parameter of so many rows with four numbers each.</summary>
    public EffectFile AddValues(string name, int rows = 1)
    {
        values.Add(new Values(name, rows));
        return this;
    }

    /// <summary>
    /// Adds a shader and gives its number. It reads the rows of the named parameters, one after another, as
    /// vs_uniforms_vec4.
    /// </summary>
    public int AddVertexShader(string code, Input[] inputs, params string[] parameters) =>
        Add(new Shader(true, code, inputs, 0, AddBuffer("vs_uniforms_vec4", parameters)));

    /// <summary>As <see cref="AddVertexShader"/>, with ps_uniforms_vec4 and textures as ps_s0, ps_s1 and so on.</summary>
    public int AddPixelShader(string code, int textures, params string[] parameters) =>
        Add(new Shader(false, code, [], textures, AddBuffer("ps_uniforms_vec4", parameters)));

    /// <param name="vertexShader">-1 leaves the one that is in use, as that of a <see cref="SpriteBatch"/>.</param>
    public void AddTechnique(string name, int vertexShader, int pixelShader) => techniques.Add(new Technique(name, vertexShader, pixelShader));

    public Effect Create(GraphicsDevice device)
    {
        using var memory = new MemoryStream();
        var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write("MGFX"u8);
        writer.Write((byte)10);
        writer.Write((byte)0);
        writer.Write(Key());
        writer.Write(buffers.Count);
        foreach (var buffer in buffers) Write(writer, buffer);
        writer.Write(shaders.Count);
        foreach (var shader in shaders) Write(writer, shader);
        var textures = shaders.Max(shader => shader.Textures);
        writer.Write(values.Count + textures);
        foreach (var (name, rows) in values) WriteParameter(writer, name, ParameterClass.Vector, ParameterType.Single, rows, 4);
        for (var i = 0; i < textures; i++) WriteParameter(writer, $"Texture{i}", ParameterClass.Object, ParameterType.Texture2D, 0, 0);
        writer.Write(techniques.Count);
        foreach (var technique in techniques) Write(writer, technique);
        writer.Write("MGFX"u8);
        return new Effect(device, memory.ToArray());
    }

    /// <summary>A hash of the contents: the library caches effects by this number, so two that differ must not share it.</summary>
    private int Key()
    {
        var key = 17;
        foreach (var shader in shaders)
        {
            foreach (var letter in shader.Code)
                key = unchecked(key * 31 + letter);
        }
        return key;
    }

    private int Add(Shader shader)
    {
        shaders.Add(shader);
        return shaders.Count - 1;
    }

    private int AddBuffer(string name, string[] parameters)
    {
        if (parameters.Length == 0) return -1;
        buffers.Add(new Buffer(name, [.. parameters.Select(parameter => values.FindIndex(v => v.Name == parameter))]));
        return buffers.Count - 1;
    }

    private void Write(BinaryWriter writer, Buffer buffer)
    {
        writer.Write(buffer.Name);
        writer.Write((short)(buffer.Parameters.Sum(i => values[i].Rows) * RowBytes));
        writer.Write(buffer.Parameters.Length);
        var row = 0;
        foreach (var i in buffer.Parameters)
        {
            writer.Write(i);
            writer.Write((ushort)(row * RowBytes));
            row += values[i].Rows;
        }
    }

    private void Write(BinaryWriter writer, Shader shader)
    {
        writer.Write(shader.IsVertex);
        var code = Encoding.ASCII.GetBytes(shader.Code);
        writer.Write(code.Length);
        writer.Write(code);
        writer.Write((byte)shader.Textures);
        for (var i = 0; i < shader.Textures; i++)
        {
            writer.Write((byte)0);
            writer.Write((byte)i);
            writer.Write((byte)i);
            writer.Write(false);
            writer.Write($"ps_s{i}");
            writer.Write((byte)(values.Count + i));
        }
        writer.Write((byte)(shader.Buffer < 0 ? 0 : 1));
        if (shader.Buffer >= 0) writer.Write((byte)shader.Buffer);
        writer.Write((byte)shader.Inputs.Length);
        for (var i = 0; i < shader.Inputs.Length; i++)
        {
            writer.Write($"vs_v{i}");
            writer.Write((byte)shader.Inputs[i].Usage);
            writer.Write((byte)shader.Inputs[i].Index);
            writer.Write((short)0);
        }
    }

    private static void WriteParameter(BinaryWriter writer, string name, ParameterClass kind, ParameterType type, int rows, int columns)
    {
        writer.Write((byte)kind);
        writer.Write((byte)type);
        writer.Write(name);
        writer.Write("");
        writer.Write(0);
        writer.Write((byte)rows);
        writer.Write((byte)columns);
        writer.Write(0);
        writer.Write(0);
        for (var i = 0; i < rows * columns; i++) writer.Write(0f);
    }

    private static void Write(BinaryWriter writer, Technique technique)
    {
        writer.Write(technique.Name);
        writer.Write(0);
        writer.Write(1);
        writer.Write(technique.Name);
        writer.Write(0);
        writer.Write(technique.VertexShader);
        writer.Write(technique.PixelShader);
        for (var i = 0; i < 3; i++) writer.Write(false);
    }

    private sealed record Values(string Name, int Rows);

    private sealed record Buffer(string Name, int[] Parameters);

    private sealed record Shader(bool IsVertex, string Code, Input[] Inputs, int Textures, int Buffer);

    private sealed record Technique(string Name, int VertexShader, int PixelShader);
}
