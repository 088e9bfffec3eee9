using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>Every stage is won: the way leads on to the battle royal.</summary>
public sealed class GameStartAllClearPopup : Dialog
{
    private Button btnGoToBattleRoyal = null!;

    public void Set()
    {
        btnGoToBattleRoyal.IsInteractable = true;
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("map_all_clear", 660, 430).OnClose(Close);
        btnGoToBattleRoyal = frame.AddButtonRow().AddPrimary("map_go_royal").Size(320, 84).OnTap(GoToBattleRoyal);
        frame.Content.AddImage("icon_trophy").Untouchable().At(Anchor.Top, 0, -6).Size(110, 110).Tint(Colour.Parse("#FFE48A"));
        frame.Content.AddLabel("", Styles.Body).Along(Edge.Bottom, 96).Say("map_all_clear_text");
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
