using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Holds one dressed avatar on a screen. It keeps a male and a female one ready and shows the one that is needed.</summary>
public class AvatarSetupFrame : Component
{
    private static readonly Vector3 outOfSight = new(0, 1000, 0);

    /// <summary>Nameplates are in front of the avatar, so that hats don't cover them.</summary>
    private const float GradeDepth = -0.4f;

    /// <summary>How long an avatar takes to grow into sight when its clothes had to be loaded.</summary>
    private const float EntranceSeconds = 0.28f;

    private SAvatarInfo avatarInfo;

    /// <summary>Raised when an avatar comes into sight because all its clothes are loaded.</summary>
    public event Action? Appeared;

    public MAvatar avatarMale { get; private set; } = null!;

    public MAvatar avatarFemale { get; private set; } = null!;

    public MAvatar? avatar_ { get; private set; }

    public MainController? avatarController_ { get; private set; }

    public GAvatarGradeUI? avatarGrade_ { get; private set; }

    /// <summary>The record that the avatar was dressed from last.</summary>
    public SAvatarInfo avatarInfo_ => avatarInfo;

    public void SetAvatarGender(bool _is_male)
    {
        avatarMale.Object.IsShown = _is_male;
        avatarFemale.Object.IsShown = !_is_male;
        avatar_ = _is_male ? avatarMale : avatarFemale;
    }

    /// <summary>Shows a dressed avatar without any animation.</summary>
    public void Set(SAvatarInfo _avatar_info, string _layer)
    {
        Dress(_avatar_info, _layer);
        DropController();
        Set();
    }

    /// <summary>Dresses an avatar that stays hidden until all its clothes are loaded.</summary>
    public void SetAsync(SAvatarInfo _avatar_info, string _layer)
    {
        DressAsync(_avatar_info, _layer);
        DropController();
        Set();
    }

    /// <summary>Shows a dressed avatar that a controller animates.</summary>
    public void Set<T>(SAvatarInfo _avatar_info, string _layer) where T : MainController, new()
    {
        Dress(_avatar_info, _layer);
        SetAvatarController<T>();
        Set();
    }

    /// <inheritdoc cref="SetAsync(SAvatarInfo, string)"/>
    public void SetAsync<T>(SAvatarInfo _avatar_info, string _layer) where T : MainController, new()
    {
        DressAsync(_avatar_info, _layer);
        SetAvatarController<T>();
        Set();
    }

    /// <summary>Lets the avatar grow into sight. This runs in real time, since a play may be paused behind it.</summary>
    public void Enter()
    {
        if (avatar_?.Object is not { } avatar) return;
        avatar.CancelTweens();
        avatar.LocalScale = new Vector3(0.01f);
        avatar.ScaleTo(1, EntranceSeconds).Ease(Ease.OutBack).RealTime();
    }

    public void SetAvatarController<T>() where T : MainController, new()
    {
        if (avatar_ == null) return;
        if (avatar_.Object.Get<MainController>() is { } other and not T) other.Destroy();
        avatarController_ = avatar_.Object.GetOrAdd<T>();
        avatarController_.Set();
    }

    public void CreateGrade(SAvatarInfo _avatar_info, float _height, float _scale, string _layer)
    {
        if (avatar_ == null) return;
        DestroyGrade();
        avatarGrade_ = avatar_.Object.GetOrAdd<GAvatarGradeUI>();
        avatarGrade_.CreateAvatarGradeUI(_avatar_info, _height, _scale, GradeDepth, null);
        avatarGrade_.SetGradeLayer(_layer);
    }

    public void DestroyGrade() => avatarGrade_?.DestroyAvatarGradeUI();

    public void SetAssetPriority(int _priority) => avatar_?.SetAssetPriority(_priority);

    /// <summary>Changes the outfit of the shown avatar, which keeps the old one until everything is loaded.</summary>
    public void ResetAvatar(SAvatarInfo _avatar_info, string _layer, Action? _callback = null) =>
        avatar_?.SetAvatarAsync(_avatar_info, _layer, BundlePriority.Timed, _callback);

    public void Init()
    {
        (avatar_, avatarController_) = (null, null);
        foreach (var one in (ReadOnlySpan<MAvatar>)[avatarMale, avatarFemale])
        {
            one.TakeOffAll(true);
            one.Object.IsShown = false;
        }
        DestroyGrade();
    }

    public virtual void PlayOnceAnim() => avatarController_?.PlayOnceAnim();

    public virtual void PlayOnceAnim(int _anim_idx) => avatarController_?.PlayOnceAnim(_anim_idx);

    public virtual void PlayOnceAnim(string _trigger) => avatarController_?.PlayOnceAnim(_trigger);

    protected virtual void Set() { }

    protected override void OnAttach()
    {
        avatarMale = Make("avatarMale", EAVATAR_GENDER.MALE);
        avatarFemale = Make("avatarFemale", EAVATAR_GENDER.FEMALE);

        MAvatar Make(string name, EAVATAR_GENDER gender) => new SceneObject(name, Object, shown: false).Add(new MAvatar(gender));
    }

    private void Dress(in SAvatarInfo record, string layer)
    {
        avatarInfo = record;
        SetAvatarGender(record.isMale);
        avatar_!.Object.GetOrAdd<AvatarShadow>();
        avatar_.Object.LocalPosition = Vector3.Zero;
        avatar_.SetAvatar(record, layer, BundlePriority.Timed, null);
    }

    private void DressAsync(in SAvatarInfo record, string layer)
    {
        avatarInfo = record;
        SetAvatarGender(record.isMale);
        var dressed = avatar_!;
        var (arrivals, hadToWait) = (World.Single<Arrivals>(), false);
        dressed.Object.GetOrAdd<AvatarShadow>();
        dressed.Object.LocalPosition = outOfSight;
        arrivals.Await(this);
        dressed.SetAvatarAsync(record, layer, BundlePriority.Timed, () =>
        {
            arrivals.Arrive(this);
            dressed.Object.LocalPosition = Vector3.Zero;
            if (hadToWait && dressed == avatar_) Enter();
            Appeared?.Invoke();
        });
        hadToWait = true;
    }

    private void DropController()
    {
        avatar_?.Object.Get<MainController>()?.Destroy();
        avatarController_ = null;
    }
}
