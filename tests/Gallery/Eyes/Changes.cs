namespace GameLib.Gallery.Eyes;

/// <summary>Finds for each frame and part of the window whether it has become brighter by enough to count (1), or darker (-1).</summary>
internal static class Changes
{
    /// <summary>Changes of brightness. They count from a tenth of white on, unless even the darker state is nearly white.</summary>
    public static sbyte[][] OfLight(List<Light[]> frames) => Find(frames, static light => light.Luminance, 0.1f, static (low, high) => low.Luminance < 0.8f);

    /// <summary>To or from a saturated red.</summary>
    public static sbyte[][] OfRed(List<Light[]> frames) => Find(frames, static light => light.Redness, 20, static (low, high) => low.IsSaturatedRed || high.IsSaturatedRed);

    private static sbyte[][] Find(List<Light[]> frames, Func<Light, float> measure, float least, Func<Light, Light, bool> counts)
    {
        var changes = new sbyte[frames.Count][];
        for (var t = 0; t < changes.Length; t++) changes[t] = new sbyte[Retina.Across * Retina.Down];
        for (var part = 0; part < Retina.Across * Retina.Down; part++)
        {
            // The frames with the lowest and the highest value since the last change, and the direction of that change.
            var (low, high, last) = (0, 0, 0);
            for (var t = 1; t < frames.Count; t++)
            {
                var now = measure(frames[t][part]);
                if (now <= measure(frames[low][part])) low = t;
                if (now >= measure(frames[high][part])) high = t;
                if (last <= 0 && now - measure(frames[low][part]) >= least && counts(frames[low][part], frames[t][part])) (changes[t][part], last, high) = (1, 1, t);
                else if (last >= 0 && measure(frames[high][part]) - now >= least && counts(frames[t][part], frames[high][part])) (changes[t][part], last, low) = (-1, -1, t);
            }
        }
        return changes;
    }
}
