/*
 * Draws a pose as a set of flat pictures, one for each body part. Wear sorts the pictures into
 * slots by name; Draw lets DancerRig place the parts and hands each matrix to DrawPart, which
 * works out four corners.
 */
using System.Numerics;

namespace GameLib;

/// <summary>A dancer made of parts that follow a pose. Its feet stand on the object's own place.</summary>
internal sealed class DancerFigure : Drawn
{
    private static readonly string[] partNames = Enum.GetNames<DancerPart>();
    private static readonly Vector2[] corners = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];

    private readonly Picture?[] parts = new Picture?[partNames.Length];

    public DancerPose Pose { get; set; } = DancerMoves.All[0][0];

    public bool IsBlinking { get; set; }

    /// <summary>In units of the world.</summary>
    public float PointSize { get; set; } = 0.01f;

    public void Wear(Picture[] pictures)
    {
        // A part without a picture of its name gets null and is not drawn.
        for (var i = 0; i < parts.Length; i++) parts[i] = Array.Find(pictures, picture => picture.Name == partNames[i]);
    }

    public override void Draw(DrawList list) =>
        DancerRig.Place(Pose, (Figure: this, List: list), static (to, part, place) => to.Figure.DrawPart(to.List, part, place));

    private void DrawPart(DrawList list, DancerPart part, in Matrix3x2 place)
    {
        // The shut eyes take the place worked out for the open ones.
        if (part == DancerPart.Eyes && IsBlinking) part = DancerPart.EyesShut;
        if (parts[(int)part] is not { } picture) return;
        Span<Vector2> area = stackalloc Vector2[corners.Length];
        for (var i = 0; i < area.Length; i++)
        {
            // Offset from the pivot: for a 100 by 40 picture with its pivot in the middle, corner
            // (1, 0) gives (50, -20) before the division. Y is flipped for the matrix and flipped
            // back after it.
            var point = (corners[i] - picture.Pivot) * picture.Size / DancerRig.UnitsPerPoint;
            area[i] = Vector2.Transform(point with { Y = -point.Y }, place) * new Vector2(PointSize, -PointSize);
        }
        list.DrawCorners(picture, area, corners);
    }
}
