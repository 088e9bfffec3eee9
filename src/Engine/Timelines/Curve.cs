namespace GameLib.Engine;

/// <summary>A value over time, through keys in order.</summary>
public sealed record Curve(params CurveKey[] Keys)
{
    public CurveKey[] Keys { get; init; } = Keys ?? [];

    public float Length => Keys.Length > 0 ? Keys[^1].Time : 0;

    /// <summary>The value at a time; before the first key and after the last one it stands still.</summary>
    public float At(float time)
    {
        if (Keys.Length == 0) return 0;
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time) next++;
        if (next == 0) return Keys[0].Value;
        if (next == Keys.Length) return Keys[^1].Value;
        var (from, to) = (Keys[next - 1], Keys[next]);
        return from.Value + (to.Value - from.Value) * to.Ease.At((time - from.Time) / (to.Time - from.Time));
    }
}
