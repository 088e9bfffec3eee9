using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Avatar.EAVATAR_SKINBODY;
using static GameLib.Wire.EAVATAR_PARTS;

namespace GameLib.Shops;

/// <summary>Shows a single part on a slowly turning avatar of the player's sex.</summary>
public sealed class TailorShopPreviewAvatar : UiPart
{
    private const string Layer = "AVATAR";

    /// <summary>Degrees a second.</summary>
    private const float Spin = 33;

    /// <summary>The factor by which the camera is farther away than the table says, since this window is smaller than a portrait.</summary>
    private const float StepBack = 1.4f;

    /// <summary>The factor by which the camera is farther away for jackets, whose sleeves reach far out as they turn.</summary>
    private const float JacketStepBack = 1.65f;

    /// <summary>The factor by which the camera is farther away for parts that are shown on the whole body.</summary>
    private const float WholeStepBack = 1.75f;

    /// <summary>The camera's angle from above, in degrees.</summary>
    private static readonly Dictionary<EAVATAR_PARTS, float> partsRotationXDic_ = new()
    {
        [FACE] = 10,
        [HAIR] = 0,
        [JACKET] = 10,
        [PANTS] = 10,
        [SHOES] = 10,
        [ACC_HAIR] = 0,
        [ACC_GLASS] = 0,
        [ACC_GLOVE] = 23,
        [ACC_HAND] = 23,
        [ACC_SOCKS] = 10,
        [ACC_WING] = 23,
        [SET] = 23,
    };

    private AvatarWindow window = null!;

    public void Set(int _parts_id)
    {
        this.Shown(true);
        var part = AvatarDataTable.GetAvatarParts(_parts_id);
        var slot = EEnumsAvatar.GetEnum(part.parts);
        window.Frame.SetAvatarGender(PlayerInfo.Instance.avatar.IsMale);
        var avatar = window.Frame.avatar_!;
        avatar.ChangeSkin(PlayerInfo.Instance.avatar.GetSkinID());
        avatar.TakeOffAll(true);
        // Effects around the avatar need its body; all other parts are shown alone.
        avatar.Wear(_parts_id, slot is not (ACC_HTAIL or ACC_AMBIENT), null);
        avatar.SetLayerByName(Layer, true);
        if (BareFor(slot, part) is { } pieces) Array.ForEach(pieces, avatar.HideSkinBodyForced);
        else avatar.HideSkinBodyAllForced();
        window.Frame.SetAvatarController<BasicController>();
        window.Angle = 180;
        var stepBack = slot switch
        {
            ACC_HTAIL or ACC_AMBIENT => WholeStepBack,
            JACKET => JacketStepBack,
            _ => StepBack,
        };
        window.LookAt(part.cameraPosY, part.cameraPosZ * stepBack, partsRotationXDic_.GetValueOrDefault(slot));
    }

    public void OnExit() => this.Hidden();

    protected override void Build() => window = this.AddPart(new AvatarWindow { Spin = Spin }).Fill();

    /// <summary>The parts of the body that are hidden, because they would distract from the part; null for all.</summary>
    private static EAVATAR_SKINBODY[]? BareFor(EAVATAR_PARTS slot, SAvatarParts part) => slot switch
    {
        FACE or HAIR => [ARM, HIP, LEG, TRUNK],
        SET when part is { isHair: true, isJacket: true, isFace: false, isShoes: false } => [ARM, HIP, LEG],
        ACC_HTAIL or ACC_AMBIENT => [],
        _ => null,
    };
}
