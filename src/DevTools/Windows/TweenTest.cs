namespace GameLib.DevTools;

/// <summary>Moves to the place of a button, slowly at first.</summary>
public sealed class TweenTest : Component
{
    private const float Seconds = 3;

    public required SceneObject btn { get; init; }

    protected override void OnStart() => Object.MoveLocal(btn.LocalPosition, Seconds).Ease(Ease.InExpo);
}
