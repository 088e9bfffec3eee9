/*
 * Plays up to four channels on one object: movement, straight or along a curve, and turning,
 * scaling and fading. Enter and Exit each store a callback and go through Play, which starts the
 * channels that are switched on and have a time. Each channel picks its two ends and its ease by
 * direction, then hands them to Run, which starts the tween, and to Repeat, which adds delay,
 * ease, repetition and the callback. The settings are read at each start, and some are also
 * written: Enter evens out unused eases, and turning and fading fill in missing ends.
 */
using System.Numerics;

namespace GameLib.Foundation;

/// <summary>
/// Moves, turns, grows and fades its object on the way in, and back on the way out. Parts of the interface do so while
/// the game stands still, too.
/// </summary>
public sealed partial class UITween : Component
{
    private Action? enterTweenComplete, exitTweenComplete;
    /// <summary>
    /// Kept per channel, so that starting one anew cancels only its own predecessor and leaves the
    /// others running.
    /// </summary>
    private Tween move, rotate, scale, fade;

    /// <summary>Whether some channel comes to an end, so that a callback will run.</summary>
    public bool HasEnd =>
        (isMove || isMoveSpline) && moveTime != 0 && !isMoveLoop || isRotate && rotateTime != 0 && !isRotateLoop
        || isScale && scaleTime != 0 && !isScaleLoop || isFade && fadeTime != 0 && !isFadeLoop && Graphic != null;

    /// <summary>
    /// An image wins over a label. With neither, Play leaves the fade out and HasEnd doesn't count
    /// it.
    /// </summary>
    private ITinted? Graphic => (ITinted?)Object.Get<Image>() ?? Object.Get<Label>();

    private Vector3 Place
    {
        set
        {
            // An interface part moves by its box's offset, which drops Z; anything else moves in
            // local space.
            if (Object.Get<UiBox>() is { } box) box.Offset = new Vector2(value.X, value.Y);
            else Object.LocalPosition = value;
        }
    }

    /// <summary>Plays the way in. The callback runs once for every channel that ends.</summary>
    public void Enter(Action? callback = null)
    {
        enterTweenComplete = callback;
        // Written into the settings, so a later Exit finds the even eases too; Exit doesn't set
        // them itself.
        if (!isMoveTweenType) moveTweenType = exitMoveTweenType = Ease.Linear;
        if (!isRotateTweenType) rotateTweenType = exitRotateTweenType = Ease.Linear;
        if (!isScaleTweenType) scaleTweenType = exitScaleTweenType = Ease.Linear;
        if (!isFadeTweenType) fadeTweenType = exitFadeTweenType = Ease.Linear;
        Play(true);
    }

    public void Exit(Action? callback = null)
    {
        exitTweenComplete = callback;
        Play(false);
    }

    /// <summary>Stops the tween, and puts the object back to where it enters from.</summary>
    public void Stop()
    {
        // A curve has no start of its own here, so it shares startPos with the straight move.
        if (isMove || isMoveSpline) Place = startPos;
        if (isRotate) Object.Angle = startRotate;
        if (isScale) Object.LocalScale = startScale;
        if (isFade && Graphic is { } graphic) graphic.Tint = graphic.Tint with { W = startAlpha };
        Object.CancelTweens();
    }

    protected override void OnShow()
    {
        if (!isStartControl) Enter();
    }

    protected override void OnHide() => Object.CancelTweens();

    private void Play(bool isEnter)
    {
        if (isMove && moveTime != 0) MoveStraight(isEnter);
        else if (!isMove && isMoveSpline && moveTime != 0) MoveAlong(isEnter);
        if (isRotate && rotateTime != 0) Rotate(isEnter);
        if (isScale && scaleTime != 0) Scale(isEnter);
        if (isFade && fadeTime != 0 && Graphic is { } graphic) Fade(isEnter, graphic);
    }

    private void MoveStraight(bool isEnter)
    {
        Place = isEnter ? startPos : endPos;
        var isByWay = isMoveWayPoint && !isMoveLoop && !isMovePingPong;
        // A way point splits the trip between the two directions. With start 0, way 50 and end
        // 100, the way in runs 0 to 50 and the way out 50 to 100; without it, the way out runs 100
        // to 0.
        var (from, to) = isEnter ? (startPos, isByWay ? wayPos : endPos) : isByWay ? (wayPos, endPos) : (endPos, startPos);
        Run(ref move, from, to, moveTime, at => Place = at);
        Repeat(move, isEnter, moveDelay, isEnter ? moveTweenType : exitMoveTweenType, isMoveLoop, isMovePingPong, movePingpongCount);
    }

