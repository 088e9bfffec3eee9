using System.Numerics;

namespace GameLib.App;

/// <summary>Makes a button bounce when it is pressed, in place of its usual animation.</summary>
public sealed class ButtonDownTween : Component
{
    private const float Size = 1.15f;

    private const float Seconds = 0.8f;

    protected override void OnStart()
    {
        if (Object.Get<Button>() is not { } button) return;
        button.IsSpringy = false;
        button.OnPress(Jolt);
    }

    private void Jolt()
    {
        Object.CancelTweens();
        Object.LocalScale = Vector3.One;
        Object.ScaleTo(Size, Seconds).Ease(Ease.Punch).RealTime().OnEnd(() => Object.LocalScale = Vector3.One);
    }
}
