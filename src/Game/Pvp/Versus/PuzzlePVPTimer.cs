using GameLib.Net;
using R3;

namespace GameLib.Pvp;

/// <summary>The seconds left of a play that the server has timed. They go by the server's clock alone, and never up.</summary>
public sealed class PuzzlePVPTimer : Component, IUpdated
{
    private long startTs_, endTs_;

    public ReactiveProperty<int> timeCount { get; } = new(0);

    public void SetTimer(long _start_ts, long _end_ts)
    {
        (startTs_, endTs_) = (_start_ts, _end_ts);
        timeCount.Value = (int)(_end_ts - _start_ts);
    }

    public long GetRemainedTimeSec() => Math.Max(0, endTs_ - Math.Max(startTs_, ANetManager.Instance.unixTimeStamp));

    public void Update()
    {
        if (endTs_ > 0) timeCount.Value = Math.Min(timeCount.Value, (int)GetRemainedTimeSec());
    }

    protected override void OnDestroy() => timeCount.Dispose();
}
