using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The effects of each colour, and ready-made flights of effects.</summary>
public static class FxUtil
{
    private const float TailLength = 25;
    private const float TailSeconds = 3.75f;
    private const float PowerGrowSeconds = 0.17f;
    private const float PowerSize = 1.7f;
    private const float BoltHoldSeconds = 0.2f;

    /// <summary>The pictures that fly to the counter when blocks of these types are collected.</summary>
    private static readonly Dictionary<EBlockType, EBlockProductID> msnBlockByType = new()
    {
        [EBlockType.StobstBox] = EBlockProductID.Box1,
        [EBlockType.ObstMacaron] = EBlockProductID.Macaron1,
        [EBlockType.SbombRainbow] = EBlockProductID.Rainbow,
        [EBlockType.ObstPopStar] = EBlockProductID.PopStar1,
    };

    /// <summary>The notes of the bonus, in half-tones from the sound's own.</summary>
    private static readonly int[] bonusNotes = [-5, -3, 0, 2];

    public static EFxType[] crossTailFxs { get; } = InColours(EFxType.Fx_Pzl_Bomb_Cross_Tail_01);

    public static EFxType[] rbSparkFxs { get; } = InColours(EFxType.Fx_Pzl_Rainbow_Spark_01);

    public static EFxType[] rbBeamFxs { get; } = InColours(EFxType.Fx_Pzl_Rainbow_Beam_Tail_01);

    public static EFxType[] targetSparkFxs { get; } = InColours(EFxType.Fx_Pzl_Rainbow_Tgt_Spark_01);

    public static EFxType[] perfSkillSouls { get; } = InColours(EFxType.Fx_Pzl_Blk_Guage_01);

    public static EFxType[] perfSkillBombTails { get; } = InColours(EFxType.Fx_Pzl_Performance_Skill_Tail_01);

    public static EFxType[] scoreTextFxs { get; } = InColours(EFxType.Fx_Pzl_Blk_Score_01);

    /// <summary>The effect of a colour; the first for no colour.</summary>
    public static EFxType OfColour(EFxType[] table, EMatchType colour) =>
        table[Math.Max(0, PuzzleUtil.GetArrayIndexByMatchType(colour))];

    /// <summary>Sends the tail of a line bomb's missile over the board.</summary>
    public static void PlayMissileTailFx(Vector3 _pos, Cell _dir, EMatchType _match_type)
    {
        var effects = FxManager.instance;
        if (effects.Rent(OfColour(crossTailFxs, _match_type), _pos) is not { } tail) return;
        tail.Object.Angle = _dir.Angle;
        tail.Object.Move(_pos + _dir.ToVector() * TailLength, TailSeconds).Ease(Ease.OutExpo).OnEnd(() => effects.Return(tail));
    }

    /// <summary>Flies a bomb's picture to a cell, where it bursts.</summary>
    public static void PlayRocketFx(EBlockProductID _pid, Vector3 _from, Vector3 _to)
    {
        var factory = MsnBlockFactory.instance;
        if (factory.Rent(_pid, _from) is not { } rocket) return;
        TweenUtil.SquareBombTween(rocket, _from, _to, PuzzlePlayProps.inst.squareBombData.flyDuration, () =>
        {
            factory.Return(rocket);
            FxManager.instance.Rent(EFxType.Fx_Pzl_Bomb_Square_Tgt_Destroy, _to);
        });
    }

    /// <summary>A bolt that strikes out, stands for a moment and is drawn in again.</summary>
    public static void PlayLightningFx(Vector3 _from, Vector3 _to, EMatchType _match_type)
    {
        var effects = FxManager.instance;
        if (effects.Rent(OfColour(rbBeamFxs, _match_type), _from) is not { } beam || beam.Object.Get<FxBolt>() is not { } bolt) return;
        var tuning = PuzzlePlayProps.inst.rainbowBombData;
        var way = _to - _from;
        beam.Object.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        beam.Object.Vary(0, way.Length(), tuning.lightningStretchDuration, SetLength).Ease(Ease.InExpo);
        beam.Object.Vary(way.Length(), 0, tuning.lightningShrinkDuration, SetLength)
            .Delay(tuning.lightningStretchDuration + BoltHoldSeconds).Ease(Ease.InExpo).OnEnd(() => effects.Return(beam));

        void SetLength(float length) => bolt.Length = length;
    }

