using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// Tries clothes and motions on an avatar, which can be turned by dragging and presents each new part. Slots beside it list the outfit.
/// </summary>
public abstract class AvatarFitting : Component
{
    protected const string Layer = "MAIN_UI_AVATAR";

    /// <summary>In degrees: towards the viewer and slightly towards the lists.</summary>
    private const float Facing = 172;

    /// <summary>Degrees for each pixel of a drag.</summary>
    private const float TurnByPixel = 0.7f;

    /// <summary>Slots whose parts are too small to be seen from a distance.</summary>
    private static readonly EAVATAR_PARTS[] small = [EAVATAR_PARTS.FACE, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_GLASS];

    private Vector2 startPoint;
    private bool isAvatarRotation;
    private float angle;
    private AvatarSetupFrame frame = null!;
    private SceneObject sparkle = null!;

    public MAvatar? avatar => frame.avatar_;

    public MainController? avatarController => frame.avatarController_;

    /// <summary>The area around the avatar that takes the dragging.</summary>
    public required MainUIBackground tempBackground { get; init; }

    public IReadOnlyList<WardrobePartsEquip> partsEquips { get; init; } = [];

    public IReadOnlyList<WardrobeMotionEquip> motionEquips { get; init; } = [];

    protected WardrobeStage stage { get; private set; } = null!;

    protected static WardrobeManager wardrobeMgr_ => WardrobeManager.Instance;

