using System.Numerics;

namespace GameLib.Progression;

/// <summary>The trail from stage to stage: beads of light, bright as far as the player has come.</summary>
public sealed class GameStartStageLine : UiPart
{
    private const float Step = 25;

    /// <summary>How far beads keep away from the middle of a stage, which is seen at a slant.</summary>
    private static readonly Vector2 clear = new(72, 34);

    private static readonly Vector4 dark = Colour.Parse("#E4DBFF");

    private Vector4 lit;

    private readonly List<Image> beads = [];
    private int used;

    /// <summary>Begins anew.</summary>
    /// <param name="colour">Of the way that the player has come.</param>
    public void Init(Vector4 colour)
    {
        lit = colour;
        used = 0;
        foreach (var bead in beads) bead.Hidden();
    }

    public void Set(Vector2 from, Vector2 to, bool isReached)
    {
        var way = to - from;
        var length = way.Length();
        if (length == 0) return;
        var margin = 1 / (way / length / clear).Length();
        var count = (int)((length - 2 * margin) / Step);
        // They hang a little, as lights on a string do.
        for (var i = 0; i <= count; i++)
        {
            var share = (margin + (length - 2 * margin) * (count == 0 ? 0.5f : i / (float)count)) / length;
            var place = from + way * share - new Vector2(0, 10 + 12 * MathF.Sin(share * MathF.PI));
            Next().Tint(isReached ? lit : dark).At(place.X, place.Y).Size(isReached ? 30 : 20, isReached ? 21 : 14);
        }
    }

    private Image Next()
    {
        if (used == beads.Count) beads.Add(this.AddImage("map_bead").Untouchable());
        return beads[used++].Shown(true);
    }
}