    /// <summary>Sends a beam of the bonus to the block that it turns into a bomb.</summary>
    public static void PlayBonusBeamFx(Vector3 _from, Vector3 _to, float _dur)
    {
        var effects = FxManager.instance;
        if (effects.Rent(EFxType.Fx_Pzl_Bonus_Beam_Tail, _from) is not { } beam) return;
        beam.Object.Move(_to, _dur).Ease(Ease.InOutExpo).OnEnd(() =>
        {
            effects.Return(beam);
            SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_item, bonusNotes[effects.World.LooksRandom.Next(bonusNotes.Length)]);
            effects.Rent(EFxType.Fx_Pzl_Bonus_Bomb_Light, _to);
        });
    }

    /// <summary>Shoots the picture of a block from one place to another.</summary>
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

    /// <summary>Flies a soul to the skill that it charges.</summary>
    public static void PlaySkillSoulFx(EMatchType _match_type, Vector3 _from, Vector3 _to, float _dur)
    {
        const float fade = 0.18f;
        var soul = new FxRental(FxManager.instance.Rent(OfColour(perfSkillSouls, _match_type), _from));
        TweenUtil.CollectPerfSkillSource(soul.Current?.Object, _from, _to, _dur, () => soul.Current?.Object.After(fade, () => soul.Dispose()));
    }

    /// <param name="_skill_type">The kind of skill, from 1; each has a tail of its own.</param>
    public static void PlaySkillBombFx(int _skill_type, Vector3 _from, Vector3 _to, float _dur)
    {
        var effects = FxManager.instance;
        if (effects.Rent(perfSkillBombTails[_skill_type - 1], _from) is not { } tail) return;
        TweenUtil.LaunchPerfSkillBomb(tail.Object, _to, _dur, () =>
        {
            effects.Return(tail);
            effects.Rent(EFxType.Fx_Pzl_Performance_End, _to);
        });
    }

    /// <summary>Throws the picture of a block onto the board.</summary>
    public static void PlayThrownBlockFx(EBlockProductID _pid, Vector3 _from, Vector3 _to, float _dur)
    {
        var factory = MsnBlockFactory.instance;
        if (factory.Rent(_pid, _from) is { } thrown) thrown.Move(_to, _dur).Ease(Ease.OutExpo).OnEnd(() => factory.Return(thrown));
    }

    /// <summary>Flies a dance card to its slot.</summary>
    public static void PlayDanceCardFx(EMatchType _match_type, Vector3 _from, Vector3 _to, float _dur)
    {
        var factory = DanceSoulFactory.instance;
        // The flying card stays until the slot shows its own.
        if (factory.Rent(_match_type, _from) is { } card) card.Move(_to, _dur).Ease(Ease.InOutCirc).OnEnd(() => card.After(0.1f, () => factory.Return(card)));
    }

    /// <summary>Marks a target and, after a delay, strikes it from afar.</summary>
    public static void PlayImpedimentFx(Vector3 _from, Vector3 _to, float _delay, float _dur)
    {
        var effects = FxManager.instance;
        effects.Rent(EFxType.Fx_Pzl_Impediment_Targeting, _to);
        SoundManager.PlayOneShot(ESOUND_EFFECT.pvp_obstacles_set);
        if (effects.Rent(EFxType.Fx_Pzl_Impediment_Blow, _from) is not { } blow) return;
        blow.Object.Move(_to, _dur).Delay(_delay).OnEnd(() =>
        {
            // The tail still has to reach the target.
            blow.Object.After(0.05f, blow.FadeOut);
            effects.Rent(EFxType.Fx_Pzl_Impediment_Spawn, _to);
        });
    }

    /// <summary>The picture that stands for a block on its way to the mission's counter.</summary>
    public static SceneObject? RentMissionBlockObject(EBlockProductID _product_id, Vector3 _pos) =>
        MsnBlockFactory.instance.Rent(msnBlockByType.GetValueOrDefault(_product_id.Type(), _product_id), _pos);

    private static EFxType[] InColours(EFxType first) =>
        [.. Enumerable.Range(0, PuzzleUtil.GetTotalMatchTypeCount()).Select(colour => first + colour)];
}
