using System.Numerics;

namespace GameLib.Foundation;

/// <summary>
/// How the parts of a window come in when it does, and go out again:
/// <c>panel.SlidesIn(0, -80); title.SpringsIn(0.1f)</c>. See <c>UISceneTween</c>.
/// </summary>
public static class Entrances
{
    /// <summary>Slides in from an offset, in units. Place the part before this call.</summary>
    public static T SlidesIn<T>(this T part, float x, float y, float delay = 0) where T : IUi
    {
        var tween = part.Tween();
        tween.isMove = tween.isMoveTweenType = true;
        tween.endPos = new Vector3(part.Box.Offset, 0);
        tween.startPos = tween.endPos + new Vector3(x, y, 0);
        (tween.moveTime, tween.moveDelay) = (CommonModulesInstance.tweenTime, delay);
        (tween.moveTweenType, tween.exitMoveTweenType) = (Ease.OutCubic, Ease.InCubic);
        return part;
    }

    public static T SpringsIn<T>(this T part, float delay = 0) where T : IUi
    {
        var tween = part.Tween();
        tween.isScale = tween.isScaleTweenType = true;
        (tween.scaleTime, tween.scaleDelay) = (CommonModulesInstance.tweenTime, delay);
        (tween.scaleTweenType, tween.exitScaleTweenType) = (Ease.OutBack, Ease.InBack);
        return part;
    }

    private static UITween Tween(this IUi part) => part.Box.Object.Get<UITween>() ?? part.Box.Object.Add(new UITween { isStartControl = true });
}
