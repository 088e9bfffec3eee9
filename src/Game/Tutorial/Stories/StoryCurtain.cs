/*
 * Slides two tilted panels along one diagonal, in opposite directions, to cover or bare the
 * screen. Close and Open both run Move, whose tween feeds a share to Part, and Part alone places
 * the halves. The touch area catches touches for as long as the object is shown, even while the
 * halves are apart.
 */
using System.Numerics;

namespace GameLib.Tutorial;

/// <summary>Two halves of a curtain that meet aslant. Before it opens, it covers everything.</summary>
public sealed class StoryCurtain : UiPart
{
    private const float Seconds = 0.3f;

    private static readonly Vector2 way = Vector2.Normalize(new(2360, 1740));

    private readonly UiBox[] halves = new UiBox[2];

    public IEnumerator<Wait> Close()
    {
        Object.IsShown = true;
        return Move(1, 0);
    }

    public IEnumerator<Wait> Open()
    {
        yield return Wait.For(Move(0, 1));
        // Hidden only after the slide, since hiding also ends the catching of touches.
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.AddTouchArea().Fill();
        for (var i = 0; i < halves.Length; i++)
        {
            var half = this.AddFill(Colour.Parse("#2A1163")).Size(1500, 3000).Turn(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
            // The seam's soft stripes hide the hard edges of the halves.
            var (edge, beyond) = i == 0 ? (Edge.Left, new Margins(-4, 0, 0, 0)) : (Edge.Right, new Margins(0, 0, -4, 0));
            half.AddImage("shape_soft").Along(edge, 36, beyond).Tint(Colour.Parse("#5A2FA8"));
            half.AddImage("shape_soft").Along(edge, 14, beyond).Tint(Colour.Parse("#FF5FA2"));
            halves[i] = half.Box;
        }
        Part(1);
    }

    private IEnumerator<Wait> Move(float from, float to)
    {
        yield return Wait.For(Object.Vary(from, to, Seconds, Part).Ease(Ease.InOutQuad).RealTime());
    }

    /// <param name="share">0 for closed, 1 for open.</param>
    private void Part(float share)
    {
        // Offsets run from the middle to each half's centre. A half is 1500 wide, so at 750 the
        // inner edges meet; at 750 + 1200 = 1950 each edge is 1200 out.
        const float closed = 750, apart = 1200;
        for (var i = 0; i < halves.Length; i++) halves[i].Offset = way * (closed + apart * share) * (i == 0 ? 1 : -1);
    }
}
