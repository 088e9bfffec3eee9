using System.Numerics;
using R3;

namespace GameLib;

/// <summary>
/// Dance time and the souls that bring it. Souls can't be collected yet, so none appear: a play that switches dance time
/// on gets none.
/// </summary>
public sealed partial class DanceActuator : Component
{
    private readonly ReactiveProperty<bool> danceTime = new(false);

    /// <summary>Whether new blocks may carry souls.</summary>
    public bool IsOn => false;

    /// <summary>Where the souls fly to, slot by slot.</summary>
    public Vector3[] soulSlotPosArray { get; set; } = [];

    public bool IsDanceTimeNow => danceTime.Value;

    public Observable<bool> ObserveDanceTime() => danceTime;

    public void On() => FinishDanceTime();

    public void Off() => FinishDanceTime();

    public void FinishDanceTime() => danceTime.Value = false;

    /// <summary>What the start of dance time is worth.</summary>
    public int CalcDanceTimeBonusScore() => 0;

    protected override void OnDestroy() => danceTime.Dispose();
}
