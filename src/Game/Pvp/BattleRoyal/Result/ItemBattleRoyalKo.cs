using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;

namespace GameLib.Pvp;

/// <summary>A frame of the film strip: a player who was knocked out, or nobody yet.</summary>
public sealed class ItemBattleRoyalKo : UiPart
{
    public const float Side = 290;

    private SimpleProfileGenerator profile = null!;
    private Label txtNickname = null!;
    private Image lit = null!, nobody = null!, stamp = null!;
    private Particles stampFx = null!;

    public void Set(long _sn)
    {
        lit.Shown(true);
        nobody.Hidden();
        var who = OtherInfo.instance.GetDirectOtherInfo(_sn).avatar;
        profile.SetProfile(who);
        txtNickname.Text = who.nick;
    }

    public void Stamp()
    {
        stamp.Shown(true).Throb(2, 0.35f);
        stampFx.Play();
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        nobody = this.AddImage("icon_user").Untouchable().Size(120, 120).Opacity(0.15f);
        lit = this.AddImage("panel_card").Untouchable().Fill().Hidden();
        lit.AddImage("glow").Untouchable().At(0, 20).Size(280, 280).Tint(Colour.Parse("#FF8AD0")).Opacity(0.55f);
        profile = lit.AddBox("Face").At(0, 26).Size(230, 230).AddPart(new SimpleProfileGenerator()).Fill();
        txtNickname = lit.AddWell().Untouchable().Along(Edge.Bottom, 48, new Margins(8, 0, 8, 8))
            .AddLabel("", Styles.Body with { Size = 27 }).Fill(new Margins(8, 0, 8, 3)).AsName();
        // In the corner, where it leaves the face and the name free.
        var corner = this.AddBox("Corner").At(Anchor.TopRight, -4, -6).Size(124, 74);
        // The sparks fly into the frame, so that they don't cover the name in the frame above.
        stampFx = corner.AddSparks(HudSparks.Collect with { Count = 14, Speed = 420, Radius = 60, Direction = 225, Spread = 170 });
        stamp = corner.AddImage("word_ko").Untouchable().Fill().Turn(12).Hidden();
        stamp.KeepsShape = true;
    }
}