    /// <summary>Puts a part on, or takes it off if it is worn already.</summary>
    public virtual void Wear(EAVATAR_PARTS _parts_type, int _parts_id)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.shop_clothes);
        if (wardrobeMgr_.IsWear(_parts_id))
        {
            wardrobeMgr_.TakeOff(_parts_id);
            Dress();
            return;
        }
        wardrobeMgr_.PutOn(_parts_type, _parts_id);
        Dress(() => Present(_parts_type, _parts_id));
    }

    /// <summary>Empties a slot. A set is removed completely, whichever of its slots is meant.</summary>
    public virtual void TakeOff(EAVATAR_PARTS _parts_type)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.shop_clothes);
        wardrobeMgr_.TakeOff(WornIn(_parts_type));
        Dress();
    }

    /// <summary>Sets the gesture, or puts a dance into the first of three places that is free. If none is, the first one is replaced.</summary>
    public virtual void MotionWear(EAVATAR_MOTION _motion_type, int _motion_id)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.shop_clothes);
        var (worn, place) = (wardrobeMgr_.replaceInfo, 0);
        if (_motion_type == EAVATAR_MOTION.DANCE)
        {
            int[] dances = [worn.x, worn.y, worn.z];
            if (Array.IndexOf(dances, _motion_id) is >= 0 and var taken)
            {
                wardrobeMgr_.PutOn(_motion_type, 0, taken);
                ShowWorn();
                return;
            }
            place = Math.Max(0, Array.IndexOf(dances, 0));
        }
        wardrobeMgr_.PutOn(_motion_type, _motion_id, place);
        avatarController?.PlayAvatarMotion(_motion_type, wardrobeMgr_.replaceInfo, place);
        ShowWorn();
    }

    /// <param name="_motion_type">The kind.</param>
    /// <param name="_put_count">The place of the dance among the three.</param>
    public virtual void MotionTakeOff(EAVATAR_MOTION _motion_type, int _put_count)
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.shop_clothes);
        wardrobeMgr_.PutOn(_motion_type, 0, _put_count);
        ShowWorn();
    }

    /// <summary>Moves the camera closer for parts on the head.</summary>
    public virtual void LookAt(EAVATAR_PARTS slot) => stage.IsNear = small.Contains(slot);

    public void PlayMotion(int _motion_id) => avatarController?.PlayAvatarMotion(AvatarMotionDataTable.GetAvatarMotion(_motion_id));

    public void UITouchDown() => (isAvatarRotation, startPoint) = (true, World.Input.Pointer);

    public void UITouchDrag()
    {
        if (!isAvatarRotation) return;
        var endPoint = World.Input.Pointer;
        TurnTo(angle + (startPoint.X - endPoint.X) * TurnByPixel);
        startPoint = endPoint;
    }

    public void UITouchUp() => isAvatarRotation = false;

    /// <summary>The height of the middle of a slot's parts, in metres above the ground.</summary>
    private static float HeightOf(EAVATAR_PARTS slot) => slot switch
    {
        EAVATAR_PARTS.SHOES or EAVATAR_PARTS.ACC_SOCKS => 0.15f,
        EAVATAR_PARTS.PANTS => 0.45f,
        _ => small.Contains(slot) ? 1.15f : 0.75f,
    };

    /// <summary>The part in a slot, which may be a set that covers it; 0 for none.</summary>
    protected static int WornIn(EAVATAR_PARTS slot)
    {
        var worn = wardrobeMgr_.replaceInfo;
        return AvatarDataTable.IsSetConnectParts(slot, worn.t) ? worn.t : worn.PartsToFiledValue(slot);
    }

    /// <summary>Starts with an outfit.</summary>
    protected void Begin(SAvatarInfo record)
    {
        TurnTo(Facing);
        frame.SetAsync<WardrobeController>(record, Layer);
    }

    /// <summary>Shows the outfit after a change of clothes.</summary>
    protected void Dress() => Dress(null);

    protected virtual void ShowWorn()
    {
        foreach (var slot in partsEquips) slot.SetEquiped(WornIn(slot.parts));
        var worn = wardrobeMgr_.replaceInfo;
        foreach (var slot in motionEquips)
            slot.SetEquiped(slot.motion == EAVATAR_MOTION.EMOTION ? worn.v : slot.putCount switch { 0 => worn.x, 1 => worn.y, _ => worn.z });
    }

    protected override void OnAttach()
    {
        stage = Object.Add<WardrobeStage>();
        frame = new SceneObject("Avatar", stage.Platform).Add<AvatarSetupFrame>();
        sparkle = AvatarGlitter.OfGarment(Object);
        sparkle.IsShown = false;
        sparkle.Add(new DrawGroup { Layers = RenderLayers.Find(Layer) });
    }

    protected override void OnShow()
    {
        var manager = wardrobeMgr_;
        (manager.setWear, manager.setTakeOff, manager.dress) = (Wear, TakeOff, Dress);
        (manager.setMotionWear, manager.setMotionTakeOff, manager.playMotion) = (MotionWear, MotionTakeOff, PlayMotion);
        tempBackground.touchDown += UITouchDown;
        tempBackground.touchDrag += UITouchDrag;
        tempBackground.touchUp += UITouchUp;
    }

    protected override void OnHide()
    {
        var manager = wardrobeMgr_;
        manager.setWear = null;
        manager.setTakeOff = null;
        manager.dress = null;
        manager.setMotionWear = null;
        manager.setMotionTakeOff = null;
        manager.playMotion = null;
        tempBackground.touchDown -= UITouchDown;
        tempBackground.touchDrag -= UITouchDrag;
        tempBackground.touchUp -= UITouchUp;
    }

    /// <param name="worn">Runs when the avatar has it on.</param>
    private void Dress(Action? worn)
    {
        frame.ResetAvatar(wardrobeMgr_.replaceInfo, Layer, worn);
        ShowWorn();
    }

    /// <summary>Shows a new part off, unless it has been changed again since.</summary>
    private void Present(EAVATAR_PARTS slot, int part)
    {
        if (!wardrobeMgr_.IsWear(part)) return;
        avatarController?.PlayOnceAnim(AvatarDataTable.PartsToAnimationTrigger(slot));
        sparkle.LocalPosition = new Vector3(0, HeightOf(slot), 0);
        sparkle.IsShown = false;
        sparkle.IsShown = true;
    }

    private void TurnTo(float degrees)
    {
        angle = degrees;
        stage.Platform.LocalTurn = MAvatar.Turned(degrees);
    }
}
