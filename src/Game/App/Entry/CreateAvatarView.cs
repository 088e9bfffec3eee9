using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The new player's avatar on the stage, which follows the choices.</summary>
public sealed class CreateAvatarView : UiPart
{
    private const string Layer = "AVATAR";

    /// <summary>
    /// How far the avatar stands to the right of a dancer's place beside a board, in metres: in the middle of the room that the choices
    /// leave free.
    /// </summary>
    private const float Aside = 0.5f;

    private AvatarSetupFrame dancer = null!;

    /// <summary>The number of the chosen one of the <see cref="StarterLooks"/>.</summary>
    public int Look { get; private set; }

    public bool IsMale { get; private set; }

    /// <summary>The number of the skin, as the server keeps it.</summary>
    public int Skin { get; private set; }

    /// <summary>Somebody who wears one of the <see cref="StarterLooks"/>.</summary>
    public static SAvatarInfo Newcomer(bool isMale, int look, int skin = 0)
    {
        var record = new SAvatarInfo { sex = isMale ? "m" : "f", k = skin };
        foreach (var part in StarterLooks.Of(isMale, look)) record.Replace(AvatarDataTable.ConvertPartsIDToAreaEnum(part), part);
        return record;
    }

    public void SetSex(bool isMale)
    {
        IsMale = isMale;
        dancer.SetAsync<CreateController>(Newcomer(isMale, Look, Skin), Layer);
    }

    public void SetSkin(int skin)
    {
        Skin = skin;
        dancer.avatar_?.ChangeSkin(skin);
    }

    public void SetLook(int index)
    {
        Look = index;
        dancer.ResetAvatar(Newcomer(IsMale, index, Skin), Layer);
        dancer.PlayOnceAnim("Select");
    }

    protected override void Build() =>
        dancer = new SceneObject("Avatar") { LocalPosition = new Vector3(Aside, 0, 0), LocalTurn = MAvatar.Turned(180) }.Add<AvatarSetupFrame>();
}
