using System.Numerics;

namespace GameLib;

/// <summary>The player's own avatar in the main menu: it can be turned by dragging, and jumps when touched.</summary>
public sealed class MainAvatar : Component
{
    private const string Layer = "AVATAR";

    /// <summary>Half towards what lies beside it.</summary>
    private const float Facing = 160;

    /// <summary>Degrees for each pixel of a drag.</summary>
    private const float TurnByPixel = 0.7f;

    /// <summary>As long as a jump takes; no other begins meanwhile.</summary>
    private const float JumpSeconds = 2.6f;

    private const float Height = 1.4f, HalfWidth = 0.28f;

    private MainController? controller_;
    private SceneObject obtainEffects = null!;
    private float angle;
    private Vector2 startPoint;
    private bool isAvatarRot, isTouchAnimPlaying, isWanted;

    private Camera Camera => Town.Eye.Object.Get<Camera>()!;

    public static MainAvatar? Instance => World.Current.Find<MainAvatar>();

    public SceneObject avatarPivot { get; private set; } = null!;

    public MAvatar? avatar { get; private set; }

    /// <summary>The place where it stands.</summary>
    public required StagePlace Town { get; init; }

    /// <summary>Another screen has changed the outfit or the skin: the next time it is shown it dresses anew.</summary>
    public bool isAvatarRefresh { get; set; }

    /// <summary>Above the avatar's head, in pixels of the window, where rewards fly to.</summary>
    public Vector2 avatarObtainPos => Camera.ToScreen(avatarPivot.Position + new Vector3(0, Height, 0));

    /// <summary>Removes the avatar, for another player.</summary>
    public void Init()
    {
        avatar?.Object.Destroy();
        (avatar, controller_) = (null, null);
        InitAvatarRot();
    }

    public void InitAvatarRot() => TurnTo(Facing);

    /// <summary>Dresses the avatar as its player is dressed now. Until all is there it stays as it was, or away.</summary>
    public void RefreshMainAvatar()
    {
        isAvatarRefresh = false;
        var record = PlayerInfo.Instance.avatar.GetAvatarInfo();
        if (avatar != null && avatar.gender == (record.isMale ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE))
        {
            avatar.SetAvatarAsync(record, Layer, BundlePriority.Timed, null);
            return;
        }
        avatar?.Object.Destroy();
        avatar = MAvatar.CreateAvatarAsync(record, Layer, BundlePriority.Timed, Appear);
        avatar.Object.SetParent(avatarPivot);
        avatar.Object.IsShown = false;
        avatar.Object.Add<AvatarShadow>();
        controller_ = avatar.Object.Add<MainMenuController>();
        controller_.Set();
    }

    /// <summary>The outfit has changed: at once if the avatar is seen, else when it is shown next.</summary>
    public void Redress()
    {
        if (isWanted) RefreshMainAvatar();
        else isAvatarRefresh = true;
    }

    /// <summary>Steps forward, as soon as it is dressed.</summary>
    public void ShowPlayerAvatar()
    {
        isWanted = true;
        avatarPivot.IsShown = true;
        InitAvatarRot();
        if (avatar == null || isAvatarRefresh) RefreshMainAvatar();
        controller_?.PlayOnceAnim("Idle");
    }

    public void HidePlayerAvatar()
    {
        isWanted = isAvatarRot = false;
        avatarPivot.IsShown = false;
    }

    /// <summary>Shines because the player has got something.</summary>
    public void SetObtain()
    {
        obtainEffects.IsShown = false;
        obtainEffects.IsShown = true;
    }

    public void SetAvatarShadow(bool isActive)
    {
        if (avatar?.Object.Find("Shadow") is { } shadow) shadow.IsShown = isActive;
    }

    /// <param name="pZ">How far it steps towards the viewer.</param>
    /// <param name="pIsInitRot">Whether it also turns to him.</param>
    public void SetAvatarForward(float pZ, bool pIsInitRot)
    {
        avatarPivot.LocalPosition = avatarPivot.LocalPosition with { Z = pZ };
        if (pIsInitRot) InitAvatarRot();
    }

    public void UITouchDown()
    {
        if (!isWanted) return;
        (isAvatarRot, startPoint) = (true, World.Input.Pointer);
        if (isTouchAnimPlaying || !IsTouched(startPoint)) return;
        isTouchAnimPlaying = true;
        controller_?.PlayOnceAnim("Jump");
        Object.After(JumpSeconds, () => isTouchAnimPlaying = false);
    }

    public void UITouchDrag()
    {
        if (!isAvatarRot) return;
        var endPoint = World.Input.Pointer;
        TurnTo(angle + (startPoint.X - endPoint.X) * TurnByPixel);
        startPoint = endPoint;
    }

    public void UITouchUp() => isAvatarRot = false;

    protected override void OnWake()
    {
        World.Register(this);
        avatarPivot = new SceneObject("avatarPivot", Object, shown: false);
        obtainEffects = AvatarGlitter.OfCombo(avatarPivot);
        obtainEffects.LocalPosition = new Vector3(0, Height / 2, 0);
        obtainEffects.IsShown = false;
        obtainEffects.Add(new DrawGroup { Layers = RenderLayers.Find(Layer) });
        InitAvatarRot();
    }

    protected override void OnStart() => Start(GiveBackRentals());

    protected override void OnDestroy() => World.Unregister(this);

    private IEnumerator<Wait> GiveBackRentals()
    {
        var player = PlayerInfo.Instance;
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (player.inventory.EndedRental() is var ended and not 0) WardrobeManager.Instance.GiveBack(ended);
        }
    }

    private void Appear()
    {
        if (avatar != null) avatar.Object.IsShown = true;
    }

    private void TurnTo(float degrees)
    {
        angle = degrees;
        avatarPivot.LocalTurn = MAvatar.Turned(degrees);
    }

    private bool IsTouched(Vector2 pixel)
    {
        var feet = Camera.ToScreen(avatarPivot.Position);
        var head = Camera.ToScreen(avatarPivot.Position + new Vector3(0, Height, 0));
        return pixel.Y > feet.Y && pixel.Y < head.Y && MathF.Abs(pixel.X - feet.X) < (head.Y - feet.Y) * HalfWidth;
    }
}
