using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// One picture that ships: the bundle and name it is asked for by, its size in pixels and how it is drawn.
/// Most are made at double size: a picture of 200 pixels shows as 100 units.
/// </summary>
public sealed record PictureSource(string Bundle, string Name, int Width, int Height, Action<SKCanvas> Draw)
{
    /// <summary>The margins in pixels that keep their size when the picture is stretched as a panel.</summary>
    public SKRectI Border { get; init; }

    /// <summary>The point that sits where the picture is put: a share of its size from the lower left.</summary>
    public SKPoint Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Whether it adds its light to what lies below, instead of covering that.</summary>
    public bool IsLight { get; init; }

    public float PixelsPerUnit { get; private init; } = 2;

    /// <summary>The same picture with more pixels, for one that is shown larger than others. It keeps its size in units, on which older games rely.</summary>
    public PictureSource Finer(float times) => this with
    {
        Width = (int)(Width * times),
        Height = (int)(Height * times),
        Border = new((int)(Border.Left * times), (int)(Border.Top * times), (int)(Border.Right * times), (int)(Border.Bottom * times)),
        PixelsPerUnit = PixelsPerUnit * times,
        Draw = canvas =>
        {
            canvas.Scale(times);
            Draw(canvas);
        },
    };

    public SKImage Render()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        Draw(surface.Canvas);
        return surface.Snapshot();
    }
}
