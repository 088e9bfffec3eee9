using System.Numerics;

namespace GameLib;

/// <summary>
/// A figure that wears what a record says. Its bones are named objects, its animator is moved by a
/// <see cref="MainController"/>. Unturned it looks away from the viewer, along -z.
/// </summary>
public sealed partial class MAvatar(EAVATAR_GENDER sex) : Component, ILateUpdated
{
    private const string bodyBundle = "avatar_body";

    private readonly List<Solid> body = [];
    private AvatarSkin skin = null!;
    private Rig rig = null!;
    private DrawGroup group = null!;
    private float heel;

    public EAVATAR_GENDER gender { get; } = sex;

    public Animator animator { get; private set; } = null!;

    /// <summary>Keeps a movement that wanders sideways in its place.</summary>
    public bool isRootMotionFixed { get; set; } = true;

    /// <summary>Bones, body and clothes: lifted by heels and turned round.</summary>
    internal SceneObject Figure { get; private set; } = null!;

    /// <summary>Makes an avatar and dresses it at once.</summary>
    public static MAvatar CreateAvatar(SAvatarInfo _avatar_info, string _layer, int _asset_priority)
    {
        var avatar = Create(_avatar_info);
        avatar.SetAvatar(_avatar_info, _layer, _asset_priority, null);
        return avatar;
    }

    /// <summary>Makes an avatar that is dressed as soon as its clothes are there; until then it wears what everyone has.</summary>
    public static MAvatar CreateAvatarAsync(SAvatarInfo _avatar_info, string _layer, int _asset_priority, Action? _callback)
    {
        var avatar = Create(_avatar_info);
        avatar.SetAvatarAsync(_avatar_info, _layer, _asset_priority, _callback);
        return avatar;
    }

    /// <summary>How an avatar stands that looks so many degrees to the side: 0 away from the viewer, 180 at him, less to the right.</summary>
    public static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, -degrees * MathF.PI / 180);

    /// <summary>The bone or socket of that name, or null.</summary>
    public SceneObject? GetAvatarBone(string _bone_name) => rig.Find(_bone_name);

    /// <summary>Lets the cameras of a layer see the avatar and all that hangs on it. An unknown name changes nothing.</summary>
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
        // Nobody sees it before it is dressed.
        Figure = new SceneObject("Figure", Object, shown: false) { LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) };
        var bundle = ResourcesLoader.Open(bodyBundle, BundlePriority.Kept);
        rig = Figure.Add(new Rig(bundle?.Load<Skeleton>("avatar") ?? new Skeleton([])));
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
