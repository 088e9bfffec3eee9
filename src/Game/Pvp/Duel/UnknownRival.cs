using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>The outline of somebody whom nobody knows yet. It waits behind the player, and steps forward as the search begins.</summary>
public sealed class UnknownRival : UiPart
{
    private const float StepSeconds = 0.45f, SmallSize = 0.72f, FullSize = 0.84f;

    private static readonly Vector4 dark = Colour.Parse("#1C0B40"), gold = Colour.Parse("#C88A2E");

    /// <summary>The distance from the lobby's left edge while the rival waits, and from its middle when the rival faces the player.</summary>
    private const float Aside = 269;

    /// <summary>How far the rival stands above the middle of the lobby's height.</summary>
    private const float High = 12;

    private readonly Material outline = new() { Flash = 1, FlashColour = dark };

    private Image light = null!;
    private AvatarWindow dancer = null!;
    private float share;

    public void StepForward() => Step(1);

    public void StepBack()
    {
        outline.FlashColour = dark;
        Step(0);
    }

    /// <summary>Makes the outline golden if the opponent is a VIP, and dark otherwise.</summary>
    public void Shine(bool isVip) => outline.FlashColour = isVip ? gold : dark;

    protected override void Build()
    {
        this.Size(400, 470);
        light = this.AddImage("glow").Untouchable().Size(560, 620).Tint(Colour.Parse("#35D7FF"));
        this.AddImage("glow").Untouchable().At(Anchor.Bottom, 0, 2).Size(360, 50).Tint(Colour.Parse("#35D7FF")).Opacity(0.8f);
        dancer = this.AddPart(new AvatarWindow { Section = (-0.02f, 1.4f) }).Fill();
        dancer.Angle = 204;
        dancer.Object.GetBelow<RawImage>()!.Material = outline;
    }

    protected override void OnStart()
    {
        Stand(share);
        dancer.Frame.SetAsync<EventTowerController>(NPCDataTable.GetRandomNpcAvatarInfo(), "AVATAR");
    }

    private void Step(float to)
    {
        Object.CancelTweens();
        if (share != to) Object.Vary(share, to, StepSeconds, Stand).Ease(Ease.InOutCubic);
    }

    private void Stand(float forward)
    {
        share = forward;
        Box.Tie(new Vector2(forward / 2, 0.5f), new Vector2(Aside, High));
        this.Scale(float.Lerp(SmallSize, FullSize, forward));
        light.Opacity(float.Lerp(0.45f, 0.8f, forward));
    }
}
