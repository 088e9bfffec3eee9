using System.Numerics;

namespace GameLib.Engine;

/// <summary>Moves, scales, turns and fades its target along curves. What has no curve is left alone.</summary>
public sealed record MoveClip : Clip
{
    public Curve? X { get; init; }

    public Curve? Y { get; init; }

    public Curve? Z { get; init; }

    public Curve? Scale { get; init; }

    public Curve? ScaleX { get; init; }

    public Curve? ScaleY { get; init; }

    /// <summary>In degrees, counter-clockwise.</summary>
    public Curve? Angle { get; init; }

    /// <summary>
    /// In degrees round the upright axis, counter-clockwise as seen from above. Together with it, <see cref="Pitch"/> and <see cref="Angle"/> are 0
    /// unless they are given.
    /// </summary>
    public Curve? Yaw { get; init; }

    /// <summary>In degrees, upwards.</summary>
    public Curve? Pitch { get; init; }

    /// <summary>The opacity of everything on and below the target.</summary>
    public Curve? Opacity { get; init; }

    /// <summary>Whether the curves start over until the clip ends.</summary>
    public bool IsLooping { get; init; }

    /// <summary>As long as its longest curve, unless it is given.</summary>
    public override float Length
    {
        get => base.Length > 0 ? base.Length : Period;
        init => base.Length = value;
    }

    private float Period
    {
        get
        {
            var longest = MathF.Max(MathF.Max(LengthOf(X), LengthOf(Y)), MathF.Max(LengthOf(Z), MathF.Max(LengthOf(Yaw), LengthOf(Pitch))));
            longest = MathF.Max(longest, MathF.Max(LengthOf(Scale), MathF.Max(LengthOf(ScaleX), LengthOf(ScaleY))));
            return MathF.Max(longest, MathF.Max(LengthOf(Angle), LengthOf(Opacity)));
        }
    }

    protected internal override void Prepare(SceneObject target) => Pose(target, 0);

    protected internal override void Apply(SceneObject target, float time)
    {
        var within = MathF.Min(time, End) - Start;
        if (IsLooping && Period > 0 && time < End) within %= Period;
        Pose(target, within);
    }

    private static float LengthOf(Curve? curve) => curve?.Length ?? 0;

    private static float Radians(Curve? degrees, float time) => (degrees?.At(time) ?? 0) * MathF.PI / 180;

    private void Pose(SceneObject target, float time)
    {
        if (X != null) target.LocalPosition = target.LocalPosition with { X = X.At(time) };
        if (Y != null) target.LocalPosition = target.LocalPosition with { Y = Y.At(time) };
        if (Z != null) target.LocalPosition = target.LocalPosition with { Z = Z.At(time) };
        if (Scale != null) target.LocalScale = new Vector3(Scale.At(time));
        if (ScaleX != null) target.LocalScale = target.LocalScale with { X = ScaleX.At(time) };
        if (ScaleY != null) target.LocalScale = target.LocalScale with { Y = ScaleY.At(time) };
        if (Yaw != null || Pitch != null) target.LocalTurn = Quaternion.CreateFromYawPitchRoll(Radians(Yaw, time), Radians(Pitch, time), Radians(Angle, time));
        else if (Angle != null) target.Angle = Angle.At(time);
        if (Opacity == null) return;
        var group = target.GetOrAdd<DrawGroup>();
        group.Tint = group.Tint with { W = Opacity.At(time) };
    }
}
