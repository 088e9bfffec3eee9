namespace GameLib.Puzzle;

/// <summary>Work of the board that spans frames. A turn doesn't end while any of it runs.</summary>
public partial class PzlBoardManager
{
    private readonly List<Work> works = [];

    private sealed class Work(List<Work> works) : IDisposable
    {
        public void Dispose() => works.Remove(this);
    }

    /// <summary>Registers work of the board, which counts as running until the result is disposed.</summary>
    public IDisposable BeginWork()
    {
        var work = new Work(works);
        works.Add(work);
        return work;
    }

    /// <summary>Wraps steps so that they count as running work until they end.</summary>
    public IEnumerator<Wait> GenericRoutine(IEnumerator<Wait> routine)
    {
        using (BeginWork()) yield return Wait.For(Start(routine));
    }

    public bool IsAnyCoroutineRunning() => works.Count > 0;

    public void StopAllRunningCoroutines()
    {
        StopRoutines();
        works.Clear();
    }
}
