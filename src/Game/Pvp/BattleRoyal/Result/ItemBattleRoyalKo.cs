using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;

namespace GameLib.Pvp;

/// <summary>A frame of the film: somebody who was put out, or nobody.</summary>
public sealed class ItemBattleRoyalKo(IReadOnlyList<long> fallen) : UiPart
{
    public const float Side = 290;

    private SimpleProfileGenerator profile = null!;
    private Label txtNickname = null!;
    private Image lit = null!, nobody = null!, stamp = null!;
    private Particles stampFx = null!;
    private int shown = -1;

    public void Set(int _idx, bool isStamped)
    {
        var isThere = _idx < fallen.Count;
        lit.Shown(isThere);
        profile.Shown(isThere);
        nobody.Shown(!isThere);
        var who = isThere ? OtherInfo.instance.GetDirectOtherInfo(fallen[_idx]).avatar : default;
        if (isThere && shown != _idx) profile.SetProfile(who);
        txtNickname.Text = isThere ? who.nick : "";
        var isNew = isStamped && shown == _idx && !stamp.Object.IsShown;
        stamp.Shown(isStamped);
        if (isNew)
        {
            stamp.Throb(2, 0.35f);
            stampFx.Play();
        }
        shown = _idx;
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        lit = this.AddImage("panel_card").Untouchable().Fill();
        lit.AddImage("glow").Untouchable().At(0, 20).Size(280, 280).Tint(Colour.Parse("#FF8AD0")).Opacity(0.55f);
        nobody = this.AddImage("icon_user").Untouchable().Size(120, 120).Opacity(0.15f);
        profile = this.AddBox("Face").At(0, 19).Size(238, 238).AddPart(new SimpleProfileGenerator()).Fill();
        txtNickname = this.AddLabel("", Styles.Body with { Size = 28 }).Along(Edge.Bottom, 44, new Margins(10, 0, 10, 6)).AsName();
        // In the corner, where it leaves the face and the name free.
        var corner = this.AddBox("Corner").At(Anchor.TopRight, -4, -6).Size(124, 74);
        // Into the frame, since somebody's name stands above it.
        stampFx = corner.AddSparks(HudSparks.Collect with { Count = 14, Speed = 420, Radius = 60, Direction = 225, Spread = 170 });
        stamp = corner.AddImage("word_ko").Untouchable().Fill().Turn(12).Hidden();
        stamp.KeepsShape = true;
    }
}
