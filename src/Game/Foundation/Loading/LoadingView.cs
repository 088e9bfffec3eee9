using System.Numerics;

namespace GameLib.Foundation;

/// <summary>The look of a loading screen: a sheet of colour that sweeps in, with a dancer and two cards that follow it.</summary>
public sealed class LoadingView : UiPart
{
    /// <summary>How long the sheet takes to come and to go.</summary>
    private const float SweepSeconds = 0.35f;

    /// <summary>In beats a second.</summary>
    private const float Tempo = 2;

    private static readonly TextStyle heading = new(34) { Outline = 2, OutlineColour = new Vector4(0, 0, 0, 0.35f) };

    /// <summary>The dark that the screen's colour is mixed with, outside the spotlight.</summary>
    private static readonly Vector4 night = Colour.Parse("#1E0F4E");

    private const float Darkness = 0.84f;

    /// <summary>How much of the gauge fills in a second. Scenes report their progress in leaps.</summary>
    private const float GaugeSpeed = 3;

    private UiBox sheet = null!;
    private UiBox card = null!;
    private UiBox tip = null!;
    private UiBox dancer = null!;
    private Image rays = null!;
    private Image imgBG = null!, spot = null!;
    private Image imgNPC1 = null!, imgNPC2 = null!;
    private Image imgIcon = null!;
    private Image imgTip = null!;
    private Image gauge = null!;
    private Label txtDescription = null!;
    private Label txtTipTitle = null!, txtTipExplain = null!;
    private Label txtLoadingProgress = null!;

    /// <summary>From 0 to 100; null for none. The gauge and its number follow.</summary>
    public int? Progress
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value is null or 0) gauge.Share = 0;
        }
    }

    public bool IsTipShown
    {
        set => tip.Shown(value);
    }

    public void Show(Vector4 colour, Picture? character, Picture? picture, string description)
    {
        imgBG.Tint = Vector4.Lerp(colour, night, Darkness);
        spot.Tint = colour;
        imgNPC1.Picture = imgNPC2.Picture = character;
        imgNPC1.Shown(character != null);
        imgNPC2.Shown(character != null);
        imgIcon.Picture = picture;
        imgIcon.Shown(picture != null);
        txtDescription.Text = description;
    }

    public void ShowTip(Picture? picture, SLoadingTipData data)
    {
        IsTipShown = true;
        imgTip.Picture = picture;
        imgTip.Shown(picture != null);
        txtTipTitle.Text = data.title ?? "";
        txtTipExplain.Text = data.explain ?? "";
    }

    /// <summary>Moves all parts to where they are at a moment of the animation.</summary>
    public void Pose(float time, float length)
    {
        var arrival = Ease.OutCubic.At(Math.Clamp(time / SweepSeconds, 0, 1));
        var leaving = Ease.InCubic.At(Math.Clamp((time - length + SweepSeconds) / SweepSeconds, 0, 1));
        sheet.Offset = new Vector2((1 - arrival - leaving) * Box.Width, 0);
        gauge.Share = MathF.Min((Progress ?? 0) / 100f, gauge.Share + GaugeSpeed * World.Clock.RealDelta);
        txtLoadingProgress.Text = Progress == null ? "" : "{0}".With((int)MathF.Round(gauge.Share * 100));
        card.Offset = card.Offset with { Y = 88 + 450 * (1 - Late(time, 0.2f)) };
        tip.Offset = tip.Offset with { Y = -195 - 260 * (1 - Late(time, 0.25f)) };

        var beat = (float)(World.Clock.RealTime * Tempo % 4) * MathF.PI;
        dancer.Offset = dancer.Offset with { Y = 56 + 16 * MathF.Abs(MathF.Sin(beat)) - 700 * (1 - Late(time, 0.1f)) };
        dancer.Object.Angle = 3.5f * MathF.Sin(beat / 2);
        dancer.Object.LocalScale = new Vector3(1, 1 - 0.03f * MathF.Cos(2 * beat), 1);
        imgNPC1.Box.Offset = new Vector2(40 * MathF.Sin(beat / 2) - 300, 0);
        rays.Object.Angle = (float)(World.Clock.RealTime * 12 % 360);
    }

    protected override void Build()
    {
        sheet = this.AddBox("Sheet").Fill();
        imgBG = sheet.AddFill(Vector4.One).Fill();
        spot = sheet.AddImage("glow").At(-330, 20).Size(1500, 1300);
        rays = sheet.AddImage("rays").At(-330, 20).Size(1700, 1700).Opacity(0.16f);

        imgNPC1 = sheet.AddPart(new Image()).At(-300, 0).Size(760, 860).Tint(new Vector4(0, 0, 0, 0.16f));
        imgNPC1.KeepsShape = true;
        dancer = sheet.AddBox("Dancer").At(Anchor.Bottom, -330).Size(560, 624);
        imgNPC2 = dancer.AddPart(new Image()).Fill();
        imgNPC2.KeepsShape = true;

        card = sheet.AddBox("Place").At(285, 88).Size(560, 327);
        imgIcon = card.AddPart(new Image()).Fill();
        imgIcon.KeepsShape = true;
        txtDescription = card.AddImage("panel_counter").Along(Edge.Bottom, 52, new Margins(24, 0, 24, 22)).AddLabel("", 26).Fill(new Margins(16, 2, 16, 4));
        txtDescription.MinSize = 20;

        tip = sheet.AddImage("panel_card").At(285, -195).Size(560, 150).Box;
        imgTip = tip.AddPart(new Image()).At(Anchor.Left, 14).Size(128, 110);
        imgTip.KeepsShape = true;
        txtTipTitle = tip.AddLabel("", heading with { Size = 28, Colour = Colour.Parse("#FFC857") }, Anchor.Left).Along(Edge.Top, 50, new Margins(150, 14, 24, 0));
        txtTipExplain = tip.AddLabel("", 30, Anchor.TopLeft).Fill(new Margins(150, 62, 24, 12));
        txtTipExplain.MinSize = 17;

        gauge = sheet.AddImage("gauge_track").Along(Edge.Bottom, 18, new Margins(60, 0, 170, 28)).AddImage("gauge_pink").Fill();
        txtLoadingProgress = sheet.AddLabel("", heading with { Size = 52 }, Anchor.Right).At(Anchor.BottomRight, -50, 12).Size(140, 56);
    }

    /// <summary>How far a part that starts later than the sheet has sprung into place: from 0 to 1, with an overshoot.</summary>
    private static float Late(float time, float delay) => Ease.OutBack.At(Math.Clamp((time - delay) / SweepSeconds, 0, 1));
}
