namespace GameLib.Engine;

/// <summary>
/// Darkens the world behind a window. It fades in, and fades out even when its window has gone, unless the next window takes it over: the
/// world never lights up between two windows.
/// </summary>
public sealed class Veil : Component
{
    private const float Seconds = 0.2f;

    private Camera camera = null!;
    private DrawGroup look = null!;

    /// <summary>Whether the world can hardly be seen behind the veil. What the cameras below see is drawn less often then.</summary>
    public bool IsDense { get; init; }

    private Cameras Cameras => World.Single<Cameras>();

    /// <summary>The image that darkens the world.</summary>
    private Image Dark => Object.Get<Image>()!;

    protected override void OnAttach() => look = Object.GetOrAdd<DrawGroup>();

    protected override void OnShow()
    {
        camera = Object.GetAbove<Canvas>()?.Camera ?? World.Single<ScreenCamera>().Camera;
        if (IsDense) Cameras.Veiled.Add(camera);
        var former = Cameras.Dusk.Live();
        Show((former?.Get<Image>()!.Tint.W ?? 0) / Dark.Tint.W);
        former?.Destroy();
        Object.Vary(look.Tint.W, 1, Seconds, Show).RealTime();
    }

    protected override void OnHide()
    {
        Object.CancelTweens();
        if (IsDense) Cameras.Veiled.Remove(camera);
        Linger();
    }

    /// <summary>Leaves the same darkness where the hidden window was, to fade out there.</summary>
    private void Linger()
    {
        var (gone, share) = (Object, look.Tint.W);
        while (gone.Parent is { IsVisible: false } above)
        {
            gone = above;
            share *= gone.Get<DrawGroup>()?.Tint.W ?? 1;
        }
        var place = gone.SiblingIndex;
        // A destroyed object has no place among its siblings any more.
        if (place < 0 || share == 0 || gone.Parent?.Get<UiBox>() is not { } ground) return;
        var at = ground.Object.ToLocal(Object.Position);
        var dusk = ground.AddFill(Dark.Tint with { W = Dark.Tint.W * share }).Untouchable().At(at.X, at.Y).Size(Dark.Box.Width, Dark.Box.Height);
        Cameras.Dusk = dusk.Object;
        dusk.Object.SiblingIndex = place;
        dusk.FadeTo(0, Seconds).Ease(Ease.OutQuad).RealTime().OnEnd(dusk.Object.Destroy);
    }

    private void Show(float share) => look.Tint = Colour.White with { W = share };
}
