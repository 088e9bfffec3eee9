/*
 * Builds the foil meshes of the packs and the flat light pictures for their opening, and adds them
 * to one bundle. The callback in All paints one texture for each design, then calls Pouch three
 * times so that the closed pouch, the open one and the strip share it. Place alone decides the
 * shape of the foil; Pouch samples it for positions and for normals, so a change of shape needs no
 * other edit. Lights take a separate path: AddLight paints a square picture through a drawing
 * callback and lays it on a single upright rectangle.
 */
using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Films;

/// <summary>
/// The models of the packs, which stand on their lower edge: the closed pouch, the open one, and the strip that is torn off. Also the
/// lights for the opening, which are white, so that the game can colour them.
/// </summary>
internal static class PackModels
{
    private const string Bundle = "support_pack";

    /// <summary>In metres.</summary>
    private const float Width = 0.66f, Height = 0.90f, Depth = 0.26f;

    /// <summary>Where a pack tears open, as a share of its height.</summary>
    private const float Tear = 0.87f;

    /// <summary>
    /// Squares of the mesh across and up each sheet. A sheet has 19 x 23 = 437 vertices, so a model
    /// has 874. The indices are cast to ushort, so finer sheets must stay within 65,536 vertices
    /// for both together.
    /// </summary>
    private const int Columns = 18, Rows = 22;

    private const float Ink = 0.8f;

    private static readonly string[] madeFrom =
        ["src/AssetBuilder/Films", "src/AssetBuilder/Pictures/Style", "src/AssetBuilder/Pictures/Ui/Kit", "src/AssetBuilder/Pictures/Ui/GlyphPictures.cs",
            "src/AssetBuilder/Pictures/Ui/ButtonPictures.cs"];

    public static IEnumerable<BodySource> All() =>
    [
        new(Bundle, madeFrom, static target =>
        {
            foreach (var design in PackDesign.All)
            {
                var texture = "foil_" + design.Name;
                target.AddTexture(texture, PackDesign.Width, PackDesign.Height, Print(design));
                // The body ends at the tear, where the strip begins. Both closed parts are sampled
                // from the same curve with isOpen false, so their edges fit together there.
                target.AddModel($"pack_{design.Name}", Pouch(texture, 0, Tear, isOpen: false));
                target.AddModel($"pack_{design.Name}_open", Pouch(texture, 0, Tear, isOpen: true));
                // Pouch moves the strip down to its own lower edge, so it has to be placed 0.87 x
                // 0.90 = 0.783 m above the foot of the pack to sit on the pouch.
                target.AddModel($"pack_{design.Name}_strip", Pouch(texture, Tear, 1, isOpen: false));
            }
            target.AddLight("light_rays", 3.4f, 3.4f, 0.5f, Rays);
            target.AddLight("light_soft", 1.6f, 1.6f, 0.5f, static canvas => canvas.Spot(128, 128, 128, SKColors.White, SKBlendMode.SrcOver));
            target.AddLight("light_shaft", 0.9f, 3, 0, Shaft);
            target.AddLight("light_ring", 1.8f, 1.8f, 0.5f, static canvas =>
            {
                using var ring = Shapes.Ring(128, 128, 112, 98);
                // The halo goes first, so that the solid ring is painted over it.
                canvas.Halo(ring, SKColors.White.WithAlpha(200), 9);
                canvas.Fill(ring, SKColors.White);
            });
        }),
    ];

    /// <summary>The texture of a pack. Its opacity is the light that the foil reflects in the dark.</summary>
    private static byte[] Print(PackDesign design)
    {
        var pixels = Paint(PackDesign.Width, PackDesign.Height, design.Draw);
        // Replaces the painted opacity with a value that follows the brightness: black gives 60,
        // white gives 60 + 765 / 7 = 169. The result can't overflow a byte, but a larger base or a
        // smaller divisor could.
        for (var i = 0; i < pixels.Length; i += 4) pixels[i + 3] = (byte)(60 + (pixels[i] + pixels[i + 1] + pixels[i + 2]) / 7);
        return pixels;
    }

