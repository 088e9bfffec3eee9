using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Every stage is won: the way leads on to the battle royal, and to the master challenge, which has opened.</summary>
public sealed class GameStartAllClearPopup : Dialog
{
    private Button btnGoToBattleRoyal = null!, btnGoToMaster = null!;

    public void Set()
    {
        btnGoToBattleRoyal.IsInteractable = btnGoToMaster.IsInteractable = true;
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("map_all_clear", 760, 450).OnClose(Close);
        var ways = frame.AddButtonRow();
        btnGoToBattleRoyal = ways.AddSecondary("map_go_royal").Size(290, 84).OnTap(GoToBattleRoyal);
        btnGoToMaster = ways.AddPrimary("map_go_master").Size(330, 84).OnTap(GoToMaster);
        frame.Content.AddImage("star_master_on").Untouchable().At(Anchor.Top, 0, -6).Size(120, 120);
        frame.Content.AddLabel("", Styles.Body).Along(Edge.Bottom, 96).Say("map_all_clear_text");
    }

    private void GoToMaster()
    {
        btnGoToMaster.IsInteractable = false;
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.MasterChallenge;
        CommonModulesInstance.instance.ReturnToMenu(this.Stay);
    }

    private void GoToBattleRoyal()
    {
        var root = CommonModulesInstance.instance;
        if (!root.pvpBattleRoyal.IsBattleRoyalProgress())
        {
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            return;
        }
        btnGoToBattleRoyal.IsInteractable = false;
        root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, UIGameRoomInvitation.GoToParty);
    }
}
