/*
 * Draws a jagged strip of quads along the object's axis up to Length, which PlayLightningFx in
 * FxUtil stretches and shrinks by tween. Each Draw lays three strands over one another and works
 * out their bends anew from the clock, so no shape is kept between frames. Hiding resets Length,
 * so a pooled bolt starts empty for its next renter.
 */
using System.Numerics;

namespace GameLib.PlayScreen;

/// <summary>A bolt of lightning along the object's right axis, which flickers and strikes out to its length.</summary>
public sealed class FxBolt(ParticleRecipe look, Picture? picture) : Drawn
{
    private const float StepLength = 0.35f;
    private const float FlickersPerSecond = 25;
    private const float CoreShare = 0.35f;

    /// <summary>In cells.</summary>
    public float Length { get; set; }

    public override void Draw(DrawList list)
    {
        if (picture == null || Length <= 0.01f) return;
        list.AddLight(true);
        var tint = list.Tint;
        var flicker = (int)(World.Clock.Time * FlickersPerSecond);
        list.Tint = tint * look.Colour;
        DrawStrand(list, flicker, look.Size, look.Radius);
        DrawStrand(list, flicker + 7, look.Size * 0.6f, look.Radius * 1.8f);
        list.Tint = tint;
        // With the flicker and swing of the first strand, the core follows the same path, but
        // without the look's colour.
        DrawStrand(list, flicker, look.Size * CoreShare, look.Radius);
    }

    protected override void OnHide() => Length = 0;

    private void DrawStrand(DrawList list, int flicker, float width, float swing)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        ReadOnlySpan<Vector2> shares = [new(0.5f, 0), new(0.5f, 1), new(0.5f, 1), new(0.5f, 0)];
        // Rounding up keeps a step within StepLength: a Length of 1 gives 3 steps of 0.33.
        var steps = Math.Max(1, (int)MathF.Ceiling(Length / StepLength));
        var across = Vector2.Zero;
        for (var i = 0; i <= steps; i++)
        {
            var (before, here, after) = (Bend(Math.Max(0, i - 1)), Bend(i), Bend(Math.Min(steps, i + 1)));
            var along = Vector2.Normalize(after - before);
            // A quad begins with the edge that ended the one before, so bends leave no gaps.
            var lastAcross = across;
            across = new Vector2(-along.Y, along.X) * (width / 2);
            if (i == 0) continue;
            (corners[0], corners[1], corners[2], corners[3]) = (before - lastAcross, before + lastAcross, here + across, here - across);
            list.DrawCorners(picture, corners, shares);
        }

        Vector2 Bend(int i) => new(Length * i / steps, i == 0 || i == steps ? 0 : Jag(flicker, i) * swing);
    }

    /// <summary>A bend of the bolt that looks random, but is the same each time a moment is drawn.</summary>
    private static float Jag(int flicker, int step)
    {
        var mixed = (uint)(flicker * 73856093 ^ step * 19349663) * 2654435769u;
        // The upper 24 bits give 0 to just under 2, so the result runs from -1 to just under 1.
        return (mixed >> 8) / (float)(1 << 23) - 1;
    }
}
