using System.Numerics;

namespace GameLib;

/// <summary>Ready-made flights of effects.</summary>
public static class FxUtil
{
    private const float TailLength = 25;
    private const float TailSeconds = 3.75f;
    private const float PowerGrowSeconds = 0.17f;
    private const float PowerSize = 1.7f;

    /// <summary>Sends the tail of a line bomb's missile over the board.</summary>
    public static void PlayMissileTailFx(Vector3 _pos, Cell _dir, EMatchType _match_type)
    {
        var effects = FxManager.instance;
        var kind = EFxType.Fx_Pzl_Bomb_Cross_Tail_01 + (int)_match_type - 1;
        if (effects.Rent(kind, _pos) is not { } tail) return;
        tail.Object.Move(_pos + _dir.ToVector() * TailLength, TailSeconds).Ease(Ease.OutExpo).OnEnd(() => effects.Return(tail));
    }

    /// <summary>Shoots the picture of a product from one place to another.</summary>
    public static void PlayPowerFx(EBlockProductID _pid, Vector3 _from, Vector3 _to, float _dur)
    {
        var factory = MsnBlockFactory.instance;
        if (factory.Rent(_pid, _from) is not { } shot) return;
        shot.ScaleTo(PowerSize, PowerGrowSeconds).Ease(Ease.OutQuint).PingPong(2);
        shot.Move(_to, _dur).Ease(Ease.InOutBack).OnEnd(() =>
        {
            factory.Return(shot);
            SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_lightning_on);
        });
    }
}
