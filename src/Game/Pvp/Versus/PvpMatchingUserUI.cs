using System.Numerics;

namespace GameLib;

/// <summary>A place on a matching screen: empty, or taken with a flash.</summary>
public sealed class PvpMatchingUserUI : UiPart
{
    /// <summary>The lights of the stage, in which the crowd stands.</summary>
    private static readonly Vector4[] lights = [Colour.Parse("#FF8AD0"), Colour.Parse("#7FE3FF"), Colour.Parse("#C9A2FF"), Colour.Parse("#FFFFFF")];

    private Image on = null!, vipOn = null!;
    private Particles joinFx = null!;
    private EPvpMatchingUserJoinType joinType_;
    private bool isJoinFxPlay_;

    public void Set(EPvpMatchingUserJoinType _type)
    {
        Init();
        joinType_ = _type;
        on.Shown(_type == EPvpMatchingUserJoinType.On);
        vipOn.Shown(_type == EPvpMatchingUserJoinType.VipOn);
        if (_type == EPvpMatchingUserJoinType.Off) isJoinFxPlay_ = false;
        else PlayJoinFx();
    }

    public bool IsVipOn() => joinType_ == EPvpMatchingUserJoinType.VipOn;

    /// <summary>Once for each who comes.</summary>
    public void PlayJoinFx()
    {
        if (isJoinFxPlay_) return;
        isJoinFxPlay_ = true;
        joinFx.Play();
    }

    public void Init()
    {
        on.Hidden();
        vipOn.Hidden();
    }

    protected override void Build()
    {
        this.Size(56, 56);
        this.AddImage("icon_user").Untouchable().Fill().Opacity(0.22f);
        on = this.AddImage("icon_user").Untouchable().Fill().Tint(lights[World.LooksRandom.Next(lights.Length)]);
        vipOn = this.AddImage("icon_user").Untouchable().Fill().Tint(Colour.Parse("#FFD66B"));
        joinFx = this.AddSparks(HudSparks.Burst with { Count = 14 });
        Init();
    }
}
