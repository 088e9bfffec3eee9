/*
 * Shows a closed pack, then swaps it for a card that jumps up and falls into place. Set resets
 * both and starts a timer, SupportPackOpenComplete runs the jump when it ends, and
 * PlayMovementSkip breaks off either phase and puts the card where the jump would have left it.
 */
using GameLib.Foundation;
using GameLib.Packs;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>A pack on an earlier screen of packs, and the card that jumps out of it.</summary>
public sealed class SupportPackObtain : UiPart
{
    /// <summary>How long a pack takes to open.</summary>
    private const float OpeningSeconds = 0.5f;

    /// <summary>How long the card takes to jump up. It falls in half the time.</summary>
    private const float leanTime = 0.2f;

    private const float imgPannelInitY = 12.8f, imgPannelStartY = -20, imgPannelJumpY = 120;

    private Image pack = null!;
    private SupportPackRewardUnit card = null!;
    private int grade_;

    /// <summary>
    /// True from Set until the card has landed or been skipped, the wait in the closed pack
    /// included.
    /// </summary>
    public bool IsMoving { get; private set; }

    public void Set(EPresentType _pack_type, float _delay, in SPackObtain _obtain)
    {
        grade_ = _obtain.grade;
        IsMoving = true;
        // Drops a timer left from an earlier run, which would otherwise open the new pack too
        // soon.
        Object.CancelTweens();
        card.Set(_obtain);
        card.Scale(0);
        pack.Shown(true).Picture = UIIconHelper.instance.GetIcon(_pack_type, false);
        // A delay of 0.36 seconds, for example, opens the pack 0.86 seconds after Set.
        Object.After(_delay + OpeningSeconds, SupportPackOpenComplete);
    }

    public void PlayMovementSkip()
    {
        if (!IsMoving) return;
        Object.CancelTweens();
        // The timer runs on this object but the jump on the card's own, so both are cancelled; a
        // surviving tween would move the card again.
        card.Object.CancelTweens();
        pack.Hidden();
        card.Scale(1).At(0, imgPannelInitY);
        SoundManager.PlayOneShot(grade_ == PackGrade.Finest ? ESOUND_EFFECT.secret_box_card_open_2 : ESOUND_EFFECT.secret_box_card_open_1);
        IsMoving = false;
    }

    protected override void Build()
    {
        pack = this.AddImage(null, "Pack").Untouchable().Size(150, 150);
        card = this.AddPart(new SupportPackRewardUnit());
    }

    private void SupportPackOpenComplete()
    {
        pack.Hidden();
        // Growing takes 0.3 seconds, the same as 0.2 up and 0.1 down, so the card reaches full
        // size as it lands.
        card.Object.ScaleTo(1, leanTime * 1.5f);
        card.Object.Vary(imgPannelStartY, imgPannelJumpY, leanTime, y => card.At(0, y)).Ease(Ease.OutQuad).OnEnd(() =>
            card.Object.Vary(imgPannelJumpY, imgPannelInitY, leanTime / 2, y => card.At(0, y)).Ease(Ease.InQuad).OnEnd(() => IsMoving = false));
        SoundManager.PlayOneShot(grade_ switch
        {
            PackGrade.Finest => ESOUND_EFFECT.secret_box_card_open_2,
            PackGrade.Fine => ESOUND_EFFECT.secret_box_card_open_1,
            _ => ESOUND_EFFECT.secret_box_card_open_0,
        });
    }
}
