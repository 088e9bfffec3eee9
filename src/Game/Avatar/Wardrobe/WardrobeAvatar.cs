using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Saves an outfit that differs from the former one.</summary>
/// <param name="saved">Gets whether the outfit could be saved.</param>
public delegate void ClothesSave(SAvatarInfo early, SAvatarInfo replace, Action<bool> saved);

/// <summary>The avatar on the wardrobe's stage.</summary>
public sealed class WardrobeAvatar : AvatarFitting
{
    private GAvatarGrade? nameplate;
    private bool isPortrait, isForContest;

    /// <summary>Called when the dances have changed, with the score that they add.</summary>
    public Action<int>? RefreshEquipMotionAddScore { get; set; }

    public ClothesSave? clothesSave { get; set; }

    public bool IsStageReady => stage.IsReady;

    /// <summary>Starts with an outfit.</summary>
    public void Set(EWARDROBE_TYPE pType, SAvatarInfo pAvatar)
    {
        (isPortrait, isForContest) = (pType == EWARDROBE_TYPE.IDEAL, pType != EWARDROBE_TYPE.BASIC);
        LookAt(EAVATAR_PARTS.ALL);
        Set(pAvatar);
    }

    public void Set(SAvatarInfo pInfo)
    {
        Begin(pInfo);
        wardrobeMgr_.PutAll(pInfo);
        ShowName(pInfo);
        ShowWorn();
    }

    public override void LookAt(EAVATAR_PARTS slot)
    {
        base.LookAt(slot);
        stage.IsNear |= isPortrait;
    }

    public bool isWearParts(EAVATAR_PARTS _parts) => WornIn(_parts) > 0;

    /// <summary>Restores the outfit that was saved last.</summary>
    public void SetClothesReset()
    {
        wardrobeMgr_.PutEarlyIntoReplace();
        Dress();
        wardrobeMgr_.ResetWearParts();
    }

    /// <summary>Puts on a whole outfit at once. Motions stay.</summary>
    public void PutOn(SAvatarInfo outfit)
    {
        var worn = wardrobeMgr_.replaceInfo;
        (outfit.v, outfit.x, outfit.y, outfit.z) = (worn.v, worn.x, worn.y, worn.z);
        wardrobeMgr_.Choose(outfit);
        Dress();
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
        clothesSave(wardrobeMgr_.earlyInfo, wardrobeMgr_.chosenInfo, isSaved =>
        {
            if (isSaved)
            {
                wardrobeMgr_.PutReplaceIntoEarly();
                MainAvatar.Instance?.isAvatarRefresh = true;
            }
            _callback(isSaved);
        });
    }

    protected override void ShowWorn()
    {
        base.ShowWorn();
        RefreshEquipMotionAddScore?.Invoke(motionEquips.Where(static slot => slot.motion == EAVATAR_MOTION.DANCE).Sum(static slot => slot.GetEquipedMotionAddScore()));
    }

    protected override void OnDestroy() => nameplate?.Object.Destroy();

    /// <summary>
    /// Shows the nameplate at the edge of the platform, since above the head it would cover the menu. It is so far aside that it is seen
    /// below the avatar. For a contest it is left out, since the pieces that are still missing are shown there.
    /// </summary>
    private void ShowName(in SAvatarInfo record)
    {
        const float scale = 0.0018f, front = -0.62f, low = 0.11f, aside = 0.12f;
        nameplate?.Object.Destroy();
        nameplate = null;
        if (isForContest) return;
        nameplate = new SceneObject("Nameplate").Add(new GAvatarGrade { avatar_ = avatar, target = avatar!.Object, Aside = aside });
        nameplate.Set(record, low, scale, front, null);
        nameplate.Show(true, false, false);
        nameplate.Group.Layers = RenderLayers.Find(Layer);
    }
}
