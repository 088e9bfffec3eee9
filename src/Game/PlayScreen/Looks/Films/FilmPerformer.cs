using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>A performer in the films: a man and a woman on a pivot that the films move, of whom only one is dressed and shown.</summary>
public sealed class FilmPerformer(string name)
{
    /// <summary>Where performers wait between the films.</summary>
    private static readonly Vector3 parked = new(-1000, 0, 0);

    private readonly Dictionary<EAVATAR_GENDER, MAvatar> models = [];

    /// <summary>The object that films move. They find it by its name.</summary>
    public SceneObject Pivot { get; } = new(name);

    /// <summary>The avatar that is dressed and shown, if any.</summary>
    public MAvatar? Avatar { get; private set; }

    /// <summary>False while somebody is being dressed.</summary>
    public bool IsReady { get; private set; } = true;

    public void Dress(SAvatarInfo record)
    {
        foreach (var model in models.Values) model.Object.IsShown = false;
        var sex = record.isMale ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE;
        if (!models.TryGetValue(sex, out var avatar))
        {
            // An unturned avatar looks away from the viewer.
            avatar = new SceneObject(name + "_Model", Pivot) { LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) }.Add(new MAvatar(sex));
            avatar.animator.Clips = static clip => ResourcesLoader.GetAvatarAnimation<MotionClip>(clip);
            avatar.Object.GetOrAdd<AvatarShadow>();
            models[sex] = avatar;
        }
        Avatar = avatar;
        avatar.Object.IsShown = true;
        IsReady = false;
        avatar.SetAvatarAsync(record, "AVATAR", BundlePriority.Timed, () => IsReady = true);
    }

    public void Park()
    {
        (Pivot.LocalPosition, Pivot.LocalTurn) = (parked, Quaternion.Identity);
        Pivot.IsShown = false;
    }
}
