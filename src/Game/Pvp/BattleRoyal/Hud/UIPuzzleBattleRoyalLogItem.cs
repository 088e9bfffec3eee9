/*
 * One line of the attack log, used again and again. Enter sets its look, slides it in, and after a
 * stay fades it and calls ended; the log then calls Exit, which hides the line and so marks it as
 * free for the next attack.
 */
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>A skill that the player has used on somebody, or somebody on the player. It slides in, stands and fades.</summary>
public sealed class UIPuzzleBattleRoyalLogItem : UiPart
{
    public const float Height = 33;

    /// <summary>
    /// The stay counts from the start of Enter, slide included: in by 0.3 seconds, still until 2,
    /// gone at about 2.3.
    /// </summary>
    private const float enterPosX_ = 5, exitPosX_ = -575, SlideSeconds = 0.3f, StaySeconds = 2;

    private Image panel = null!, arrow = null!, ko = null!, block = null!;
    private Label txtNick = null!;

    /// <param name="log">The attack that the line tells of.</param>
    /// <param name="ended">Runs when it can't be seen any longer.</param>
    public void Enter(AttackLog log, Action ended)
    {
        Object.IsShown = true;
        Object.CancelTweens();
        // The last use faded the group to 0, so it has to be made visible again.
        this.Group().Opacity = 1;
        panel.Tint(log.IsMine ? Colour.Parse("#FF4FA0") : Colour.Parse("#5A3CFF")).Opacity(0.9f);
        // Points right for the player's own attack and is turned round for one against them.
        arrow.Turn(log.IsMine ? 0 : 180);
        ko.Shown(log.IsKo);
        block.Shown(!log.IsKo);
        txtNick.Text = log.Nickname;
        var y = Object.LocalPosition.Y;
        Object.LocalPosition = new(exitPosX_, y, 0);
        Object.MoveLocal(new(enterPosX_, y, 0), SlideSeconds).Ease(Ease.OutCubic);
        Object.After(StaySeconds, () => this.Group().FadeTo(0, SlideSeconds).OnEnd(ended));
    }

    public void Exit()
    {
        // Stops a pending stay or fade as well, so that a line closed early doesn't go on.
        Object.CancelTweens();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        panel = this.AddImage("panel_notice").Untouchable().Fill();
        arrow = this.AddImage("icon_arrow_right").Untouchable().At(Anchor.Left, 14, 0).Size(24, 24);
        txtNick = this.AddLabel("", (Styles.Body with { Size = 19 }).OnPlace(), Anchor.Left).Fill(new Margins(48, 1, 70, 3)).AsName();
        ko = this.AddImage("word_ko").Untouchable().At(Anchor.Right, -14, 0).Size(46, 26);
        ko.KeepsShape = true;
        block = this.AddImage(BlockSpriteHelper.instance.GetSprite(EBlockProductID.Impediment1), "Obstacle").Untouchable().At(Anchor.Right, -18, 0).Size(24, 24);
        Object.IsShown = false;
    }
}
