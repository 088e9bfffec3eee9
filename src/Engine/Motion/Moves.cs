using System.Numerics;

namespace GameLib.Engine;

/// <summary>The movements that a scene object can be told to make. They start from where it is when they begin.</summary>
public static class Moves
{
    public static Tween MoveLocal(this SceneObject o, Vector3 to, float seconds) =>
        FromHere(Motion.Kind.MoveLocal, o, new Vector4(to, 0), seconds);

    /// <summary>Moves to a place in the world, wherever the parent goes meanwhile.</summary>
    public static Tween Move(this SceneObject o, Vector3 to, float seconds) =>
        FromHere(Motion.Kind.Move, o, new Vector4(to, 0), seconds);

    public static Tween ScaleTo(this SceneObject o, float to, float seconds) => o.ScaleTo(new Vector3(to), seconds);

    public static Tween ScaleTo(this SceneObject o, Vector3 to, float seconds) =>
        FromHere(Motion.Kind.Scale, o, new Vector4(to, 0), seconds);

    /// <summary>Turns about the view axis to an angle in degrees; more than a full turn is allowed.</summary>
    public static Tween TurnTo(this SceneObject o, float degrees, float seconds) =>
        FromHere(Motion.Kind.Turn, o, new Vector4(degrees, 0, 0, 0), seconds);

    /// <summary>Turns about the view axis without an end, once round in so many seconds.</summary>
    public static Tween Spin(this SceneObject o, float seconds) => o.Vary(0, 360, seconds, angle => o.Angle = angle).Loop();

    /// <summary>Moves along a curve in the parent's space.</summary>
    public static Tween MoveAlong(this SceneObject o, Spline path, float seconds)
    {
        var motion = o.World.Tweens.Add(Motion.Kind.Spline, o, seconds);
        motion.From = Vector4.Zero;
        motion.To = Vector4.One;
        motion.Path = path;
        return new Tween(motion);
    }

    public static Tween FadeTo<T>(this T drawn, float opacity, float seconds) where T : Component, ITinted
    {
        var motion = drawn.World.Tweens.Add(Motion.Kind.Fade, drawn.Object, seconds);
        motion.Target = drawn;
        motion.To = new Vector4(0, 0, 0, opacity);
        motion.IsFromCurrent = true;
        return new Tween(motion);
    }

    /// <summary>Hands over each value on the way from one number to another.</summary>
    public static Tween Vary(this SceneObject owner, float from, float to, float seconds, Action<float> apply) =>
        Vary(owner, new Vector4(from), new Vector4(to), seconds, apply);

    public static Tween Vary(this SceneObject owner, Vector4 from, Vector4 to, float seconds, Action<Vector4> apply) =>
        Vary(owner, from, to, seconds, (Delegate)apply);

    /// <summary>Calls something later, unless the owner is destroyed before.</summary>
    public static Tween After(this SceneObject owner, float seconds, Action action) =>
        new Tween(owner.World.Tweens.Add(Motion.Kind.Call, owner, 0)).Delay(seconds).OnEnd(action);

    public static void CancelTweens(this SceneObject owner) => owner.World.Tweens.Cancel(owner);

    private static Tween Vary(SceneObject owner, Vector4 from, Vector4 to, float seconds, Delegate apply)
    {
        var motion = owner.World.Tweens.Add(Motion.Kind.Value, owner, seconds);
        (motion.From, motion.To, motion.OnValue) = (from, to, apply);
        return new Tween(motion);
    }

    private static Tween FromHere(Motion.Kind kind, SceneObject o, Vector4 to, float seconds)
    {
        var motion = o.World.Tweens.Add(kind, o, seconds);
        (motion.To, motion.IsFromCurrent) = (to, true);
        return new Tween(motion);
    }
}
