namespace GameLib.Gallery.Eyes;

/// <summary>Counts for each frame how often the worst part of the window has flashed within the last second. Two changes are a flash.</summary>
internal static class Flashes
{
    /// <summary>How many flashes in a second are still safe. More can hurt photosensitive people.</summary>
    public const float Limit = 3;

    /// <summary>The size of the fields that are checked, in parts of the window.</summary>
    private const int Width = Retina.Across / 3, Height = Retina.Down / 3;

    /// <summary>How many parts of a field must change. Less than a quarter of it is too small to hurt.</summary>
    private const int Least = Width * Height / 4;

    private const int Columns = Retina.Across - Width + 1, Fields = Columns * (Retina.Down - Height + 1);

    /// <summary>Changes within this time count as one.</summary>
    private const float MomentSeconds = 0.1f;

    private static readonly int[][] partsOf =
    [
        .. Enumerable.Range(0, Fields).Select(static field => Enumerable.Range(0, Width * Height)
            .Select(i => (field / Columns + i / Width) * Retina.Across + field % Columns + i % Width).ToArray()),
    ];

    /// <summary>How often the worst field has flashed as a whole within the last second, for each frame.</summary>
    public static float[] Together(sbyte[][] changes, int framesPerSecond)
    {
        var moment = (int)MathF.Max(1, MathF.Round(framesPerSecond * MomentSeconds));
        var way = new int[Retina.Across * Retina.Down];
        var (last, times) = (new int[Fields], Enumerable.Range(0, Fields).Select(static _ => new Queue<int>()).ToArray());
        return Count(changes, t =>
        {
            for (var part = 0; part < way.Length; part++) way[part] += changes[t][part] - (t >= moment ? changes[t - moment][part] : 0);
        }, (t, field) =>
        {
            var net = 0;
            foreach (var part in partsOf[field]) net += Math.Sign(way[part]);
            if (Math.Abs(net) > Least && Math.Sign(net) != last[field])
            {
                last[field] = Math.Sign(net);
                times[field].Enqueue(t);
            }
            while (times[field].TryPeek(out var old) && old <= t - framesPerSecond) times[field].Dequeue();
            return times[field].Count;
        });
    }

    /// <summary>
    /// How often at least a quarter of a field's parts have changed within the last second, for each frame, even if not together. Things
    /// that fall or shake do that, too.
    /// </summary>
    public static float[] Apart(sbyte[][] changes, int framesPerSecond)
    {
        var often = new int[Retina.Across * Retina.Down];
        var counts = new int[framesPerSecond + 1];
        return Count(changes, t =>
        {
            for (var part = 0; part < often.Length; part++) often[part] += Math.Abs(changes[t][part]) - (t >= framesPerSecond ? Math.Abs(changes[t - framesPerSecond][part]) : 0);
        }, (_, field) =>
        {
            Array.Clear(counts);
            foreach (var part in partsOf[field]) counts[often[part]]++;
            var (times, parts) = (framesPerSecond, counts[framesPerSecond]);
            while (times > 0 && parts <= Least) parts += counts[--times];
            return times;
        });
    }

    private static float[] Count(sbyte[][] changes, Action<int> follow, Func<int, int, int> changesOf)
    {
        var worst = new float[changes.Length];
        for (var t = 0; t < changes.Length; t++)
        {
            follow(t);
            for (var field = 0; field < Fields; field++) worst[t] = MathF.Max(worst[t], changesOf(t, field) / 2f);
        }
        return worst;
    }
}
