using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Animates an avatar for the place where it is shown. Each kind of place has a controller of its own.</summary>
/// <param name="controller">The name of the states and triggers that lead its animations.</param>
public abstract class MainController(string controller) : Component
{
    /// <summary>The placeholder clip that owned dances and gestures replace.</summary>
    private const string MotionFrame = "MotionFrame";

    private const string MotionTrigger = "avatar_motion";

    /// <summary>The last letters in the name of a clip that also has a version for men.</summary>
    private const string FemaleEnding = "_F";

    public string controllerName { get; } = controller;

    protected Animator animator_ { get; private set; } = null!;

    protected MAvatar? avatar_ { get; private set; }

    private bool IsMale => avatar_?.gender == EAVATAR_GENDER.MALE;

    /// <summary>Restarts the controller.</summary>
    public virtual void Set()
    {
        TakeController();
        foreach (var clip in Clips()) UseTwin(clip);
        Init();
        // An avatar that is made late in a frame is drawn in it, too, and would have its arms spread without this.
        animator_.Animate();
    }

    /// <summary>Restarts the controller with one clip per frame, so that the screen doesn't stall.</summary>
    /// <param name="_callback">Gets the progress from 0 to 1.</param>
    public IEnumerator<Wait> SetSpreadOverFrames(Action<float> _callback)
    {
        TakeController();
        var clips = IsMale ? Clips() : [];
        for (var i = 0; i < clips.Length; i++)
        {
            UseTwin(clips[i]);
            _callback((float)i / clips.Length);
            yield return Wait.Frame;
        }
        _callback(1);
        Init();
    }

    /// <summary>Plays one of the three dances or the gesture of a record.</summary>
    public void PlayAvatarMotion(EAVATAR_MOTION _motion_type, SAvatarInfo _avatar_info, int _put_count)
    {
        var id = (_motion_type, _put_count) switch
        {
            (EAVATAR_MOTION.EMOTION, _) => _avatar_info.v,
            (_, 0) => _avatar_info.x,
            (_, 1) => _avatar_info.y,
            (_, 2) => _avatar_info.z,
            _ => 0,
        };
        if (id == 0 || !animator_.Uses(MotionFrame)) return;
        var motion = AvatarMotionDataTable.GetAvatarMotion(id);
        if (_motion_type == EAVATAR_MOTION.EMOTION && _avatar_info.isMale) motion.partsName = ForMen(motion.partsName);
        Play(motion);
    }

    public void PlayAvatarMotion(SAvatarMotion _avatar_motion)
    {
        if (IsMale) _avatar_motion.partsName = ForMen(_avatar_motion.partsName);
        Play(_avatar_motion);
    }

    public virtual void Init() { }

    public virtual void SetState(int _state) { }

    public virtual void PlayOnceAnim() { }

    public virtual void PlayOnceAnim(int _anim_idx) { }

    public virtual void PlayOnceAnim(string _anim_trigger) => Missing.Tell($"motion \"{_anim_trigger}\" for \"{controllerName}\"");

    public virtual void PlayOnceAnim(string _anim_trigger, int _anim_idx) { }

    public virtual void PlayOnceLoopAnim(int _anim_idx) { }

    public virtual void PlayContinueAnim(int _anim_idx) { }

    public virtual void ResetTrigger() { }

    public virtual void RefreshOtherController(MainController _other_controller) { }

    protected override void OnAttach()
    {
        avatar_ = Object.Get<MAvatar>();
        animator_ = Object.GetOrAdd<Animator>();
    }

    private static string ForMen(string clip) => clip.EndsWith(FemaleEnding, StringComparison.Ordinal) ? clip[..^1] + 'M' : clip;

    private void TakeController()
    {
        animator_.Clips = static name => ResourcesLoader.GetAvatarAnimation<MotionClip>(name);
        animator_.Controller = ResourcesLoader.GetAnimatorController<AnimatorController>(controllerName);
        if (animator_.Controller == null) Missing.Tell($"animator controller \"{controllerName}\"");
    }

    private string[] Clips() => [.. (animator_.Controller?.States ?? []).Select(static state => state.Clip).Distinct()];

    private void UseTwin(string clip)
    {
        if (IsMale && ForMen(clip) is var twin && twin != clip) animator_.Replace(clip, ResourcesLoader.GetAvatarAnimation<MotionClip>(twin));
    }

    private void Play(in SAvatarMotion motion)
    {
        if (animator_.Uses(MotionFrame)) animator_.Replace(MotionFrame, ResourcesLoader.GetAvatarMotion<MotionClip>(motion));
        animator_.SetTrigger(MotionTrigger);
    }
}
