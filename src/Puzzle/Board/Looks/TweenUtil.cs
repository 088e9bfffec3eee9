using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>
/// Common movements of the puzzle. Each starts at once and tells its end by a callback; the moved object stays the
/// caller's. Those of the shuffle are in TweenUtil.Shuffle.
/// </summary>
public static partial class TweenUtil
{
    private const float RocketPunch = 2;
    private const float RocketBend = 0.2f;
    private const float CollectPop = 2.5f;
    private const float CollectRest = 1.5f;
    private const float CollectEnd = 0.5f;
    private const float PopShare = 0.1f;
    private const float FlightShare = 0.9f;

    /// <summary>The first point on the curve that a collected block flies along, measured from where it starts.</summary>
    private static readonly Vector3 collectSwing = new(1.6f, -0.8f, 0);

    /// <summary>A rocket gathers itself, then flies in an arc to either side.</summary>
    public static void SquareBombTween(SceneObject _obj, Vector3 _from, Vector3 _to, float _time, Action? _callback = null)
    {
        _obj.ScaleTo(RocketPunch, _time / 2).Ease(Ease.Punch).OnEnd(() =>
        {
            var way = _to - _from;
            var side = World.Current.LooksRandom.Next(2) == 0 ? RocketBend : -RocketBend;
            var path = new Spline(_from, _from, (_from + _to) / 2 + new Vector3(-way.Y, way.X, 0) * side, _to, _to);
            var tail = new FxRental(Looks.Now.Show(EFxType.Fx_Pzl_Bomb_Square_Beam_Tail, _obj.Position, _obj));
            _obj.Vary(0, 1, _time / 2, share => Follow(_obj, path, share)).Ease(Ease.InOutQuad).OnEnd(() =>
            {
                // The tail fades out where the rocket struck.
                tail.Current?.Object.SetParent(null, true);
                tail.Current?.FadeOut();
                _callback?.Invoke();
                Looks.Now.Play(ESOUND_EFFECT.ingame_boom_square_explosion);
            });
        });
    }

    /// <summary>A collected block pops up and swings over to the mission's counter.</summary>
    public static void CollectMissionBlock(SceneObject _obj, Vector3 _from, Vector3 _to, float _duration, Action? _callback = null)
    {
        // From the lowest rows it would leave the window.
        var down = _from.Y - collectSwing.Length() < PzlBoardManager.instance.CellToWorld(new Cell(0, PzlBoardManager.instance.yPosMin)).Y ? -1 : 1;
        var path = new Spline(_from, _from, _from + collectSwing with { Y = collectSwing.Y * down }, _from - new Vector3(0, collectSwing.Length() * down, 0), _to, _to);
        _obj.LocalScale = Vector3.One;
        _obj.ScaleTo(CollectPop, _duration * PopShare).OnEnd(() => _obj.ScaleTo(CollectRest, _duration * PopShare).OnEnd(() =>
        {
            _obj.ScaleTo(CollectEnd, _duration * FlightShare).Ease(Ease.InOutQuad);
            _obj.Vary(0, 1, _duration * FlightShare, share => _obj.Position = path.At(share)).Ease(Ease.InOutQuad)
                .OnEnd(() => _callback?.Invoke());
        }));
    }

    public static void CollectTrophy(SceneObject _obj, Vector3 _from, Vector3 _to, float _duration, Action? _callback = null) =>
        CollectMissionBlock(_obj, _from, _to, _duration, _callback);

    public static void CollectJuicy(SceneObject _obj, Vector3 _from, Vector3 _to, float _duration, Action? _callback = null) =>
        CollectMissionBlock(_obj, _from, _to, _duration, _callback);

    /// <summary>Moves a soul to the skill that it charges. The callback runs even without an object.</summary>
    public static void CollectPerfSkillSource(SceneObject? _obj, Vector3 _from, Vector3 _to, float _duration, Action? _callback = null)
    {
        if (_obj is not { IsAlive: true })
        {
            _callback?.Invoke();
            return;
        }
        _obj.Position = _from;
        _obj.Move(_to, _duration).Ease(Ease.InQuint).OnEnd(() => _callback?.Invoke());
    }

    public static void LaunchPerfSkillBomb(SceneObject _obj, Vector3 _to, float _duration, Action? _callback = null)
    {
        Looks.Now.Play(ESOUND_EFFECT.perfomance_get_bomb);
        _obj.Move(_to, _duration).Ease(Ease.InCubic).OnEnd(() => _callback?.Invoke());
    }

    /// <summary>Plays a particle object once, from its beginning to its last particle.</summary>
    public static IEnumerator<Wait> PlayFxObject(
        SceneObject? _fx_go, Action? _pre_callback = null, Action? _post_callback = null, float _delay = 0, bool _keep_active = false)
    {
        if (_fx_go?.GetBelow<Particles>() is not { } particles) yield break;
        _fx_go.IsShown = true;
        if (_delay > 0) yield return Wait.Seconds(_delay);
        _pre_callback?.Invoke();
        _fx_go.IsShown = true;
        particles.Play();
        yield return Wait.Until(() => !particles.IsPlaying);
        _post_callback?.Invoke();
        if (!_keep_active) _fx_go.IsShown = false;
    }

    /// <summary>Moves along a path with the upper side ahead.</summary>
    private static void Follow(SceneObject o, Spline path, float share)
    {
        const float glance = 0.02f;
        var heading = path.At(share + glance) - path.At(share - glance);
        o.Position = path.At(share);
        o.Angle = MathF.Atan2(heading.Y, heading.X) * 180 / MathF.PI - 90;
    }
}
