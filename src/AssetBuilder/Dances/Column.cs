namespace GameLib.AssetBuilder.Dances;

/// <summary>The poses of one part of the body during a dance.</summary>
public sealed class Column<T>(Func<T, T, float, T> mix)
{
    /// <summary>How fast an overshoot settles.</summary>
    private const float Settling = 7;

    /// <summary>How slowly a held pose still grows, so that it never freezes.</summary>
    private const float Growing = 0.84f;

    /// <summary>How many beats before and after a dance its first and last poses are held: more than are ever asked for.</summary>
    private const float Always = 1000;

    private readonly List<Key<T>> keys = [];

    public IReadOnlyList<Key<T>> Keys => keys;

    public void Add(Key<T> key) => keys.Add(key);

    public void Add(IEnumerable<Key<T>> several) => keys.AddRange(several);

    /// <summary>Copies the keys of a phrase for its repetition right after it.</summary>
    public Key<T>[] Again(float from, float to, Func<T, T> change) =>
        [.. keys.Where(key => key.Beat >= from && key.Beat < to).Select(key => key with { Beat = key.Beat + to - from, Value = change(key.Value) })];

    public void Change(Func<Key<T>, T> change)
    {
        for (var i = 0; i < keys.Count; i++) keys[i] = keys[i] with { Value = change(keys[i]) };
    }

    /// <param name="beat">The moment.</param>
    /// <param name="round">After how many beats it begins again; 0 when it stops at its end.</param>
    public T At(float beat, float round)
    {
        if (keys.Count == 1) return keys[0].Value;
        beat -= keys[0].Pace.Late;
        if (round > 0) beat -= MathF.Floor(beat / round) * round;
        var last = keys.FindLastIndex(key => key.Beat <= beat + 1e-4f);
        var (held, before, next) = (Key(last), Key(last - 1), Key(last + 1));
        var since = (beat - held.Beat) * Settling;
        var settle = (1 + since) * MathF.Exp(-since) + 0.5f * (1 - MathF.Exp(-since * Growing / Settling));
        var from = mix(before.Value, held.Value, 1 + held.Pace.Overshoot * settle);
        var length = MathF.Min(next.Pace.Length, next.Beat - held.Beat);
        var share = length > 0 ? Math.Clamp((beat - next.Beat + length) / length, 0, 1) : 0;
        return share > 0 ? mix(from, next.Value, Travel(share, next.Pace)) : from;

        Key<T> Key(int index)
        {
            if (index >= 0 && index < keys.Count) return keys[index];
            var turns = MathF.Floor(index / (float)keys.Count);
            var key = keys[index - (int)turns * keys.Count];
            if (round > 0) return key with { Beat = key.Beat + turns * round };
            return index < 0 ? keys[0] with { Beat = -Always } : keys[^1] with { Beat = Always };
        }
    }

    /// <summary>How far a move has come: it winds up, goes fast through the middle, and overshoots its end.</summary>
    private static float Travel(float share, Pace pace)
    {
        var smooth = Smooth(share);
        smooth = float.Lerp(smooth, Smooth(smooth), 0.35f);
        return smooth * (1 + pace.Overshoot) - pace.WindUp * MathF.Sin(MathF.PI * Math.Clamp(share / 0.42f, 0, 1)) * (1 - share);

        static float Smooth(float x) => x * x * (3 - 2 * x);
    }
}
