namespace GameLib;

/// <summary>Work of the board that spans frames. A turn doesn't end while any of it runs.</summary>
public partial class PzlBoardManager
{
    private readonly List<IEnumerator<Wait>> runningCoroutines = [];

    /// <summary>Wraps steps so that they count as running work until they end.</summary>
    public IEnumerator<Wait> GenericRoutine(IEnumerator<Wait> routine)
    {
        runningCoroutines.Add(routine);
        yield return Wait.For(Start(routine));
        runningCoroutines.Remove(routine);
    }

    public bool IsAnyCoroutineRunning() => runningCoroutines.Count > 0;

    public void StopAllRunningCoroutines()
    {
        StopRoutines();
        runningCoroutines.Clear();
    }
}
