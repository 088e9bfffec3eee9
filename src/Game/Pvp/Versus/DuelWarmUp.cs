using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Pvp;

/// <summary>
/// The time between the players' entrance and the count-in: the board can be studied, and a tip says what matters. A bar shows the time
/// left, so that only the count-in has numbers.
/// </summary>
public sealed class DuelWarmUp : UiPart
{
    private const int Tips = 3;

    /// <summary>How long it takes to read a tip.</summary>
    private const float TipSeconds = 3.4f;

    private Label txtTip = null!;
    private Gauge timeLeft = null!;

    /// <summary>Waits until the count-in fits in before the start.</summary>
    /// <param name="startTs">When the play starts, by the server's clock.</param>
    /// <param name="countIn">How long the count-in takes, in seconds.</param>
    public IEnumerator<Wait> Run(long startTs, int countIn)
    {
        timeLeft.Share = 1;
        Object.IsShown = true;
        this.SpringOpen();
        var (first, shown) = (World.LooksRandom.Next(Tips), 0);
        // The server's clock knows whole seconds only.
        var (begins, seconds) = (World.Clock.Time, Math.Max(1, startTs - ANetManager.Instance.unixTimeStamp - countIn) - 0.5);
        // All tips that can be read share the time.
        var count = Math.Max(1, (int)(seconds / TipSeconds));
        while (startTs - ANetManager.Instance.unixTimeStamp > countIn)
        {
            var share = (World.Clock.Time - begins) / seconds;
            timeLeft.Share = 1 - (float)share;
            if (shown < count && share * count >= shown)
            {
                txtTip.Text = LanguageDataTable.GetUILanguage($"duel_tip_{(first + shown++) % Tips + 1}");
                txtTip.Opacity(0).FadeTo(1, 0.25f);
            }
            yield return Wait.Frame;
        }
        this.GiveWay();
    }

    protected override void Build()
    {
        this.Size(620, 150).Hidden();
        this.AddImage("panel_popup").Untouchable().Fill();
        this.AddLabel("", Styles.Gold).Along(Edge.Top, 44, new Margins(30, 10, 30, 0)).Say("duel_warm_up");
        txtTip = this.AddLabel("", Styles.Body with { Size = 25 }).Fill(new Margins(34, 52, 34, 40));
        timeLeft = this.AddGauge("cyan").Along(Edge.Bottom, 16, new Margins(40, 0, 40, 20));
        txtTip.MinSize = 16;
    }
}
