/*
 * Shows how the mileage grows while cards are turned over, with a pink bar that glides after an
 * amber one. Set gives the starting point and the steps, RefreshUnit adds one step per call, and
 * RefreshAll ends on the player's real mileage. Once the badge shows that the mileage can be
 * exchanged, both leave the bars alone until Init runs again.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Packs;

/// <summary>The mileage, which grows with each card that is turned over.</summary>
public sealed class SupportPackMileageStatus : UiPart
{
    private const float GlideSeconds = 1;

    private Image imgMileageGauge = null!, imgMileageAdvanceGauge = null!, exchangeEnable = null!;
    private Label txtMileageGauge = null!;
    private Tween glide;
    /// <summary>
    /// Fractions are kept so that steps add up: 100 in 8 steps adds 12.5 each time.
    /// </summary>
    private float mileage, count_, value_;

    /// <param name="_mileage">Before the packs were opened.</param>
    /// <param name="_count">In how many steps it grows.</param>
    /// <param name="_value">By how much in all.</param>
    public void Set(int _mileage, int _count, int _value)
    {
        (mileage, count_, value_) = (_mileage, _count, _value);
        Init();
    }

    public void Init()
    {
        glide.Cancel();
        imgMileageGauge.Share = imgMileageAdvanceGauge.Share = PackMileage.ShareOf(mileage);
        txtMileageGauge.Text = PackMileage.TextOf(mileage);
        exchangeEnable.Shown(mileage >= GameConfiguration.PACK_MILEAGE_MAX);
    }

    /// <summary>Adds one card's share of the mileage.</summary>
    public void RefreshUnit()
    {
        // The badge doubles as the sign that the gauge is full. A count of 0 would divide by zero.
        if (exchangeEnable.Object.IsShown || count_ <= 0) return;
        mileage += value_ / count_;
        ProgressTween(PackMileage.ShareOf(mileage));
    }

    /// <summary>Shows the final mileage.</summary>
    public void RefreshAll()
    {
        if (exchangeEnable.Object.IsShown) return;
        mileage = PlayerInfo.Instance.monetary.mileage;
        ProgressTween(PackMileage.ShareOf(mileage));
    }

    public void ProgressTween(float _value)
    {
        // Stops the former glide, which would write to the same bar. The amber bar jumps ahead,
        // and the pink one starts from where it stands, even in mid-glide.
        glide.Cancel();
        imgMileageAdvanceGauge.Share = _value;
        glide = Object.Vary(imgMileageGauge.Share, _value, GlideSeconds, Show).Ease(Ease.OutCubic);
    }

    protected override void Build()
    {
        this.Size(214, 84).AddImage("panel_card").Untouchable().Fill();
        this.AddLabel("", Styles.Small with { Size = 20, Colour = Colour.White }, Anchor.Left).At(Anchor.TopLeft, 20, -10).Size(170, 28).Say("pack_mileage").MinSize = 14;
        var track = this.AddImage("gauge_track").Untouchable().Along(Edge.Bottom, 26, new Margins(16, 0, 16, 16));
        imgMileageAdvanceGauge = track.AddImage("gauge_amber").Untouchable().Fill().Opacity(0.55f);
        imgMileageGauge = track.AddImage("gauge_pink").Untouchable().Fill();
        txtMileageGauge = track.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Fill();
        exchangeEnable = this.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 6).Size(30, 30);
    }

    private void Show(float share)
    {
        imgMileageGauge.Share = share;
        txtMileageGauge.Text = "{0:0}%".With(share * 100);
        // Tests the mileage aimed at, not the share shown, so the badge appears when the last
        // glide begins.
        exchangeEnable.Shown(mileage >= GameConfiguration.PACK_MILEAGE_MAX);
    }
}
