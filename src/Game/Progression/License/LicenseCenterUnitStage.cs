using System.Globalization;
using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.Progression;

/// <summary>A stage on the way to a grade.</summary>
public sealed class LicenseCenterUnitStage : UiPart
{
    private Image floor = null!, clear = null!, locked = null!;
    private Label txtStageCount = null!;
    private Particles dust = null!;

    /// <param name="number">The stage's own number.</param>
    /// <param name="current">The number of the next stage to win.</param>
    /// <param name="isFresh">Whether the stage has just been won.</param>
    public void Set(int number, int current, bool isFresh)
    {
        floor.Picture = World.Single<Skin>().Picture(number < current ? "map_stage_won" : number == current ? "map_stage_open" : "map_stage_locked");
        txtStageCount.Text = number.ToString(CultureInfo.InvariantCulture);
        locked.Shown(number > current);
        clear.Shown(number < current).Scale(1);
        if (!isFresh) return;
        clear.Scale(0);
        clear.Object.ScaleTo(1, 0.4f).Delay(0.6f).Ease(Ease.OutBack).OnBegin(static () => SoundManager.PlayOneShot(ESOUND_EFFECT.sfx_Fx_ClearStamp));
    }

    /// <summary>Shows that the avatar has landed on the stage.</summary>
    public void Land()
    {
        dust.Play();
        SoundManager.PlayOneShot(ESOUND_EFFECT.upgrade_stage_moving);
        floor.Throb(1.12f);
    }

    protected override void Build()
    {
        this.Size(230, 142);
        floor = this.AddImage("map_stage_locked").Untouchable().Fill();
        // The number lies on the front half of the floor, since an avatar stands on the other.
        txtStageCount = this.AddLabel("", Styles.Title with { Size = 40 }).At(0, -5).Size(120, 56);
        clear = this.AddImage("map_stamp_clear").Untouchable().At(Anchor.TopRight, -14, 14).Size(72, 72);
        locked = this.AddImage("icon_lock").Untouchable().At(Anchor.TopRight, -26, 4).Size(44, 44).Opacity(0.8f);
        dust = this.AddSparks(HudSparks.Burst);
    }
}
