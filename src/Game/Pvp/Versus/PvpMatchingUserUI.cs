using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A place on a matching screen: empty, or taken with a flash and the face of whoever has come.</summary>
public sealed class PvpMatchingUserUI : UiPart
{
    public const float Side = 68;

    /// <summary>The lights of the stage, in which the crowd stands.</summary>
    private static readonly Vector4[] lights = [Colour.Parse("#FF8AD0"), Colour.Parse("#7FE3FF"), Colour.Parse("#C9A2FF"), Colour.Parse("#FFFFFF")];

    private Image on = null!, vipOn = null!, nobody = null!;
    private SimpleProfileGenerator face = null!;
    private long? shown;
    private Particles joinFx = null!;
    private EPvpMatchingUserJoinType joinType_;
    private bool isJoinFxPlay_;

    public void Set(EPvpMatchingUserJoinType _type)
    {
        Init();
        joinType_ = _type;
        on.Shown(_type == EPvpMatchingUserJoinType.On);
        vipOn.Shown(_type == EPvpMatchingUserJoinType.VipOn);
        face.Shown(_type != EPvpMatchingUserJoinType.Off && shown != null);
        nobody.Shown(!face.Object.IsShown);
        if (_type != EPvpMatchingUserJoinType.Off)
        {
            PlayJoinFx();
            return;
        }
        isJoinFxPlay_ = false;
        shown = null;
    }

    /// <summary>Gives the place the face of whoever has taken it.</summary>
    public void Show(SOtherInfo who)
    {
        if (joinType_ == EPvpMatchingUserJoinType.Off || who.avatar.nick.Length == 0) return;
        if (shown != who.sn) face.SetProfile(who.avatar);
        shown = who.sn;
        face.Shown(true);
        nobody.Hidden();
    }

    public bool IsVipOn() => joinType_ == EPvpMatchingUserJoinType.VipOn;

    /// <summary>Plays the flash for whoever has taken the place, only once.</summary>
    public void PlayJoinFx()
    {
        if (isJoinFxPlay_) return;
        isJoinFxPlay_ = true;
        joinFx.Play();
    }

    /// <summary>Makes the face spring up, if the place is taken.</summary>
    public void Hop()
    {
        const float height = 9, seconds = 0.18f;
        if (joinType_ == EPvpMatchingUserJoinType.Off) return;
        var o = face.Object;
        o.CancelTweens();
        o.LocalPosition = default;
        o.MoveLocal(new(0, height, 0), seconds).Ease(Ease.OutQuad).OnEnd(() => o.MoveLocal(default, seconds).Ease(Ease.InQuad));
    }

    public void Init()
    {
        on.Hidden();
        vipOn.Hidden();
    }

    protected override void Build()
    {
        this.Size(Side, Side);
        this.AddWell().Untouchable().Fill().Opacity(0.6f);
        on = this.AddImage("glow").Untouchable().Fill(Margins.Of(-10, -10)).Tint(lights[World.LooksRandom.Next(lights.Length)]);
        vipOn = this.AddImage("panel_card_gold").Untouchable().Fill();
        nobody = this.AddImage("icon_user").Untouchable().Fill(Margins.Of(12, 12)).Opacity(0.3f);
        face = this.AddPart(new SimpleProfileGenerator()).Fill(Margins.Of(4, 4)).Hidden();
        joinFx = this.AddSparks(HudSparks.Burst with { Count = 14 });
        Init();
    }
}
