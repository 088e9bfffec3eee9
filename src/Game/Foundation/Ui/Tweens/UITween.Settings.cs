using System.Numerics;

namespace GameLib.Foundation;

/// <summary>
/// The settings of a tween. A channel, such as moving or turning, takes part when it is switched on and has a time. Times are in seconds,
/// angles in degrees. Unless a channel's own eases are switched on, it moves evenly.
/// </summary>
public sealed partial class UITween
{
    /// <summary>Whether it enters only when told to. Otherwise it does whenever its object appears.</summary>
    public bool isStartControl;

    /// <summary>Whether the part moves, from startPos to endPos. Positions are offsets from where the anchors hold it.</summary>
    public bool isMove;
    public Vector3 startPos, endPos, wayPos;
    public float moveTime, moveDelay;
    public bool isMoveLoop, isMovePingPong, isMoveWayPoint;
    public int movePingpongCount = 1;
    public bool isMoveTweenType;
    public Ease moveTweenType, exitMoveTweenType;

    /// <summary>Whether the part moves along a curve. Ignored when it moves straight.</summary>
    public bool isMoveSpline;
    public List<Vector3> moveSpline = [], exitMoveSpline = [];

    /// <summary>Whether the way out differs from the way in.</summary>
    public bool isMoveSplineEnterExitNotEquals;

    /// <summary>Whether the part turns. Without any angles it turns all the way round, twice.</summary>
    public bool isRotate;
    public float startRotate, endRotate, rotateTime, rotateDelay;
    public bool isRotateLoop, isRotatePingPong, isRotateEnterExitEquals;
    public int rotatePingPongCount = 1;
    public bool isRotateTweenType;
    public Ease rotateTweenType, exitRotateTweenType;

    public bool isScale;
    public Vector3 startScale, endScale = Vector3.One;
    public float scaleTime, scaleDelay;
    public bool isScaleLoop, isScalePingPong;
    public int scalePingPongCount = 1;
    public bool isScaleTweenType;
    public Ease scaleTweenType, exitScaleTweenType;

    /// <summary>Fades the picture on the object, or else its text.</summary>
    public bool isFade;
    public Vector4 fadeColor = Colour.White;
    public float startAlpha, endAlpha, fadeTime, fadeDelay;
    public bool isFadeLoop, isFadePingPong;
    public int fadePingPongCount = 1;
    public bool isFadeTweenType;
    public Ease fadeTweenType, exitFadeTweenType;
}
