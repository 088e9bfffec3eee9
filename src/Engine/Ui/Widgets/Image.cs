using System.Numerics;

namespace GameLib.Engine;

/// <summary>A picture in a box. One with a border is a panel: its border keeps its size, its middle stretches.</summary>
public sealed class Image : Graphic, IContent
{
    public Image() => IsTouchable = true;

    /// <summary>Without one there is nothing to see, unless the image is plain.</summary>
    public Picture? Picture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Object?.Get<Fitter>()?.Invalidate();
        }
    }

    /// <summary>Fills the box with the tint while there is no picture.</summary>
    public bool IsPlain { get; set; }

    /// <summary>The part that is shown, from 0 to 1, as gauges and timers use it.</summary>
    public float Share { get; set; } = 1;

    /// <summary>Where the shown part begins.</summary>
    public FillFrom From { get; set; }

    /// <summary>Keeps the picture's proportions and centers it in the box.</summary>
    public bool KeepsShape { get; set; }

    /// <summary>Keeps the picture's proportions and covers the whole box; what sticks out is for a clip above to cut.</summary>
    public bool Covers { get; set; }

    /// <summary>The size of one pixel of a panel's border, in units; smaller panels may want thinner borders.</summary>
    public float BorderScale { get; set; } = 1;

    public float PreferredWidth => Picture?.Size.X ?? 0;

    public float PreferredHeight => Picture?.Size.Y ?? 0;

    internal override Rect? Hides => IsPlain && Picture == null && Share >= 1 ? Box.Area : null;

    /// <summary>Makes the box as large as the picture is by nature.</summary>
    public Image NativeSize()
    {
        if (Picture != null) Box.Size = Picture.Size;
        return this;
    }

    public override void Draw(DrawList list)
    {
        var area = Box.Area;
        var isRound = From is FillFrom.Clockwise or FillFrom.CounterClockwise;
        if (Share <= 0 || Picture == null && !IsPlain) return;
        if (Picture == null) list.Fill(area.Part(From.Part(MathF.Min(1, Share))), Vector4.One);
        else if (Picture.Border != default && !(isRound && Share < 1)) list.DrawPanel(Picture, area, BorderScale, From, Share);
        else if (Share < 1) list.DrawShare(Picture, Fitted(area), From, Share);
        else list.Draw(Picture, Fitted(area));
    }

    private Rect Fitted(Rect area)
    {
        if (!KeepsShape && !Covers || Picture == null) return area;
        var natural = Picture.Size;
        var (across, down) = (area.Width / natural.X, area.Height / natural.Y);
        var size = natural * (Covers ? MathF.Max(across, down) : MathF.Min(across, down));
        return new Rect(area.Center - size / 2, size);
    }
}
