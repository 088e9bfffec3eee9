namespace GameLib.Engine;

/// <summary>
/// Dims light that covers the window to the limits of <see cref="EyeCare"/>, whatever fades it in and out. It stands on the light's own
/// object.
/// </summary>
public sealed class GentleLight : Component, ILateUpdated
{
    private bool isOn;
    private float most;

    public void LateUpdate()
    {
        if (Object.Get<DrawGroup>() is not { } group) return;
        var wanted = group.Tint.W;
        if (wanted < EyeCare.Harmless)
        {
            isOn = false;
            return;
        }
        if (!isOn) (isOn, most) = (true, World.Single<EyeCare>().MayFlash() ? EyeCare.Brightest : EyeCare.Harmless);
        group.Tint = group.Tint with { W = MathF.Min(wanted, most) };
    }

    protected override void OnHide() => isOn = false;
}
