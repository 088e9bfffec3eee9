using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The nameplate above a head on the street: the name on a dark ground, and below it whatever else belongs to its dancer.</summary>
public sealed class StreetPlate : UiPart
{
    /// <summary>The largest width of a name, in units of the canvas. A longer one would reach a neighbour's.</summary>
    private const float MostName = 156;

    /// <summary>Where the plate's tail is: a little below the lower edge of the ground.</summary>
    private const float TailPlace = -4;

    /// <summary>From the feet to the tallest head of hair, in metres.</summary>
    private const float Tallest = 1.42f;

    private AGradeMark_UI grade = null!;
    private Label name = null!;
    private Image tail = null!;

    /// <summary>The dark ground, which is as large as what it holds.</summary>
    public Image Ground { get; private set; } = null!;

    /// <summary>Where the plate lies on the screen.</summary>
    public Rect Area => new(Box.Offset - new Vector2(Ground.Box.Width / 2, 0), Ground.Box.Size);

    public TextStyle Name { private get; init; } = Styles.Heading with { Size = 21, Outline = 2 };

    /// <summary>Where somebody's plate hangs: above whatever is worn on the head, and out of sight until the clothes are there.</summary>
    public static Vector3 Above(AvatarSetupFrame frame) =>
        (frame.avatar_?.Object ?? frame.Object).Position + new Vector3(0, (Tallest + (frame.avatar_?.Headroom ?? 0)) * frame.Object.LocalScale.Y, 0);

    /// <summary>Moves the plate's tail, so that it points at a head a little to one side.</summary>
    public void PointAt(float x) => tail.At(Math.Clamp(x, -Ground.Box.Width / 3, Ground.Box.Width / 3), TailPlace);

    public void Set(in SAvatarInfo info)
    {
        grade.Set(info.grade);
        name.Text = info.nick;
    }

    protected override void Build()
    {
        this.Size(0, 0);
        tail = this.AddImage("panel_tooltip_tail").Untouchable().At(0, TailPlace).Size(24, 16).Tint(Colour.Parse("#1B1146E6"));
        Ground = this.AddImage("panel_counter").Untouchable().AsColumn(2, Anchor.Center, new Margins(16, 4, 16, 6)).At(Anchor.Bottom).Fit(width: true);
        var line = Ground.AddRow(4, Anchor.Center).Fit(width: true);
        grade = line.AddPart(new AGradeMark_UI()).Scale(0.4f).Size(37, 34);
        name = line.AddLabel("", Name).Fit(width: true, maxWidth: MostName).AsName();
    }
}
