/*
 * Shows one nickname with a burst of sparks for two seconds, then hides itself. The same unit
 * serves later claps too, so Set starts it afresh each time.
 */
using GameLib.Foundation;
using GameLib.PlayScreen;

namespace GameLib.Pvp;

/// <summary>A player who claps.</summary>
public sealed class UIPuzzleBattleRoyalClapUnit : UiPart
{
    private const float Seconds = 2;

    private Label txtNick = null!;
    private Particles clapFx = null!;

    public void Set(string _nickname)
    {
        Object.IsShown = true;
        // Clears what an earlier clap left running, so that its delayed OnExit doesn't cut the new
        // name short.
        Object.CancelTweens();
        txtNick.Text = _nickname;
        clapFx.Play();
        this.SpringOpen();
        Object.After(Seconds, OnExit);
    }

    public void OnExit() => Object.IsShown = false;

    protected override void Build()
    {
        this.Size(260, 76).Hidden();
        this.AddImage("hud_title").Untouchable().Fill();
        this.AddImage("icon_heart").Untouchable().At(Anchor.Left, 16, 2).Size(36, 36);
        txtNick = this.AddLabel("", Styles.Body with { Size = 24 }).Fill(new Margins(54, 6, 20, 34)).AsName();
        this.AddLabel("", Styles.Body with { Size = 19 }).Along(Edge.Bottom, 26, new Margins(54, 0, 20, 10)).Say("battle_claps");
        clapFx = this.AddSparks(HudSparks.Burst);
    }
}
