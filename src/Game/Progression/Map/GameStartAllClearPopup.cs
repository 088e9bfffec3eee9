/*
 * Offers two ways on once no stage is left to win. The map's controller builds it once and calls
 * Set again each time, either after the final praise or when the player moves past the last
 * chapter with all stages won. Build wires the buttons: one forms a battle royal party, the other
 * stores the master challenge as the kind of play and returns to the menu.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Every stage is won: the way leads on to the battle royal, and to the master challenge, which has opened.</summary>
public sealed class GameStartAllClearPopup : Dialog
{
    /// <summary>How long the light behind the star takes to turn once.</summary>
    private const float TurnSeconds = 24;

    private Button btnGoToMaster = null!;

    public void Set()
    {
        // GoToMaster turns this button off and the same window is opened again later, so it must
        // be turned on before each opening.
        btnGoToMaster.IsInteractable = true;
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("map_all_clear", 800, 496).OnClose(Close);
        var ways = frame.AddButtonRow();
        ways.AddSecondary("map_go_royal").Size(290, 84).OnTap(() => CommonModulesInstance.instance.pvpBattleRoyal.FormParty(this.Stay));
        btnGoToMaster = ways.AddPrimary("map_go_master").Size(330, 84).OnTap(GoToMaster);
        var prize = frame.Content.AddBox("Prize").At(Anchor.Top, 0, 8).Size(150, 150);
        var rays = prize.AddImage("rays_white").Untouchable().Size(390, 390).Tint(Colour.Parse("#C9A4FF")).Opacity(0.7f).Object;
        rays.Spin(TurnSeconds);
        prize.AddSparks(HudSparks.Burst with { Count = 60, Life = 1.6f, Speed = 800, Radius = 60, Size = 40 }, playsOnShow: true);
        prize.AddImage("star_master_on").Untouchable().Fill();
        frame.Content.AddLabel("", Styles.Gold with { Size = 34 }).Along(Edge.Bottom, 44, new Margins(0, 0, 0, 62)).Say("map_all_clear_hero");
        frame.Content.AddLabel("", Styles.Body with { Size = 25 }).Along(Edge.Bottom, 56).Say("map_all_clear_text");
    }

    private void GoToMaster()
    {
        // Turned off first, so that a second tap can't ask for the menu again while this one is
        // under way.
        btnGoToMaster.IsInteractable = false;
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.MasterChallenge;
        CommonModulesInstance.instance.ReturnToMenu(this.Stay);
    }
}
