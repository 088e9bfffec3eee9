/*
 * Previews a service in one of two views that fill the same space: a sign with the nickname, or a
 * row of faces with the current skin marked. Build creates both, and Set chooses one and fills
 * both from the player's data.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>What a service changes: the player's name on its sign, or the face in every skin colour.</summary>
public sealed class ServicePreview : UiPart
{
    private const float FaceSize = 98, Gap = 10;

    private readonly SkinFace[] faces = new SkinFace[FNetProtocol.AvatarSkinChange.Skins];
    private Image sign = null!;
    private StackLayout skins = null!;
    private Label nickname = null!;

    public void Set(EPresentType service)
    {
        var avatar = PlayerInfo.Instance.avatar;
        // Any service other than the change of name shows the faces.
        var isName = service == EPresentType.NICK_NAME_CHANGE;
        sign.Shown(isName);
        skins.Shown(!isName);
        nickname.Text = avatar.GetNickname();
        // The index is the skin number: a player with skin 2 has faces[2] marked and the others
        // not.
        for (var skin = 0; skin < faces.Length; skin++) faces[skin].Set(skin, skin == avatar.GetSkinID());
    }

    protected override void Build()
    {
        sign = this.AddWell().Untouchable().Fill();
        sign.AddImage("glow").Untouchable().Fill().Tint(Colour.Parse("#FF5FA2")).Opacity(0.5f);
        nickname = sign.AddLabel("", Styles.Title with { Size = 38 }).Fill(Margins.Of(30, 20));
        (nickname.Wraps, nickname.MinSize) = (false, 18);
        skins = this.AddRow(Gap, Anchor.Center).Fill();
        for (var skin = 0; skin < faces.Length; skin++) faces[skin] = skins.AddPart(new SkinFace()).Size(FaceSize, FaceSize);
    }
}
