using System.Numerics;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The new player's avatar on the stage, which follows the choices.</summary>
public sealed class CreateAvatarView : UiPart
{
    /// <summary>To the right of where dancers stand beside a board, in metres: the middle of what the choices leave free.</summary>
    private const float Aside = 0.5f;

    private StageAvatar stage = null!;

    /// <summary>The number of the chosen one of the <see cref="StarterLooks"/>.</summary>
    public int Look { get; private set; }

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
        Look = index;
        Dress();
        stage.Controller?.PlayOnceAnim("Select");
    }

    protected override void Build() => stage = new SceneObject("Avatar") { LocalPosition = new Vector3(Aside, 0, 0) }.Add(new StageAvatar(static () => new CreateController()));

    /// <summary>Starts from an undressed avatar, so that no part of the former look remains.</summary>
    private void Dress()
    {
        var avatar = stage.Show(new SAvatarInfo { sex = IsMale ? "m" : "f", k = Skin });
        var parts = StarterLooks.Of(IsMale, Look);
        if (parts.Length > 0) avatar.WearAsync(parts, false, null);
    }
}
