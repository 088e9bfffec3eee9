using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The signed-in player's own avatar.</summary>
public sealed class AvatarInterface
{
    public SAvatarInfo avatarInfo_;

    public bool IsMale => avatarInfo_.isMale;

    /// <summary>The game's last stage, as last noted for the player on this device. Only a master token that was won at this stage still counts.</summary>
    public int masterTokenObtainStage =>
        World.Current.Single<LocalStore>().GetInt(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.MasterTokenObtainStage), 0);

    public void Setup(SAvatarInfo _avatar_info) => avatarInfo_ = _avatar_info;

    public void Reset() => avatarInfo_ = default;

    public SAvatarInfo GetAvatarInfo() => avatarInfo_;

    public string GetNickname() => avatarInfo_.nick;

    public void SetNickname(string _nick) => avatarInfo_.nick = _nick;

    public string GetGenderString() => avatarInfo_.sex;

    public EAVATAR_GENDER GetGenderEnum() => avatarInfo_.sex == "m" ? EAVATAR_GENDER.MALE : EAVATAR_GENDER.FEMALE;

    public int GetSkinID() => avatarInfo_.k;

    public void SetSkinID(int _skin_id) => avatarInfo_.k = _skin_id;

    public int GetGrade() => avatarInfo_.grade;

    public void SetGrade(int _grade) => avatarInfo_.grade = _grade;

    public int GetExp() => avatarInfo_.exp;

    public void SetExp(int _exp) => avatarInfo_.exp = _exp;

    public void AddExp(int _inc_value) => avatarInfo_.exp += _inc_value;

    public int GetFashionPoint() => avatarInfo_.fp;

    public void SetFashionPoint(int _fp) => avatarInfo_.fp = _fp;

    public void AddFashionPoint(int _inc_value) => avatarInfo_.fp += _inc_value;

    public int GetEmoticonID() => avatarInfo_.e;

    /// <summary>Raised when the player has chosen another emoticon for the profile.</summary>
    public event Action? EmoticonChanged;

    public void SetEmoticonID(int _emoticon_id)
    {
        avatarInfo_.e = _emoticon_id;
        EmoticonChanged?.Invoke();
    }

    /// <summary>The id of the avatar's gesture, not of its emoticon.</summary>
    public int GetEmotionID() => avatarInfo_.v;

    public int[] GetDanceIDs() => [avatarInfo_.x, avatarInfo_.y, avatarInfo_.z];

    /// <summary>The id of the first, second or third dance, counted from 0; 0 for any other number.</summary>
    public int GetDanceID(int _put_count) => _put_count switch { 0 => avatarInfo_.x, 1 => avatarInfo_.y, 2 => avatarInfo_.z, _ => 0 };

    public bool IsWearMotionX(int _motion_id) => avatarInfo_.x == _motion_id;

    public bool IsWearMotionY(int _motion_id) => avatarInfo_.y == _motion_id;

    public bool IsWearMotionZ(int _motion_id) => avatarInfo_.z == _motion_id;

    public bool IsWearEmotion(int _motion_id) => avatarInfo_.v == _motion_id;

    /// <summary>The score that the three dances add.</summary>
    public int GetDanceAddScore() =>
        GetDanceIDs().Sum(static dance => AvatarMotionDataTable.GetMotionAddScore(dance == 0 ? -1 : AvatarMotionDataTable.GetAvatarMotion(dance).dGrade));

    public int GetMasterToken() => avatarInfo_.m;

    public void RenewalMasterToken() => avatarInfo_.m = masterTokenObtainStage;

    public bool IsExistMasterToken() => GetMasterTokenState() == EMasterTokenState.Exist;

    public EMasterTokenState GetMasterTokenState() => GetMasterTokenState(avatarInfo_.m);

    /// <summary>The state of any avatar's token, given the stage at which it was won.</summary>
    public EMasterTokenState GetMasterTokenState(int _master) =>
        _master == 0 ? EMasterTokenState.None : _master == masterTokenObtainStage ? EMasterTokenState.Exist : EMasterTokenState.Extort;
}
