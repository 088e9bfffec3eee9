/*
 * Draws textured triangles in software, in perspective, and returns a bitmap. Photograph sorts the
 * shots; for each one Project turns vertices into screen corners, Draw finds the samples they
 * cover and Colour shades or blends them. Solid looks go through once more as a widened hull that
 * leaves an ink outline. The passes share colours, covers and depths, so their order matters:
 * blended looks build on what solid ones left. Develop comes last and averages the samples into
 * pixels. Frame and Measure use no buffers and help to aim a camera beforehand.
 */
using System.Numerics;
using GameLib.Engine;
using SkiaSharp;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Photographs models without a graphics device, for icons and portraits. What lies over other things (eyebrows, veils,
/// glow) is drawn after the rest.
/// </summary>
internal sealed class Studio
{
    /// <summary>
    /// Fine is the number of samples along each side of a pixel, so 9 are averaged. Bands is the
    /// number of horizontal strips drawn in parallel.
    /// </summary>
    private const int Fine = 3, Bands = 24;

    /// <summary>
    /// Veils, such as eyebrows, that are pulled further than this towards the viewer shine through what lies before them, as long as they
    /// face the viewer.
    /// </summary>
    private const float Shining = 0.012f;

    private readonly Camera camera;
    private readonly Light light;
    private readonly int width, height;
    /// <summary>
    /// Turns sideways offset divided by depth into samples, so that what is camera.Height tall at
    /// camera.Distance fills the picture. With 900 rows, Height 1.5 and Distance 5 it is 3000, and
    /// 0.75 upwards at depth 5 moves 450 rows.
    /// </summary>
    private readonly float scale;
    /// <summary>
    /// Colours are held already multiplied by their cover, which is why Develop divides by the
    /// summed cover.
    /// </summary>
    private readonly Vector3[] colours;
    private readonly float[] depths, covers;

    private readonly record struct Corner(Vector3 Screen, Vector3 Normal, Vertex Rest, float Rim, float Cover);

    private Studio(Camera camera, int width, int height)
    {
        this.camera = camera;
        (this.width, this.height) = (width * Fine, height * Fine);
        scale = this.height / camera.Height * camera.Distance;
        light = new Light(camera);
        colours = new Vector3[this.width * this.height];
        covers = new float[colours.Length];
        depths = new float[colours.Length];
        Array.Fill(depths, float.MaxValue);
    }

    /// <param name="bones">For each bone the matrix that moves what hangs on it from its place at rest; null for the pose at rest.</param>
    public static SKBitmap Photograph(IEnumerable<Shot> shots, Camera camera, int width, int height, Matrix4x4[]? bones = null)
    {
        var studio = new Studio(camera, width, height);
        var least = camera.Height / height * 1.15f;
        // The outline is about 1.15 finished pixels wide, within limits. Height 1.5 over 256
        // pixels gives 0.0067; Height 0.1 would give 0.00045 and is raised to 0.0018.
        var outline = Math.Clamp(least, MathF.Min(0.0030f, camera.Height * 0.018f), 0.0075f);
        // The sort is stable, so shots of the same rank keep the caller's order, which decides how
        // veils blend over each other.
        foreach (var shot in shots.Where(shot => shot.Piece.TriangleCount > 0).OrderBy(shot => Order(shot.Piece.Look)).ToArray())
        {
            var isSolid = shot.Piece.Look <= SurfaceLook.Hair;
            studio.Draw(shot, studio.Project(shot.Piece, bones, 0), isHull: false);
            // The hull comes second and shows only back faces, so the depth test leaves it mainly
            // around the edge of the nearer surface.
            if (isSolid) studio.Draw(shot, studio.Project(shot.Piece, bones, outline), isHull: true);
        }
        return studio.Develop();
    }

    /// <summary>
    /// Moves and widens a camera until everything just fits into a square picture. It is aimed at the nearest part, since everything
    /// further away looks smaller.
    /// </summary>
    public static Camera Frame(IReadOnlyCollection<Shot> shots, Camera camera, Matrix4x4[]? bones = null, float margin = 0.08f)
    {
        var (low, high) = Measure(shots, camera, bones);
        var (middle, size) = ((low + high) / 2, high - low);
        // The middle is measured along the camera's own axes, so it is turned back into a place
        // here. A reach of 1.0 by 0.8 gives a Height of 1.16 with the default margin.
        return camera with { Target = camera.Right * middle.X + camera.Up * middle.Y + camera.Forward * low.Z, Height = MathF.Max(size.X, size.Y) * (1 + 2 * margin) };
    }

    /// <summary>How far everything reaches to the right, upwards and away as a camera sees it, in metres.</summary>
    public static (Vector3 Low, Vector3 High) Measure(IReadOnlyCollection<Shot> shots, Camera camera, Matrix4x4[]? bones)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var shot in shots)
        {
            foreach (var corner in shot.Piece.Triangles.Distinct())
            {
                var place = shot.Piece.Vertices[corner].Place;
                if (bones != null) Move(shot.Piece.Vertices[corner], bones, out place, out _, out _);
                var seen = new Vector3(Vector3.Dot(place, camera.Right), Vector3.Dot(place, camera.Up), Vector3.Dot(place, camera.Forward));
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
        }
        return (low, high);
    }

    private static int Order(SurfaceLook look) => look switch { SurfaceLook.Veil => 1, SurfaceLook.Glow => 2, _ => 0 };

    private Corner[] Project(Piece piece, Matrix4x4[]? bones, float outline)
    {
        var corners = new Corner[piece.Vertices.Count];
        for (var i = 0; i < corners.Length; i++)
        {
            var vertex = piece.Vertices[i];
            var (place, normal, outwards) = (vertex.Place, vertex.Normal, vertex.Outwards);
            if (bones != null) Move(vertex, bones, out place, out normal, out outwards);
            // The hull grows along Outwards by the size of the vertex's Outline; the sign only
            // helps to choose how far back it lies. The push below follows the line of sight, so
            // it changes the depth but not the place on the screen.
            var seen = place + outwards * (outline * MathF.Abs(vertex.Outline)) - camera.Eye;
            // The outline lies as deep as in the game.
            if (outline > 0) seen += Unit(seen) * (vertex.Outline < 0 || vertex.Outline == 0 && piece.Look != SurfaceLook.Hair ? 0.035f : piece.Look == SurfaceLook.Cloth ? 0.009f : 0);
            var depth = Vector3.Dot(seen, camera.Forward);
            // Cover fades a strongly pulled veil as it turns away: facing the viewer fully it is
            // 0.62, at a facing of 0.7 it is 0.25, and from 0.6 down it is 0.
            corners[i] = new(new(width / 2f + Vector3.Dot(seen, camera.Right) / depth * scale, height / 2f - Vector3.Dot(seen, camera.Up) / depth * scale,
                depth), normal, vertex, vertex.Rim, piece.Pull > Shining ? 0.62f * Math.Clamp((-Vector3.Dot(normal, Unit(seen)) - 0.6f) * 4, 0, 1) : 1);
        }
        return corners;
    }

    /// <summary>
    /// Blends the bones' matrices by weight. The shares have to total 1, because the place isn't
    /// divided by their sum, whereas the two directions are brought back to unit length.
    /// </summary>
    private static void Move(in Vertex vertex, Matrix4x4[] bones, out Vector3 place, out Vector3 normal, out Vector3 outwards)
    {
        (place, normal, outwards) = (default, default, default);
        for (var k = 0; k < 4; k++)
        {
            var share = vertex.Weights.Share(k);
            if (share <= 0) continue;
            var bone = bones[vertex.Weights.Bone(k)];
            place += Vector3.Transform(vertex.Place, bone) * share;
            normal += Vector3.TransformNormal(vertex.Normal, bone) * share;
            outwards += Vector3.TransformNormal(vertex.Outwards, bone) * share;
        }
        (normal, outwards) = (Unit(normal), Unit(outwards));
    }

    private void Draw(Shot shot, Corner[] corners, bool isHull)
    {
        var triangles = shot.Piece.Triangles;
        // Each strip owns its rows, so no two threads write the same sample, and within a strip
        // the triangles keep their order. Strips meet exactly: with 900 rows the first ends before
        // row 37, where the second starts.
        Parallel.For(0, Bands, band =>
        {
            int top = band * height / Bands, bottom = (band + 1) * height / Bands;
            for (var t = 0; t < triangles.Count; t += 3) Draw(shot, corners[triangles[t]], corners[triangles[t + 1]], corners[triangles[t + 2]], isHull, top, bottom);
        });
    }

    private void Draw(Shot shot, in Corner a, in Corner b, in Corner c, bool isHull, int top, int bottom)
    {
        Vector3 p = a.Screen, q = b.Screen, r = c.Screen;
        var area = (q.X - p.X) * (r.Y - p.Y) - (q.Y - p.Y) * (r.X - p.X);
        var isFront = area < 0;
        var isBothSided = shot.Piece is { Look: >= SurfaceLook.Plain, Pull: 0 };
        // The normal pass keeps front faces and the hull keeps back faces; looks from Plain on
        // take both unless they are pulled.
        if (MathF.Abs(area) < 1e-6f || !isBothSided && isFront == isHull) return;

        var firstRow = Math.Max(top, (int)MathF.Ceiling(MathF.Min(p.Y, MathF.Min(q.Y, r.Y)) - 0.5f));
        var lastRow = Math.Min(bottom - 1, (int)MathF.Floor(MathF.Max(p.Y, MathF.Max(q.Y, r.Y)) - 0.5f));
        var first = Math.Max(0, (int)MathF.Ceiling(MathF.Min(p.X, MathF.Min(q.X, r.X)) - 0.5f));
        var last = Math.Min(width - 1, (int)MathF.Floor(MathF.Max(p.X, MathF.Max(q.X, r.X)) - 0.5f));
        for (var y = firstRow; y <= lastRow; y++)
        {
            for (var x = first; x <= last; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                var share = new Vector3(((q.X - px) * (r.Y - py) - (q.Y - py) * (r.X - px)) / area, ((r.X - px) * (p.Y - py) - (r.Y - py) * (p.X - px)) / area, 0);
                share.Z = 1 - share.X - share.Y;
                if (share.X < 0 || share.Y < 0 || share.Z < 0) continue;
                // Across the screen 1 / depth changes evenly, not depth itself. Halfway between
                // depths 1 and 3 this gives 1.5, and the shares corrected below become 0.75 and
                // 0.25.
                var depth = 1 / (share.X / p.Z + share.Y / q.Z + share.Z / r.Z);
                var at = y * width + x;
                // Pull counts only in this comparison; Colour gets the true depth.
                if (depth - shot.Piece.Pull >= depths[at]) continue;
                share *= depth * new Vector3(1 / p.Z, 1 / q.Z, 1 / r.Z);
                Colour(shot, a, b, c, share, at, depth, new(px, py), isHull);
            }
        }
    }

    private void Colour(Shot shot, in Corner a, in Corner b, in Corner c, Vector3 part, int at, float depth, Vector2 pixel, bool isHull)
    {
        var look = shot.Piece.Look;
        var texel = shot.Texel(a.Rest.Uv * part.X + b.Rest.Uv * part.Y + c.Rest.Uv * part.Z);
        var colour = new Vector3(texel.X, texel.Y, texel.Z);
        // A hole wipes what was drawn here and still writes its depth, so things drawn later
        // behind it are rejected unless their Pull brings them past it.
        if (look == SurfaceLook.Hole)
        {
            (colours[at], covers[at], depths[at]) = (Vector3.Zero, 0, depth);
            return;
        }
        if (look >= SurfaceLook.Plain)
        {
            var share = a.Cover * part.X + b.Cover * part.Y + c.Cover * part.Z;
            var cover = look == SurfaceLook.Plain ? 1 : texel.W * share;
            // The texel's colour isn't multiplied by its alpha here, so it has to come that way. A
            // veil with alpha 0.5 and share 0.62 covers 0.31 and keeps 0.69 of what lies below;
            // glow keeps all of it.
            colours[at] = colour * share + colours[at] * (look == SurfaceLook.Glow ? 1 : 1 - cover);
            covers[at] += (1 - covers[at]) * cover;
            if (look == SurfaceLook.Plain) depths[at] = depth;
            return;
        }

        (depths[at], covers[at]) = (depth, 1);
        if (isHull)
        {
            colours[at] = Light.Ink(look, shot.Ground ?? Vector3.One, colour, isLining: a.Rest.Outline == 0 && look == SurfaceLook.Cloth);
            return;
        }
        var normal = Unit(a.Normal * part.X + b.Normal * part.Y + c.Normal * part.Z);
        var view = Unit(camera.Forward * scale + camera.Right * (pixel.X - width / 2f) - camera.Up * (pixel.Y - height / 2f));
        var openness = a.Rest.Openness * part.X + b.Rest.Openness * part.Y + c.Rest.Openness * part.Z;
        var rim = a.Rim * part.X + b.Rim * part.Y + c.Rim * part.Z;
        if (look == SurfaceLook.Hair)
        {
            var gloss = (a.Rest.Gloss * part.X + b.Rest.Gloss * part.Y + c.Rest.Gloss * part.Z) * 2 - 1;
            var across = (a.Rest.Across * part.X + b.Rest.Across * part.Y + c.Rest.Across * part.Z) * 2 - 1;
            // Lays a light band over the hair, widest where across is 0 and gone where it reaches
            // 1 or -1. In the middle of the band the colour goes halfway to white.
            colour = Vector3.Lerp(colour, Vector3.One, 0.5f * Math.Clamp((0.30f * (1 - across * across) - MathF.Abs(gloss)) * 14, 0, 1));
        }
        colours[at] = light.Fall(look, shot.Ground ?? Vector3.One, colour, look == SurfaceLook.Skin ? 0 : texel.W, normal, view, openness, rim);
    }

    private SKBitmap Develop()
    {
        int across = width / Fine, down = height / Fine;
        var pixels = new SKColor[across * down];
        Parallel.For(0, down, y =>
        {
            for (var x = 0; x < across; x++)
            {
                var (sum, cover) = (Vector3.Zero, 0f);
                for (var k = 0; k < Fine * Fine; k++)
                {
                    var at = (y * Fine + k / Fine) * width + x * Fine + k % Fine;
                    // Each sample is clamped before the sum, so that one glowing sample can't
                    // outweigh its neighbours and roughen the edge.
                    sum += Vector3.Clamp(colours[at], Vector3.Zero, Vector3.One);
                    cover += covers[at];
                }
                if (cover == 0) continue;
                // Light that lies over light is brighter than white.
                sum = Vector3.Min(sum * (255 / cover), new Vector3(255));
                // If three of nine samples are fully covered with a colour of 0.5, the sum 1.5 *
                // 255 / 3 rounds to 128 and alpha becomes 85.
                pixels[y * across + x] = new((byte)(sum.X + 0.5f), (byte)(sum.Y + 0.5f), (byte)(sum.Z + 0.5f), (byte)(cover / (Fine * Fine) * 255 + 0.5f));
            }
        });
        return new SKBitmap(across, down, SKColorType.Rgba8888, SKAlphaType.Unpremul) { Pixels = pixels };
    }
}
