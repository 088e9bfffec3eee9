using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Blocks whirl into the middle of the board and spring out again in a new order.</summary>
public static partial class TweenUtil
{
    private const float WhirlShare = 0.75f;
    private const float SinkShare = 0.25f;

    public static IEnumerator<Wait> BlockShuffleIn(
        IEnumerable<SceneObject> _objs, Vector3 _to, float _center_distance, float _rot_count, float _time, Action? _callback = null)
    {
        foreach (var o in _objs) SetBlockShffleIn(o, _to, _center_distance, _rot_count, _time);
        yield return Wait.Seconds(_time);
        _callback?.Invoke();
    }

    /// <summary>One block spirals in to a circle around the place, goes round it, and sinks into the middle.</summary>
    public static void SetBlockShffleIn(SceneObject _obj, Vector3 _to, float _center_distance, float rot_round, float _time)
    {
        var start = _obj.Position;
        var angle = _obj.Angle;
        // In the first half it comes in, in the second it circles.
        _obj.Vary(0, 2, _time * WhirlShare, v =>
                Circle(_obj, start, _to, angle, rot_round * 360 * v, distance => float.Lerp(distance, _center_distance, MathF.Min(1, v))))
            .OnEnd(() =>
            {
                (start, angle) = (_obj.Position, _obj.Angle);
                _obj.LocalScale = Vector3.One;
                _obj.ScaleTo(0, _time * SinkShare);
                _obj.Vary(0, 1, _time * SinkShare, v => Circle(_obj, start, _to, angle, rot_round * 360 * v, distance => distance * (1 - v)));
            });
    }

    public static void BlockShuffleOut(SceneObject _obj, Vector3 _to, Vector3 _from, float _time, Action? _callback = null)
    {
        _obj.Position = _from;
        _obj.LocalScale = Vector3.Zero;
        _obj.ScaleTo(1, _time * SinkShare).Ease(Ease.OutExpo);
        _obj.Move(_to, _time).Ease(Ease.OutExpo).OnEnd(() => _callback?.Invoke());
    }

    private static void Circle(
        SceneObject o, Vector3 start, Vector3 centre, float angle, float degrees, Func<float, float> distanceOf)
    {
        var arm = new Vector2(start.X - centre.X, start.Y - centre.Y);
        var distance = arm.Length();
        var direction = distance > 0 ? arm / distance : Vector2.UnitX;
        var turned = Vector2.Transform(direction, Matrix3x2.CreateRotation(degrees * MathF.PI / 180)) * distanceOf(distance);
        o.Position = new Vector3(centre.X + turned.X, centre.Y + turned.Y, start.Z);
        o.Angle = angle + degrees;
    }
}
