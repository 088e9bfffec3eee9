namespace GameLib;

/// <summary>The new player's avatar on the stage, which follows the choices.</summary>
public sealed class CreateAvatarView : UiPart
{
    /// <summary>The parts of each look; default parts fill the other slots.</summary>
    private static readonly int[][] femaleParts = [[], [20300101, 20400101], [20200201, 20300201, 20500201]];
    private static readonly int[][] maleParts = [[], [10300101, 10400101], [10200201, 10300201, 10500201]];

    private StageAvatar stage = null!;
    private int look;

    public bool IsMale { get; private set; }

    /// <summary>The number of the skin, as the server keeps it.</summary>
    public int Skin { get; private set; }

    public void SetSex(bool isMale)
    {
        IsMale = isMale;
        Dress();
    }

    public void SetSkin(int skin)
    {
        Skin = skin;
        stage.Avatar?.ChangeSkin(skin);
    }

    public void SetLook(int index)
    {
        look = index;
        Dress();
        stage.Controller?.PlayOnceAnim("Select");
    }

    protected override void Build() => stage = new SceneObject("Avatar").Add(new StageAvatar(static () => new CreateController()));

    /// <summary>Starts from an undressed avatar, so that no part of the former look remains.</summary>
    private void Dress()
    {
        var avatar = stage.Show(new SAvatarInfo { sex = IsMale ? "m" : "f", k = Skin });
        var parts = (IsMale ? maleParts : femaleParts)[look];
        if (parts.Length > 0) avatar.WearAsync(parts, false, null);
    }
}
