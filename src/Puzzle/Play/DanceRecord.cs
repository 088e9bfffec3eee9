using R3;

namespace GameLib.Puzzle;

/// <summary>How many turns of a play ended on a combo of each grade.</summary>
public sealed class DanceRecord
{
    private const int Perfect = 11;
    private const int Great = 7;

    public ReactiveProperty<int> perfect { get; } = new(0);

    public ReactiveProperty<int> great { get; } = new(0);

    public ReactiveProperty<int> cool { get; } = new(0);

    public void Add(int combo)
    {
        if (combo >= Perfect) perfect.Value++;
        else if (combo >= Great) great.Value++;
        else if (combo > 0) cool.Value++;
    }

    public void Reset() => cool.Value = great.Value = perfect.Value = 0;
}
