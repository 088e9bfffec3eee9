using System.Drawing;

namespace GameLib.Engine;

/// <summary>Pictures that let contents fade where a view ends and they go on.</summary>
internal sealed class FadedEnds
{
    /// <summary>The share of a view's height in which its contents fade.</summary>
    public const float Share = (float)fade / height;

    private const int width = 4, height = 64, fade = 4;

    private readonly Picture above, below, both;

    public FadedEnds()
    {
        var page = new PicturePage(width, 3 * height, Paint);
        (above, below, both) = (Cut(0), Cut(1), Cut(2));

        Picture Cut(int index) => new("faded", page, new Rectangle(0, index * height, width, height));
    }

    /// <summary>The picture for a view with more above or below it, if there is any.</summary>
    public Picture? For(bool isMoreAbove, bool isMoreBelow) => (isMoreAbove, isMoreBelow) switch
    {
        (true, true) => both,
        (true, false) => above,
        (false, true) => below,
        _ => null,
    };

    private static void Paint(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            var (picture, row) = Math.DivRem(i / (4 * width), height);
            var inside = Math.Min(picture == 1 ? fade : row, picture == 0 ? fade : height - 1 - row);
            pixels[i] = (byte)(255 * Math.Min(inside, fade) / fade);
        }
    }
}
