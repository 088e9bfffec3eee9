using System.Diagnostics;
using System.Drawing;
using System.Numerics;
using FontStashSharp;

namespace GameLib.Engine;

/// <summary>Draws each letter once for each size in pixels and keeps it on a page with others.</summary>
internal sealed class GlyphAtlas(Fonts fonts) : IDisposable
{
    private const int PageSize = 1024;
    private const int MaxPages = 12;
    private const int Gap = 1;

    /// <summary>How long new letters may delay a frame, in milliseconds. <see cref="LettersEach"/> of them are drawn however long it takes.</summary>
    private const double MillisecondsEach = 8;

    private const int LettersEach = 24;

    private readonly Dictionary<Key, Glyph?> glyphs = [];
    private readonly List<PicturePage> pages = [];

    /// <summary>The pages that this frame needs.</summary>
    private readonly HashSet<PicturePage> shown = [];

    private double spent;
    private int drawn;
    private readonly FontAtlas packing = new(PageSize, PageSize, 256, null);

    /// <summary>The picture of a letter, or null if there is nothing to see.</summary>
    /// <param name="reach">How far an outline reaches out, in pixels; 0 for none.</param>
    public Glyph? Get(int face, int glyph, float size, float reach)
    {
        // Steps of half a pixel in size and a quarter in reach can't be told apart.
        var key = new Key(face, glyph, (int)MathF.Round(size * 2), (int)MathF.Round(reach * 4));
        if (!glyphs.TryGetValue(key, out var known))
        {
            if (spent > MillisecondsEach && drawn >= LettersEach && !IsPatient)
            {
                Refused++;
                return null;
            }
            drawn++;
            var start = Stopwatch.GetTimestamp();
            glyphs[key] = known = Draw(key);
            spent += Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        if (known != null) shown.Add(known.Page);
        return known;
    }

    /// <summary>How often a new letter was put off to the next frame.</summary>
    public int Refused { get; private set; }

    /// <summary>Whether all letters are drawn at once, however long it takes.</summary>
    public bool IsPatient { get; set; } = true;

    /// <summary>
    /// How often letters have been thrown away to make room for others. After that, a text that was complete must look for its letters
    /// again.
    /// </summary>
    public int Turn { get; private set; }

    /// <summary>
    /// Throws away the pages that the last frame didn't need, when too many sizes have been in use. This is done between frames, as quads
    /// refer to the pages.
    /// </summary>
    public void BeginFrame()
    {
        (spent, drawn) = (0, 0);
        // The last page is kept, since it still has room.
        if (pages.Count > MaxPages && pages.SkipLast(1).Except(shown).ToHashSet() is { Count: > 0 } unseen)
        {
            foreach (var page in unseen) Release(page);
            pages.RemoveAll(unseen.Contains);
            foreach (var (key, glyph) in glyphs)
            {
                if (glyph != null && unseen.Contains(glyph.Page))
                    glyphs.Remove(key);
            }
            Turn++;
        }
        shown.Clear();
    }

    public void Dispose()
    {
        pages.ForEach(Release);
        pages.Clear();
        glyphs.Clear();
    }

    private static void Release(PicturePage page)
    {
        page.DeviceTexture?.Dispose();
        page.ReleasePixels();
    }

    private Glyph? Draw(Key key)
    {
        var (size, reach) = (key.HalfPixels / 2f, key.QuarterReach / 4f);
        var bitmap = fonts.Draw(key.Face, key.Glyph, size, (int)MathF.Ceiling(reach) + 1);
        if (bitmap.Coverage == null || bitmap.Width + Gap > PageSize || bitmap.Height + Gap > PageSize) return null;
        if (reach > 0) bitmap = bitmap.Grow(reach);
        var (x, y) = (0, 0);
        if (pages.Count == 0 || !packing.AddRect(bitmap.Width + Gap, bitmap.Height + Gap, ref x, ref y))
        {
            pages.Add(new PicturePage(PageSize, PageSize));
            packing.Reset(PageSize, PageSize);
            packing.AddRect(bitmap.Width + Gap, bitmap.Height + Gap, ref x, ref y);
        }
        var page = pages[^1];
        Copy(bitmap, page, x, y);
        return new Glyph(page, new Vector2(bitmap.Left, -bitmap.Top - bitmap.Height), new Vector2(bitmap.Width, bitmap.Height),
            new Vector2(x, y + bitmap.Height) / PageSize, new Vector2(x + bitmap.Width, y) / PageSize, bitmap.Colours != null);
    }

    private static void Copy(in GlyphBitmap bitmap, PicturePage page, int left, int top)
    {
        var pixels = page.Pixels;
        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(((top + y) * page.Width + left) * 4, bitmap.Width * 4);
            if (bitmap.Colours != null) bitmap.Colours.AsSpan(y * row.Length, row.Length).CopyTo(row);
            else for (var x = 0; x < bitmap.Width; x++) row.Slice(x * 4, 4).Fill(bitmap.Coverage[y * bitmap.Width + x]);
        }
        var drawn = new Rectangle(left, top, bitmap.Width, bitmap.Height);
        page.Changed = page.Changed.IsEmpty ? drawn : Rectangle.Union(page.Changed, drawn);
    }

    private readonly record struct Key(int Face, int Glyph, int HalfPixels, int QuarterReach);
}
