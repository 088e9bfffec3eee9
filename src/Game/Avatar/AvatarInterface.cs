namespace GameLib;

/// <summary>What the game asks of an avatar.</summary>
public sealed class AvatarInterface
{
    public SAvatarInfo avatarInfo_ { get; } = new();

    public bool IsMale => avatarInfo_.isMale;

    public int GetFashionPoint() => avatarInfo_.fp;

    public int GetGrade() => avatarInfo_.grade;
}
