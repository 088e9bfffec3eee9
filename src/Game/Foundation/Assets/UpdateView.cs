namespace GameLib.Foundation;

/// <summary>The progress of an update: a line of text, a gauge for the present file and one for all files.</summary>
public sealed class UpdateView : UiPart
{
    private Label txtState = null!;
    private UiBox bar = null!;
    private Label txtProgress = null!, txtCountProgress = null!;
    private Image sldProgress = null!, sldCountProgress = null!;

    public string State
    {
        set => txtState.Text = value;
    }

    public bool IsBarShown
    {
        set => bar.Shown(value);
    }

    /// <summary>How much of the present file is there, from 0 to 1.</summary>
    public float FileShare
    {
        set => Set(sldProgress, txtProgress, value);
    }

    /// <summary>How many of all files are there, from 0 to 1.</summary>
    public float CountShare
    {
        set => Set(sldCountProgress, txtCountProgress, value);
    }

    protected override void Build()
    {
        var panel = this.AddImage("panel_popup").At(Anchor.Bottom, 0, 36).Size(860, 190);
        txtState = panel.AddLabel("", 28).Along(Edge.Top, 44, new Margins(30, 22, 30, 0));
        txtState.MinSize = 18;
        bar = panel.AddBox("Progress").At(Anchor.Bottom, 0, 24).Size(780, 90);
        (sldProgress, txtProgress) = AddGauge("gauge_cyan", 22);
        (sldCountProgress, txtCountProgress) = AddGauge("gauge_pink", -22);

        (Image, Label) AddGauge(string picture, float y)
        {
            var track = bar.AddImage("gauge_track").At(Anchor.Left, 0, y).Size(650, 24);
            return (track.AddImage(picture).Fill(), bar.AddLabel("", 24, Anchor.Right).At(Anchor.Right, 0, y).Size(120, 36));
        }
    }

    private static void Set(Image gauge, Label text, float share)
    {
        gauge.Share = share;
        text.Text = $"{share * 100:f2}%";
    }
}
