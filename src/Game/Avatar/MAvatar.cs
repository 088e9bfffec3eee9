using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// An avatar that wears what a record says. Its bones are objects with names, and a <see cref="MainController"/> animates it. Without a rotation
/// it faces away from the viewer, along -z.
/// </summary>
public sealed partial class MAvatar(EAVATAR_GENDER sex) : Component, ILateUpdated
{
    private const string BodyBundle = "avatar_body";

    private readonly List<Solid> body = [];
    private AvatarSkin skin = null!;
    private Rig rig = null!;
    private DrawGroup group = null!;
    private float heel;

    public EAVATAR_GENDER gender { get; } = sex;

    public Animator animator { get; private set; } = null!;

    /// <summary>Whether sideways movement in animations is cancelled, so that the avatar stays in its place.</summary>
    public bool isRootMotionFixed { get; set; } = true;

    /// <summary>The object with bones, body and clothes, which heels raise.</summary>
    internal SceneObject Figure { get; private set; } = null!;

    /// <summary>Creates an avatar and dresses it synchronously.</summary>
    public static MAvatar CreateAvatar(SAvatarInfo _avatar_info, string _layer, int _asset_priority)
    {
        var avatar = Create(_avatar_info);
        avatar.SetAvatar(_avatar_info, _layer, _asset_priority, null);
        return avatar;
    }

    /// <summary>Creates an avatar and dresses it once its clothes are loaded. Until then it wears the default parts.</summary>
    public static MAvatar CreateAvatarAsync(SAvatarInfo _avatar_info, string _layer, int _asset_priority, Action? _callback)
    {
        var avatar = Create(_avatar_info);
        avatar.SetAvatarAsync(_avatar_info, _layer, _asset_priority, _callback);
        return avatar;
    }

    /// <summary>
    /// The rotation for a direction in degrees: 0 faces away from the viewer, 180 towards them, and values between are to the right.
    /// </summary>
    public static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, -degrees * MathF.PI / 180);

    /// <summary>The bone or socket of that name, or null.</summary>
    public SceneObject? GetAvatarBone(string _bone_name) => rig.Find(_bone_name);

    /// <summary>Makes the avatar visible to the cameras of a layer. An unknown name changes nothing.</summary>
    public void SetLayerByName(string _layer_name, bool _update_immediately)
    {
        if (RenderLayers.Find(_layer_name) is not 0 and var layer) group.Layers = layer;
    }

    public void LateUpdate()
    {
        var drift = isRootMotionFixed && GetAvatarBone("Fixed_Root") is { } root ? root.LocalPosition.X : 0;
        Figure.LocalPosition = new Vector3(drift, heel, 0);
    }

    protected override void OnAttach()
    {
        group = Object.GetOrAdd<DrawGroup>();
        group.Layers = RenderLayers.Find("AVATAR");
        // Hidden until the avatar is dressed.
        Figure = new SceneObject("Figure", Object, shown: false) { LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) };
        var bundle = ResourcesLoader.Open(BodyBundle, BundlePriority.Kept);
        rig = Figure.Add(new Rig(bundle?.Load<RigSkeleton>("avatar") ?? new RigSkeleton([])));
        animator = Object.Add(new Animator { Beat = () => World.Single<MusicBeat>().Now });
        skin = new AvatarSkin(gender);
        skin.Use(0);
        if (bundle?.Load<Model>(gender == EAVATAR_GENDER.MALE ? "avatar_m" : "avatar_f") is not { } model)
        {
            Log.Error("There is no body for avatars.");
            return;
        }
        Figure.AddModel(model).GetAllBelow(body);
        Refresh();
    }

    private static MAvatar Create(SAvatarInfo record) =>
        new SceneObject("Avatar").Add(new MAvatar(record.isMale ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE));
}
