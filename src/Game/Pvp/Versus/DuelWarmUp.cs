using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Pvp;

/// <summary>The time between the players' entrance and the start: the board can be studied, and a tip says what counts.</summary>
public sealed class DuelWarmUp : UiPart
{
    private const int Tips = 3;
    private const float TipSeconds = 3.4f;

    private int tip;

    private Label txtTip = null!, txtCount = null!;

    /// <summary>Waits until the count-in fits in before the start.</summary>
    /// <param name="startTs">Of the play, by the server's clock.</param>
    /// <param name="countIn">How long the count-in takes, in seconds.</param>
    public IEnumerator<Wait> Run(long startTs, int countIn)
    {
        Object.IsShown = true;
        this.SpringOpen();
        tip = World.LooksRandom.Next(Tips);
        var nextTip = 0.0;
        while (startTs - ANetManager.Instance.unixTimeStamp is var left && left > countIn)
        {
            txtCount.Text = LanguageDataTable.GetUILanguage("duel_starts_in").With(left - countIn);
            if (World.Clock.Time >= nextTip)
            {
                nextTip = World.Clock.Time + TipSeconds;
                txtTip.Text = LanguageDataTable.GetUILanguage($"duel_tip_{tip++ % Tips + 1}");
                txtTip.Opacity(0).FadeTo(1, 0.25f);
            }
            yield return Wait.Frame;
        }
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.Size(620, 150).Hidden();
        this.AddImage("panel_popup").Untouchable().Fill();
        txtCount = this.AddLabel("", Styles.Gold with { Size = 30 }).Along(Edge.Top, 50, new Margins(30, 12, 30, 0));
        txtTip = this.AddLabel("", Styles.Body with { Size = 25 }).Fill(new Margins(34, 58, 34, 16));
        txtTip.MinSize = 16;
    }
}
