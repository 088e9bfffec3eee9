/*
 * Holds one movement and writes its present value to the target. Tweens hands it out with an Id,
 * kind, owner and duration, and the maker then fills in the ends. Begin runs once after the delay,
 * Apply runs on the steps that follow, and Clear readies the state for reuse. An Id of 0 marks it
 * as ended, which also cuts off old Tween handles.
 */
using System.Numerics;

namespace GameLib.Engine;

/// <summary>The working state behind a <see cref="Tween"/>; reused when it has ended.</summary>
internal sealed class Motion
{
    internal enum Kind : byte { None, MoveLocal, Move, Scale, Turn, Fade, Value, Spline, Call }

    internal long Id;
    internal Kind What;
    internal SceneObject? Owner;
    internal object? Target;
    /// <summary>
    /// Turn, Spline and single numbers use X; Fade uses only W.
    /// </summary>
    internal Vector4 From, To;
    internal bool IsFromCurrent;
    internal float Delay, Duration, Elapsed;
    internal Ease Ease;
    /// <summary>
    /// Rounds left, counted down at each end; zero or less goes on for ever.
    /// </summary>
    internal int Rounds;
    internal bool IsPingPong, IsRealTime, IsBegun;
    internal Spline? Path;
    internal Delegate? OnValue;
    internal Action? OnBegin, OnEnd;

    /// <summary>
    /// From and To keep their old values, so a maker must set those that its kind reads. New states
    /// need this call too, since one round is the default.
    /// </summary>
    internal void Clear()
    {
        Id = 0;
        What = Kind.None;
        Owner = null;
        Target = null;
        Delay = 0;
        Duration = 0;
        Elapsed = 0;
        Ease = Ease.Linear;
        Rounds = 1;
        IsPingPong = IsRealTime = IsBegun = IsFromCurrent = false;
        Path = null;
        OnValue = null;
        OnBegin = null;
        OnEnd = null;
    }

    /// <summary>Takes the movement's start from where the target is now.</summary>
    internal void Begin()
    {
        IsBegun = true;
        // Read here and not at creation, so a delayed movement starts from where the target has
        // got to by then.
        if (IsFromCurrent)
        {
            From = What switch
            {
                Kind.MoveLocal => new Vector4(Owner!.LocalPosition, 0),
                Kind.Move => new Vector4(Owner!.Position, 0),
                Kind.Scale => new Vector4(Owner!.LocalScale, 0),
                Kind.Turn => new Vector4(Owner!.Angle, 0, 0, 0),
                Kind.Fade => ((ITinted)Target!).Tint,
                _ => From,
            };
        }
        // The callback may cancel this movement, so the caller compares the Id afterwards.
        OnBegin?.Invoke();
    }

    internal void Apply(float share)
    {
        // Can leave the range 0 to 1 with back or elastic curves, which carries the value past its
        // ends.
        var t = Ease.At(share);
        var at = From + (To - From) * t;
        switch (What)
        {
            case Kind.MoveLocal:
                Owner!.LocalPosition = new Vector3(at.X, at.Y, at.Z);
                break;
            case Kind.Move:
                Owner!.Position = new Vector3(at.X, at.Y, at.Z);
                break;
            case Kind.Scale:
                Owner!.LocalScale = new Vector3(at.X, at.Y, at.Z);
                break;
            case Kind.Turn:
                Owner!.Angle = at.X;
                break;
            case Kind.Fade:
                var tinted = (ITinted)Target!;
                // Only opacity is written, so colour changes made during the fade survive.
                tinted.Tint = tinted.Tint with { W = at.W };
                break;
            case Kind.Spline:
                Owner!.LocalPosition = Path!.At(at.X);
                break;
            case Kind.Value when OnValue is Action<float> single:
                single(at.X);
                break;
            case Kind.Value when OnValue is Action<Vector4> vector:
                vector(at);
                break;
        }
    }
}
