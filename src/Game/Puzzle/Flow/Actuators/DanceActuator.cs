using System.Numerics;
using R3;

namespace GameLib;

/// <summary>Dance time and the souls that bring it. Souls are not collected yet, so dance time never begins by itself.</summary>
public sealed partial class DanceActuator : Component
{
    private readonly ReactiveProperty<bool> danceTime = new(false);

    /// <summary>Whether new blocks may carry souls.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Where the souls fly to, slot by slot.</summary>
    public Vector3[] soulSlotPosArray { get; set; } = [];

    public bool IsDanceTimeNow => danceTime.Value;

    public Observable<bool> ObserveDanceTime() => danceTime;

    public void On()
    {
        FinishDanceTime();
        IsOn = true;
    }

    public void Off()
    {
        FinishDanceTime();
        IsOn = false;
    }

    public void FinishDanceTime() => danceTime.Value = false;

    /// <summary>What the start of dance time is worth.</summary>
    public int CalcDanceTimeBonusScore() => 0;

    protected override void OnDestroy() => danceTime.Dispose();
}
