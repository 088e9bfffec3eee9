using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

internal sealed class ToonEffect : IDisposable
{
    /// <summary>The bounds of the outline's width, in metres. Close-ups need at least 3 mm, and more than 12 mm would swallow small figures.</summary>
    private const float Thinnest = 0.0030f, Widest = 0.0120f;

    /// <summary>How far the outline lies behind cloth, skin and hair, so that it doesn't break into dashes where one piece hardly rises from the next.</summary>
    private static readonly float[] inkDepths = [0.009f, 0.005f, 0];

    /// <summary>How much of the shadow's colour skin takes on. Its shades have a colour already: with all of it, a face would look burnt.</summary>
    private const float ShadowOnSkin = 0.33f;

    private static readonly int[] boneCounts = [0, 2, 4];

    private readonly Effect effect;
    private readonly Rows view, surface, lights, bones, place;

    public ToonEffect(GraphicsDevice device)
    {
        var file = new EffectFile()
            .AddValues("View", ToonShaders.ViewRows).AddValues("Surface", ToonShaders.SurfaceRows).AddValues("Lights", ToonShaders.LightRows)
            .AddValues("Bones", ToonShaders.BoneRows).AddValues("Place", 3);
        EffectFile.Input[] inputs =
        [
            new(VertexElementUsage.Position), new(VertexElementUsage.Normal), new(VertexElementUsage.Normal, 1), new(VertexElementUsage.TextureCoordinate),
            new(VertexElementUsage.BlendIndices), new(VertexElementUsage.Color, 1), new(VertexElementUsage.Color),
        ];
        int Lit(bool isHair, bool isDetailed) => file.AddPixelShader(ToonShaders.LitPixel(isHair, isDetailed), isDetailed ? 2 : 1, "Surface", "Lights");
        var cloth = Lit(false, false);
        var detailed = Lit(false, true);
        var hair = Lit(true, false);
        var (line, flat) = (file.AddPixelShader(ToonShaders.HullPixel, 1, "Surface"), file.AddPixelShader(ToonShaders.FlatPixel, 1, "Surface"));
        foreach (var count in boneCounts)
        {
            int Vertex(string code) => file.AddVertexShader(code, inputs, "View", "Surface", count > 0 ? "Bones" : "Place");
            var lit = Vertex(ToonShaders.LitVertex(count));
            var hull = Vertex(ToonShaders.HullVertex(count));
            var painted = Vertex(ToonShaders.FlatVertex(count));
            // The order must be that of Technique.
            file.AddTechnique("Lit" + count, lit, cloth);
            file.AddTechnique("Detailed" + count, lit, detailed);
            file.AddTechnique("Hair" + count, lit, hair);
            file.AddTechnique("Outline" + count, hull, line);
            file.AddTechnique("Flat" + count, painted, flat);
        }
        effect = file.Create(device);
        Rows Find(string name) => new(effect.Parameters[name]);
        view = Find("View");
        surface = Find("Surface");
        lights = Find("Lights");
        bones = Find("Bones");
        place = Find("Place");
    }

    public enum Technique { Lit, Detailed, Hair, Outline, Flat }

    public void SetView(in BodyView from, float outlinePixels)
    {
        var m = from.ToDevice;
        for (var i = 0; i < 4; i++) view.Set(i, new Vector4(m[0, i], m[1, i], m[2, i], m[3, i]));
        view.Set(4, new Vector4(from.Eye, outlinePixels / from.PixelsAtOne));
        view.Touch();
        var (key, right, left) = FigureLight.Directions(from.Right, from.Up, from.Forward);
        lights.Set(0, new Vector4(key, 0));
        lights.Set(1, new Vector4(right, 0));
        lights.Set(2, new Vector4(left, 0));
        var light = from.Light;
        lights.Set(3, new Vector4(light.Key, 0));
        lights.Set(4, new Vector4(light.Shadow, 0));
        lights.Set(5, new Vector4(light.RightRim * light.Rims, 0));
        lights.Set(6, new Vector4(light.LeftRim * light.Rims, 0));
        lights.Touch();
    }