    private void MoveAlong(bool isEnter)
    {
        var isOnce = !isMoveLoop && !isMovePingPong;
        // The way out retraces the way in, unless the two are set to differ. Its own points then
        // count only for a single run; a loop or ping-pong takes the entry points in their usual
        // order.
        var points = isEnter ? moveSpline
            : !isMoveSplineEnterExitNotEquals ? moveSpline.AsEnumerable().Reverse()
            : isOnce ? exitMoveSpline : moveSpline;
        Place = isEnter ? startPos : endPos;
        // The first and the last point aren't on the path; they only shape its curve.
        var path = new Spline([Vector3.Zero, .. points, Vector3.Zero]);
        // Only X is used: it is the share of the path covered, from 0 to 1, so the ease shapes the
        // speed along the curve.
        Run(ref move, Vector3.Zero, Vector3.One, moveTime, share => Place = path.At(share.X));
        Repeat(move, isEnter, moveDelay, isEnter ? moveTweenType : exitMoveTweenType, isMoveLoop, isMovePingPong, movePingpongCount);
    }

    private void Rotate(bool isEnter)
    {
        // Stays in the settings, so Exit and Stop use the same angles. From -360 to 360 is 720
        // degrees, two full turns.
        if (startRotate == 0 && endRotate == 0) (startRotate, endRotate) = (-360, 360);
        Object.Angle = isEnter ? startRotate : endRotate;
        // With equal ways, a single exit turns like the entry, ease included: for 0 to 90 it runs
        // 0 to 90 again, not 90 to 0.
        var isForwards = isEnter || isRotateEnterExitEquals && !isRotateLoop && !isRotatePingPong;
        var (from, to) = isForwards ? (startRotate, endRotate) : (endRotate, startRotate);
        Run(ref rotate, new Vector3(from), new Vector3(to), rotateTime, angle => Object.Angle = angle.X);
        Repeat(rotate, isEnter, rotateDelay, isForwards ? rotateTweenType : exitRotateTweenType, isRotateLoop, isRotatePingPong, rotatePingPongCount);
    }

    private void Scale(bool isEnter)
    {
        var (from, to) = isEnter ? (startScale, endScale) : (endScale, startScale);
        Object.LocalScale = from;
        Run(ref scale, from, to, scaleTime, at => Object.LocalScale = at);
        Repeat(scale, isEnter, scaleDelay, isEnter ? scaleTweenType : exitScaleTweenType, isScaleLoop, isScalePingPong, scalePingPongCount);
    }

    private void Fade(bool isEnter, ITinted graphic)
    {
        // Two zeros would show nothing, so the fade then goes up to full opacity.
        if (startAlpha == 0 && endAlpha == 0) endAlpha = 1;
        var (from, to) = isEnter ? (startAlpha, endAlpha) : (endAlpha, startAlpha);
        graphic.Tint = fadeColor with { W = from };
        Run(ref fade, new Vector3(from), new Vector3(to), fadeTime, alpha => graphic.Tint = fadeColor with { W = alpha.X });
        Repeat(fade, isEnter, fadeDelay, isEnter ? fadeTweenType : exitFadeTweenType, isFadeLoop, isFadePingPong, fadePingPongCount);
    }

    /// <summary>Starts a channel anew. Two movements at once would fight.</summary>
    private void Run(ref Tween channel, Vector3 from, Vector3 to, float seconds, Action<Vector3> apply)
    {
        channel.Cancel();
        channel = Object.Vary(new Vector4(from, 0), new Vector4(to, 0), seconds, at => apply(new Vector3(at.X, at.Y, at.Z)));
        if (Object.Get<UiBox>() != null) channel.RealTime();
    }

    private void Repeat(Tween channel, bool isEnter, float delay, Ease ease, bool isLoop, bool isPingPong, int count)
    {
        channel.Delay(delay).Ease(ease);
        // There and back are two legs, so a count of 3 makes 6. A looping ping-pong passes -1 in
        // place of a count.
        if (isPingPong) channel.PingPong(isLoop ? -1 : count * 2);
        else if (isLoop) channel.Loop();
        // The callback is looked up when the channel ends, not when it starts. If moving and
        // fading both end, it runs twice.
        channel.OnEnd(() => (isEnter ? enterTweenComplete : exitTweenComplete)?.Invoke());
    }
}
