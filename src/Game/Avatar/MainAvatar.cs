using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>The player's own avatar in the main menu: it can be turned by dragging, and jumps when touched.</summary>
public sealed class MainAvatar : Component
{
    private const string Layer = "AVATAR";

    /// <summary>In degrees: half towards the viewer and half towards the menu.</summary>
    private const float Facing = 160;

    /// <summary>Degrees for each pixel of a drag.</summary>
    private const float TurnByPixel = 0.7f;

    /// <summary>The length of a jump. Taps during it are ignored.</summary>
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

    /// <summary>The scenery in which the avatar stands.</summary>
    public required StagePlace Town { get; init; }

    /// <summary>Whether the outfit or skin has changed, so that the avatar has to be dressed again when it is shown next.</summary>
    public bool isAvatarRefresh { get; set; }

    /// <summary>The point above the avatar's head to which rewards fly, in pixels of the window.</summary>
    public Vector2 avatarObtainPos => Camera.ToScreen(avatarPivot.Position + new Vector3(0, Height, 0));

    /// <summary>Removes the avatar when another player signs in.</summary>
    public void Init()
    {
        avatar?.Object.Destroy();
        (avatar, controller_) = (null, null);
        InitAvatarRot();
    }

    public void InitAvatarRot() => TurnTo(Facing);

    /// <summary>Dresses the avatar in the player's present outfit. It keeps the old one, or stays hidden, until everything is loaded.</summary>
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

    /// <summary>Called after a change of outfit. A hidden avatar is dressed when it is shown next.</summary>
    public void Redress()
    {
        if (isWanted) RefreshMainAvatar();
        else isAvatarRefresh = true;
    }

    /// <summary>Shows the avatar as soon as it is dressed.</summary>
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

    /// <summary>Plays the effect for received rewards.</summary>
    public void SetObtain()
    {
        obtainEffects.IsShown = false;
        obtainEffects.IsShown = true;
    }

    public void SetAvatarShadow(bool isActive)
    {
        if (avatar?.Object.Find("Shadow") is { } shadow) shadow.IsShown = isActive;
    }

    /// <param name="pZ">How far the avatar steps towards the viewer.</param>
    /// <param name="pIsInitRot">Whether it also turns towards the viewer.</param>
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

    /// <summary>Starts the check for ended rentals, which stops whenever this object is hidden.</summary>
    protected override void OnShow() => Start(GiveBackRentals());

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
