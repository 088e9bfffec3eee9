using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>One side of a duel's loading screen: the dancer, the name and the grade.</summary>
public sealed class PvpDuelLoadingAvatar(PvpLoading loading, bool isPlayer) : UiPart
{
    private AvatarWindow avatar = null!;
    private AGradeMark_UI grade = null!;

    public PVPLoadingUserState State { get; private set; } = null!;

    /// <summary>Whether the dancer can be seen.</summary>
    public bool IsDressed => avatar.Frame.avatar_ is { } dancer && dancer.Object.LocalPosition.Y < 1;

    public void Set(SOtherInfo who)
    {
        State.Init(who.sn, who.avatar.nick);
        grade.Set(who.avatar.grade);
        avatar.Frame.SetAsync<EventTowerController>(who.avatar, "AVATAR");
        // Two who wait in the same way would blink together.
        if (!isPlayer) avatar.Frame.avatar_!.animator.Replace("idle_1", ResourcesLoader.GetAvatarAnimation<MotionClip>("idle_2"));
    }

    protected override void Build()
    {
        var side = isPlayer ? -1 : 1;
        var colour = Colour.Parse(isPlayer ? "#FF4FA0" : "#35D7FF");
        // Half of the curtain. It leans, and reaches beyond the edges of the widest windows.
        this.AddFill(Colour.Parse(isPlayer ? "#2B0E4F" : "#0E2350")).Untouchable().At(side * 702.5f, 0).Size(1400, 1000).Turn(-5);
        this.AddImage("shape_soft").Untouchable().At(side * 2.5f, 0).Size(1200, 7).Turn(85).Tint(colour);
        this.AddImage("glow").Untouchable().At(side * 330, 30).Size(760, 760).Tint(colour).Opacity(0.45f);
        avatar = this.AddPart(new AvatarWindow { Section = (-0.02f, 1.4f) }).At(side * 330, 84).Size(480, 540);
        avatar.Angle = 180 + side * 22;
        var plate = this.AddImage(isPlayer ? "hud_title" : "hud_title_rival").Untouchable().At(side * 330, -218).Size(420, 74);
        State = plate.AddPart(new PVPLoadingUserState(loading)).Fill();
        grade = plate.AddPart(new AGradeMark_UI()).At(Anchor.Left, -34, 4).Scale(0.9f);
    }
}