    /// <summary>
    /// Runs a drawing on a fresh surface and returns its pixels, four bytes each in the order red,
    /// green, blue, opacity, which Print relies on. The pixels belong to the surface, so they are
    /// copied before it is disposed.
    /// </summary>
    private static byte[] Paint(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    /// <summary>A part of a pack, made of two sheets of foil. It reaches from one height to another, each from 0 at the bottom to 1 at the top.</summary>
    private static Model Pouch(string texture, float from, float to, bool isOpen)
    {
        var vertices = new List<BodyVertex>();
        var indices = new List<ushort>();
        // The front sheet is 1 and faces +Z, the back sheet is -1 and faces -Z.
        foreach (var side in (int[])[1, -1])
        {
            // The indices of the second sheet must start after the vertices of the first.
            var first = vertices.Count;
            for (var row = 0; row <= Rows; row++)
            {
                for (var column = 0; column <= Columns; column++)
                {
                    var (across, up) = (column / (float)Columns, float.Lerp(from, to, row / (float)Rows));
                    const float step = 0.01f;
                    // The normal comes from the slope between two nearby points on either side. At
                    // a seam Place clamps the outer point to the edge, so the difference becomes
                    // one-sided but not zero.
                    var along = Place(across + step, up, side, isOpen) - Place(across - step, up, side, isOpen);
                    var upwards = Place(across, up + step, side, isOpen) - Place(across, up - step, side, isOpen);
                    // Both sheets run the same way across and up, so the cross product points to
                    // the front on both. Multiplying by the side turns it outwards on the back.
                    var normal = Vector3.Normalize(Vector3.Cross(along, upwards)) * side;
                    vertices.Add(new BodyVertex
                    {
                        Position = Place(across, up, side, isOpen) - new Vector3(0, from * Height, 0),
                        Normal = new(normal),
                        // Along the seams the outline has the same direction on both sheets.
                        Hull = new(across is 0 or 1 ? new Vector3(across * 2 - 1, 0, 0) : normal, Ink),
                        Uv = new(new Vector2(across, 1 - up)),
                        Weights = BodyVertex.PackWeights(Vector4.UnitX),
                        Extra = BodyVertex.Shade(1),
                    });
                }
            }
            for (var i = 0; i < Columns * Rows; i++)
            {
                // The lower left corner of square i. A row has one vertex more than it has
                // squares: square 19 is the second one in row 1, so its corner is 1 * 19 + 1 = 20.
                var corner = first + i / Columns * (Columns + 1) + i % Columns;
                int[] corners = [corner, corner + 1, corner + Columns + 1, corner + Columns + 1, corner + 1, corner + Columns + 2];
                // The back sheet lists its corners in reverse, so that its triangles wind outwards
                // like those of the front.
                indices.AddRange((side > 0 ? corners : corners.Reverse()).Select(static index => (ushort)index));
            }
        }
        return new Model("pack", [new Surface("foil", SurfaceLook.Cloth) { TextureName = texture }],
            [new ModelMesh("pack", [0], [], [.. vertices], [new MeshLevel([.. indices], [new MeshRange(0, 0, indices.Count)])])]);
    }

    /// <summary>Where a point of the foil lies. The pouch is thick in the middle and flat along its edges; an open one gapes at the tear.</summary>
    private static Vector3 Place(float across, float up, int side, bool isOpen)
    {
        var x = Math.Clamp(across * 2 - 1, -1, 1);
        // The bulge across the pack: 1 in the middle and 0 at both side edges. The Max keeps the
        // base of the power from falling below 0, which would give NaN.
        var round = MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(x), 2.6f)), 0.62f);
        // The filling rises from the bottom seam. At the tear a closed pack has only about 5 % of
        // its thickness left, while an open one keeps 62 %, about 0.08 m to each side.
        var filled = Step(PackDesign.Crimp * 0.8f, 0.30f, up) * (isOpen ? float.Lerp(1, 0.62f, Step(0.5f, Tear, up)) : 1 - Step(0.55f, 0.92f, up));
        // Foil never lies quite smooth.
        var crease = 0.006f * MathF.Sin(x * 9 + up * 14) * Step(0.05f, 0.2f, up) * round;
        // Fuller parts are up to 5 % narrower, as if the foil were drawn in. The fixed 0.004 holds
        // the sheets 8 mm apart along the side edges, where bulge and crease are both 0.
        return new Vector3(x * Width / 2 * (1 - 0.05f * filled), up * Height, side * (0.004f + Depth / 2 * filled * round + crease));
    }

    /// <summary>
    /// Rises smoothly from 0 to 1 between two bounds and stays level outside them, so the foil
    /// shows no kink at either end. Halfway it gives 0.5. The bounds must differ, or it divides by
    /// zero.
    /// </summary>
    private static float Step(float from, float to, float at)
    {
        var share = Math.Clamp((at - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <param name="foot">Where the light's origin is, as a share of its height.</param>
    private static void AddLight(this BundleWriter target, string name, float width, float height, float foot, Action<SKCanvas> draw)
    {
        // The drawings use fixed coordinates on a canvas of 256 x 256, so this size can't change
        // without them.
        target.AddTexture("lit_" + name, 256, 256, Paint(256, 256, draw));
        BodyVertex Corner(float x, float y) => new()
        {
            Position = new Vector3((x - 0.5f) * width, (y - foot) * height, 0),
            Normal = new(Vector3.UnitZ),
            Hull = new(Vector3.UnitZ),
            Uv = new(new Vector2(x, 1 - y)),
            Weights = BodyVertex.PackWeights(Vector4.UnitX),
            Extra = BodyVertex.Pack(Vector4.One),
        };
        // Two triangles that face +Z. A foot of 0.5 centres the rectangle on its origin, as for
        // the rays from -1.7 to 1.7; a foot of 0 stands it there, as for the shaft from 0 to 3.
        target.AddModel(name, new Model(name, [new Surface(name, SurfaceLook.Glow) { TextureName = "lit_" + name }],
            [new ModelMesh(name, [0], [], [Corner(0, 0), Corner(1, 0), Corner(0, 1), Corner(1, 1)], [new MeshLevel([0, 1, 2, 2, 1, 3], [new MeshRange(0, 0, 6)])])]));
    }

    private static void Rays(SKCanvas canvas)
    {
        const int count = 12;
        using var layer = new SKPaint();
        using var light = Lighting.Soft(SKColors.White.WithAlpha(200), 2);
        // The rays are gathered on a layer of their own, because the fade at the end multiplies
        // what is already there.
        canvas.SaveLayer(layer);
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.Translate(128, 128);
            // One ray every 30 degrees, wide and narrow in turn. Save and Restore around each keep
            // the turns from adding up.
            canvas.RotateDegrees(i * 360f / count);
            using var ray = Outline.Svg(i % 2 == 0 ? "M0 0 L-17 -128 L17 -128 Z" : "M0 0 L-10 -128 L10 -128 Z");
            canvas.DrawPath(ray, light);
            canvas.Restore();
        }
        // The rays fade in the distance.
        using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
        // Only the opacity of this gradient counts: full at the centre, about half at 40 % of the
        // radius and none at 126, just inside the picture's edge, so no ray is cut off hard.
        fade.Shader = SKShader.CreateRadialGradient(new(128, 128), 126, [SKColors.White, SKColors.White.WithAlpha(130), SKColors.Transparent], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPaint(fade);
        canvas.Restore();
    }

    private static void Shaft(SKCanvas canvas)
    {
        using var layer = new SKPaint();
        canvas.SaveLayer(layer);
        // The foot of the shaft is 88 wide at the bottom of the picture, and it opens to 248 at
        // the top.
        using var shaft = Outline.Svg("M84 256 L172 256 L252 0 L4 0 Z");
        using var light = Lighting.Soft(SKColors.White, 8);
        canvas.DrawPath(shaft, light);
        using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
        // Runs upwards from the foot, so the shaft is strongest where it stands and has vanished
        // at the upper edge.
        fade.Shader = SKShader.CreateLinearGradient(new(0, 256), new(0, 0), [SKColors.White, SKColors.White.WithAlpha(120), SKColors.Transparent], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPaint(fade);
        canvas.Restore();
    }
}
