/*
 * Plays a film from a scene object of its own through a camera view, and reports its end to a
 * callback. The end comes from the film stopping or from Skip, which fades the screen first; both
 * lead to TimelineEnd.
 */
using GameLib.Foundation;
using GameLib.Packs;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>An animation of an avatar that can be skipped. No screen shows it now.</summary>
public sealed class SupportPackVideoScene : UiPart
{
    private PackStage stage = null!;
    private Button btnExit = null!;
    private Action? callback;

    public TimelinePlayer timeline => stage.Film;

    /// <param name="_avatar_info">The avatar in the film.</param>
    /// <param name="_callback">Runs when it is over.</param>
    public void Set(SAvatarInfo _avatar_info, Action? _callback)
    {
        callback = _callback;
        btnExit.IsInteractable = true;
        stage.Dancer.SetAsync<SupportPackController>(_avatar_info, "AVATAR");
        Object.IsShown = true;
        timeline.Play();
    }

    public void Skip()
    {
        btnExit.IsInteractable = false;
        // Nobody is waiting any more, for instance because the film has already ended, so no fade
        // starts.
        if (callback == null) return;
        CommonUIInstance.instance.SetFadeColor(Colour.White with { W = 0 });
        CommonUIInstance.instance.SetFadeInOut(true, TimelineEnd);
    }

    public void TimelineEnd()
    {
        // Cleared before the call, so a second end finds nothing to run, and a callback that calls
        // Set again keeps its new one.
        var told = callback;
        callback = null;
        told?.Invoke();
    }

    protected override void Build()
    {
        stage = new SceneObject("Video").Add<PackStage>();
        this.AddPart(new CameraView(stage.Eye)).Fill();
        btnExit = this.AddIconButton("fast").At(Anchor.BottomRight, -30, 30).Size(70, 70).OnTap(Skip);
        timeline.OnStop(() =>
        {
            if (Object.IsShown) TimelineEnd();
        });
    }

    /// <summary>
    /// The stage was created as a separate object, so it is destroyed here along with this part.
    /// </summary>
    protected override void OnDestroy() => stage.Object.Destroy();
}
