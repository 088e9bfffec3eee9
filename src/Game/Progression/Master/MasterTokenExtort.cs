/*
 * Shows the film in which the rival of the last stage takes the master token. Set fills in the
 * rival's name and starts the film from the callback of the fade, and Ended then brings up the
 * main menu.
 */
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.Progression;

/// <summary>There are new stages, and their last rival takes the player's master token away.</summary>
public sealed class MasterTokenExtort() : MasterTokenFilm("tml_master_token_extort", uiViewTime: 5, confirmAfterEndTime: 1.2f)
{
    private Label txtBossName = null!;

    /// <summary>
    /// Build must have run before, since the name goes into the label made there.
    /// </summary>
    public void Set()
    {
        var rival = NPCDataTable.GetLastStageNpcInfo();
        txtBossName.Text = rival.nick ?? "";
        CommonUIInstance.instance.SetFadeInOut(true, () => Play(rival));
    }

    protected override void Ended() => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay);

    protected override void Build()
    {
        base.Build();
        txtBossName = timeline.AddImage("hud_title").Untouchable().At(330, -250).Size(420, 76).Named("Name")
            .AddLabel("", Styles.Heading with { Size = 34 }).Fill(new Margins(20, 0, 20, 5));
        Words.AddLabel("", Styles.Body).Fill().Say("UI_MASTER_TOKEN_EXTORT");
    }
}
