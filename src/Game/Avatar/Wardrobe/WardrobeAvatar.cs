using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Saves an outfit that differs from the former one.</summary>
/// <param name="saved">Gets whether the outfit could be saved.</param>
public delegate void ClothesSave(SAvatarInfo early, SAvatarInfo replace, Action<bool> saved);

/// <summary>The avatar on the wardrobe's stage.</summary>
public sealed class WardrobeAvatar : AvatarFitting
{
    private const string Layer = "MAIN_UI_AVATAR";

    /// <summary>In degrees: towards the viewer and slightly towards the lists.</summary>
    private const float Facing = 172;

    /// <summary>Slots whose parts are too small to be seen from a distance.</summary>
    private static readonly EAVATAR_PARTS[] small = [EAVATAR_PARTS.FACE, EAVATAR_PARTS.HAIR, EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_GLASS];

    private WardrobeStage stage = null!;
    private AvatarSetupFrame frame = null!;
    private SceneObject sparkle = null!;
    private GAvatarGrade? nameplate;
    private bool isPortrait;

    /// <summary>Called when the dances have changed, with the score that they add.</summary>
    public Action<int>? RefreshEquipMotionAddScore { get; set; }

    public ClothesSave? clothesSave { get; set; }

    public bool IsStageReady => stage.IsReady;

    protected override SceneObject avatarPlatform => stage.Platform;

    /// <summary>Starts with an outfit.</summary>
    public void Set(EWARDROBE_TYPE pType, SAvatarInfo pAvatar)
    {
        isPortrait = pType == EWARDROBE_TYPE.IDEAL;
        LookAt(EAVATAR_PARTS.ALL);
        Set(pAvatar);
    }

    public void Set(SAvatarInfo pInfo)
    {
        TurnTo(Facing);
        frame.SetAsync<WardrobeController>(pInfo, Layer);
        (avatar, avatarController) = (frame.avatar_, frame.avatarController_);
        avatar!.Object.GetOrAdd<AvatarShadow>();
        wardrobeMgr_.PutAll(pInfo);
        ShowName(pInfo);
        ShowWorn();
    }

    /// <summary>Moves the camera closer for parts on the head.</summary>
    public void LookAt(EAVATAR_PARTS slot) => stage.IsNear = isPortrait || small.Contains(slot);

    public bool isWearParts(EAVATAR_PARTS _parts) => WornIn(_parts) > 0;

    /// <summary>Restores the outfit that was saved last.</summary>
    public void SetClothesReset()
    {
        wardrobeMgr_.PutEarlyIntoReplace();
        avatar?.SetAvatarAsync(wardrobeMgr_.earlyInfo, Layer, BundlePriority.Timed, null);
        ShowWorn();
        wardrobeMgr_.ResetWearParts();
    }

    /// <summary>Puts on a whole outfit at once. Motions stay.</summary>
    public void PutOn(SAvatarInfo outfit)
    {
        var worn = wardrobeMgr_.replaceInfo;
        (outfit.v, outfit.x, outfit.y, outfit.z) = (worn.v, worn.x, worn.y, worn.z);
        wardrobeMgr_.replaceInfo = WardrobeManager.FilterOutNotOwnParts(outfit);
        avatar?.SetAvatarAsync(wardrobeMgr_.replaceInfo, Layer, BundlePriority.Timed, null);
        ShowWorn();
        wardrobeMgr_.ResetWearParts();
    }

    /// <summary>Saves the edited outfit. If that fails, it stays on and still counts as changed.</summary>
    public void Save(Action<bool> _callback)
    {
        if (clothesSave == null)
        {
            _callback(false);
            return;
        }
        clothesSave(wardrobeMgr_.earlyInfo, wardrobeMgr_.replaceInfo, isSaved =>
        {
            if (isSaved)
            {
                wardrobeMgr_.PutReplaceIntoEarly();
                MainAvatar.Instance?.isAvatarRefresh = true;
            }
            _callback(isSaved);
        });
    }

    public override void Wear(EAVATAR_PARTS _parts_type, int _parts_id)
    {
        base.Wear(_parts_type, _parts_id);
        if (!wardrobeMgr_.IsWear(_parts_id)) return;
        sparkle.IsShown = false;
        sparkle.IsShown = true;
    }

    protected override void ShowWorn()
    {
        base.ShowWorn();
        RefreshEquipMotionAddScore?.Invoke(motionEquips.Where(static slot => slot.motion == EAVATAR_MOTION.DANCE).Sum(static slot => slot.GetEquipedMotionAddScore()));
    }

    protected override void OnDestroy() => nameplate?.Object.Destroy();

    /// <summary>The plate is on the edge of the platform, since above the head it would cover the menu.</summary>
    private void ShowName(in SAvatarInfo record)
    {
        const float scale = 0.0018f, front = -0.62f, low = 0.085f;
        nameplate?.Object.Destroy();
        nameplate = new SceneObject("Nameplate").Add(new GAvatarGrade { avatar_ = avatar, target = Object });
        nameplate.Set(record, low, scale, front, null);
        nameplate.Show(true, false, false);
        nameplate.Group.Layers = RenderLayers.Find(Layer);
    }

    protected override void OnAttach()
    {
        stage = Object.Add<WardrobeStage>();
        frame = new SceneObject("Avatar", stage.Platform).Add<AvatarSetupFrame>();
        sparkle = AvatarGlitter.OfCombo(Object);
        sparkle.LocalPosition = new(0, 0.75f, -0.1f);
        sparkle.IsShown = false;
        sparkle.Add(new DrawGroup { Layers = RenderLayers.Find(Layer) });
    }
}
