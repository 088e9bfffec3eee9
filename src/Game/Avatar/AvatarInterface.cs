namespace GameLib;

/// <summary>What the game asks of an avatar.</summary>
public sealed class AvatarInterface
{
    public SAvatarInfo avatarInfo_;

    public bool IsMale => avatarInfo_.isMale;

    public string GetNickname() => avatarInfo_.nick;

    public int GetFashionPoint() => avatarInfo_.fp;

    public int GetGrade() => avatarInfo_.grade;

    /// <summary>Whether the avatar wears the master's token. Nobody can win it yet.</summary>
    public bool IsExistMasterToken() => false;

    public void Setup(SAvatarInfo _avatar_info) => avatarInfo_ = _avatar_info;

    public void SetExp(int _exp) => avatarInfo_.exp = _exp;

    public void AddExp(int _exp) => avatarInfo_.exp += _exp;

    public void AddFashionPoint(int _fp) => avatarInfo_.fp += _fp;

    public void SetGrade(int _grade) => avatarInfo_.grade = _grade;
}
