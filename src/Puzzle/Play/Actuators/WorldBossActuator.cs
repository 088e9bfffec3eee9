using System.Numerics;
using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>The attacks of a world boss: blows and great blows, each in a rhythm of its own, as long as the play goes on.</summary>
public sealed class WorldBossActuator : Component
{
    private Routine? normalAttackCrt_, specialAttackCrt_;
    private SWorldBossIngameInfo currBossInfo_;
    private Vector3 from_;

    public bool IsOn { get; private set; }

    private static bool IsAttackAvailable =>
        PuzzleManager.instance is { singleGameTimer.isRunning: true, state.CurrentValue: EPuzzleState.Idle or EPuzzleState.Play };

    /// <param name="_boss">How it attacks; an empty row never does.</param>
    /// <param name="_from">Where the blows come from.</param>
    public void On(SWorldBossIngameInfo _boss, Vector3 _from)
    {
        if (_boss.bossId == 0) return;
        (currBossInfo_, from_) = (_boss, _from);
        normalAttackCrt_ ??= Start(Attack());
        specialAttackCrt_ ??= Start(AttackGreatly());
        NormBlock.sTimeExtensionEnabled = IsOn = true;
    }

    public void Off()
    {
        if (IsOn) NormBlock.sTimeExtensionEnabled = false;
        IsOn = false;
        normalAttackCrt_?.Stop();
        specialAttackCrt_?.Stop();
        normalAttackCrt_ = null;
        specialAttackCrt_ = null;
        currBossInfo_ = default;
    }

    private IEnumerator<Wait> Attack()
    {
        while (true)
        {
            yield return Wait.Seconds(Draw(currBossInfo_.attackTimeMin, currBossInfo_.attackTimeMax));
            yield return Wait.Until(static () => IsAttackAvailable);
            var count = Draw(currBossInfo_.attackValueMin, currBossInfo_.attackValueMax);
            yield return Wait.For(ImpedimentAttack.DoNormalAttack(from_, count, ImpedimentAttack.Delay, ImpedimentAttack.Duration));
        }
    }

    private IEnumerator<Wait> AttackGreatly()
    {
        while (true)
        {
            yield return Wait.Seconds(Draw(currBossInfo_.perforTimeMin, currBossInfo_.perforTimeMax));
            yield return Wait.Until(static () => IsAttackAvailable);
            yield return Wait.For(ImpedimentAttack.DoSpecialAttack(from_, ImpedimentAttack.Delay, ImpedimentAttack.Duration));
        }
    }

    /// <summary>Draws a number from the lower bound to just below the upper one; the lower bound if both are the same.</summary>
    private int Draw(int from, int to) => World.Random.Next(from, Math.Max(to, from + 1));
}
