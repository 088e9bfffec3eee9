/*
 * Draws one player's side of a duel's score race. Build lays it out in the player's or the
 * opponent's look, and Set then names the player and puts score, crown and star back to the start.
 * During the duel, Show brings new scores, Lead moves the crown, and Strike and Flinch animate the
 * portrait.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>One side of the score race: the face, the name, the score, and a crown for whoever leads.</summary>
public sealed class DuelCard(bool isPlayer) : UiPart
{
    public const float Height = 88;

    private const float FaceSize = 62;

    private Image flash = null!, crown = null!, clear = null!;
    private FacePortrait face = null!;
    private UiBox portrait = null!;
    private Label nick = null!, points = null!;
    private Gauge gauge = null!;
    private UIEmoticonPopup emoticon = null!;

    /// <summary>Where blows start and land.</summary>
    public Vector3 Spot => portrait.Object.Position;

    public void Set(SOtherInfo who)
    {
        nick.Text = who.avatar.nick;
        emoticon.SetOwner(who.sn);
        clear.Hidden();
        crown.Hidden();
        // A target of 0 leaves the gauge empty and can't light the star.
        Show(0, 0);
        face.Set(who.avatar);
    }

    /// <param name="target">The score that fills the gauge.</param>
    public void Show(int score, int target)
    {
        points.Text = "{0}".With(score);
        // Without the cast, whole-number division would give 0 until the target is reached; 300 of
        // 400 gives 0.75.
        gauge.Share = target > 0 ? (float)score / target : 0;
        // The star needs more than the target: 400 of 400 fills the gauge, 401 lights it. It then
        // stays lit until Set.
        if (score > target && target > 0) clear.Shown(true);
    }

    public void Lead(bool isLeading)
    {
        // Repeated calls with the same leader end here, so the crown throbs only when the lead is
        // gained.
        if (crown.Object.IsShown == isLeading) return;
        crown.Shown(isLeading);
        if (isLeading) crown.Throb(1.8f);
    }

    /// <summary>Leaps towards the board as it strikes.</summary>
    public void Strike()
    {
        // A blow may come in the middle of the last leap. Stopping that and going back to full
        // size keeps leaps from adding up.
        portrait.Object.CancelTweens();
        portrait.Object.LocalScale = Vector3.One;
        portrait.Object.ScaleTo(1.35f, 0.35f).Ease(Ease.Punch).OnEnd(() => portrait.Object.LocalScale = Vector3.One);
    }

    /// <summary>Flinches under a blow.</summary>
    public void Flinch()
    {
        Strike();
        // An earlier fade would otherwise go on dimming the new flash.
        flash.Object.CancelTweens();
        flash.Opacity(0.85f).FadeTo(0, 0.4f);
    }

    protected override void Build()
    {
        this.Size(372, Height);
        this.AddImage("hud_score").Untouchable().Fill();
        portrait = this.AddBox("Portrait").At(Anchor.Left, 10, 4).Size(FaceSize + 12, FaceSize + 12);
        portrait.AddImage(isPlayer ? "tag_player" : "tag_opponent").Untouchable().Fill();
        face = portrait.AddPart(new FacePortrait { IsRound = true }).At(0, 1).Size(FaceSize - 6, FaceSize - 6);
        // Kept shown but fully transparent, since Flinch changes only its opacity.
        flash = portrait.AddImage("glow").Untouchable().Size(130, 130).Tint(HudStyles.Alarm).Opacity(0);
        // On one side of the head: above it the window ends.
        crown = portrait.AddImage("icon_crown").Untouchable().At(-24, 26).Size(36, 36).Turn(28).Tint(Colour.Parse("#FFD66B")).Hidden();
        nick = this.AddLabel("", HudStyles.Caption with { Size = 20 }, Anchor.Left).At(Anchor.TopLeft, 94, -8).Size(112, 28).AsName();
        points = this.AddNumber(HudStyles.Number with { Size = 34 }, 150, 44, Anchor.Right).At(Anchor.TopRight, -16, -4);
        gauge = this.AddGauge(isPlayer ? "pink" : "cyan").Along(Edge.Bottom, 20, new Margins(92, 0, 16, 14));
        clear = this.AddImage("star_small_on").Untouchable().At(Anchor.BottomRight, -6, 8).Size(34, 34).Hidden();
        emoticon = this.AddPart(new UIEmoticonPopup()).At(Anchor.Right, 80, 0);
    }
}