    /// <param name="cell">The expression that a sheet shows.</param>
    /// <param name="scale">The size of the figure, which its outline follows.</param>
    public void SetSurface(Surface of, int cell, float scale, Vector4 tint)
    {
        surface.Set(0, PartOf(of.Texture, of, cell));
        surface.Set(1, PartOf(of.Detail, of, cell));
        var pull = of.Look <= SurfaceLook.Hair ? inkDepths[(int)of.Look] : of.Pull;
        // Eyebrows are the only veils with several cells.
        var isHairOrBrows = of.Look == SurfaceLook.Hair || of is { Look: SurfaceLook.Veil, Columns: > 1 };
        surface.Set(2, new Vector4(Thinnest * scale, Widest * scale, pull * scale, isHairOrBrows ? 1 : 0));
        var colour = of.Colour;
        switch (of.Look)
        {
            case SurfaceLook.Cloth or SurfaceLook.Skin or SurfaceLook.Hair:
                var shades = Shades.Of(of.Look, new Vector3(colour.X, colour.Y, colour.Z));
                surface.Set(3, new Vector4(shades.Half, shades.Deepest));
                surface.Set(4, new Vector4(shades.Full, shades.Rims));
                surface.Set(5, colour with { W = of.Look == SurfaceLook.Skin ? ShadowOnSkin : 1 });
                surface.Set(6, tint);
                break;
            default:
                var (own, always) = of.Look switch { SurfaceLook.Veil => (1, 0), SurfaceLook.Plain => (0, 1), _ => (0, 0) };
                surface.Set(3, new Vector4(own, always, 0, 0));
                surface.Set(5, of.Look == SurfaceLook.Hole ? default : new Vector4(colour.X * colour.W, colour.Y * colour.W, colour.Z * colour.W, colour.W));
                surface.Set(6, new Vector4(tint.X * tint.W, tint.Y * tint.W, tint.Z * tint.W, tint.W));
                break;
        }
        surface.Touch();
    }

    public void SetBones(ReadOnlySpan<Vector4> rows, bool isSkinned)
    {
        var target = isSkinned ? bones : place;
        target.Set(rows);
        target.Touch();
    }

    /// <param name="boneCount">How many bones move a vertex: 0 (all vertices follow the same one), 2 or 4.</param>
    public void Apply(Technique technique, int boneCount)
    {
        effect.CurrentTechnique = effect.Techniques[(int)technique + Array.IndexOf(boneCounts, boneCount) * 5];
        effect.CurrentTechnique.Passes[0].Apply();
    }

    public void Dispose() => effect.Dispose();

    /// <summary>Where a cell of a picture begins on its page, and how large the whole picture is, as shares of the page.</summary>
    private static Vector4 PartOf(Picture? picture, Surface of, int cell)
    {
        if (picture == null) return default;
        var (page, region) = (picture.Page, picture.Region);
        var size = new Vector2((float)region.Width / page.Width, (float)region.Height / page.Height);
        cell = Math.Min(cell, of.Columns * of.Rows - 1);
        return new Vector4(
            (float)region.X / page.Width + (float)(cell % of.Columns) / of.Columns * size.X,
            (float)region.Y / page.Height + (float)(cell / of.Columns) / of.Rows * size.Y, size.X, size.Y);
    }

    /// <summary>
    /// A parameter with many rows. The library hands out its own array; writing there and then setting the first row marks
    /// it as changed, and leaves no garbage.
    /// </summary>
    private sealed class Rows(EffectParameter parameter)
    {
        private readonly float[] data = parameter.GetValueSingleArray();

        public void Set(int row, Vector4 value) => value.CopyTo(data, row * 4);

        public void Set(ReadOnlySpan<Vector4> rows) => MemoryMarshal.Cast<Vector4, float>(rows).CopyTo(data);

        public void Touch() => parameter.SetValue(new Microsoft.Xna.Framework.Vector4(data[0], data[1], data[2], data[3]));
    }
}
