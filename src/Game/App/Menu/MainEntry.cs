using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Tutorial;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>Decides what the player sees first in the main menu.</summary>
public static class MainEntry
{
    /// <summary>Called when the main scene is loaded. The callback ends the loading screen.</summary>
    public static void LoadMain(Action callback)
    {
        CommonUIInstance.instance.SetFadeColor(Colour.Black);
        if (CanvasMain.instance is { } menu)
        {
            menu.Start(SetMain(menu, callback));
            return;
        }
        callback();
        CommonUIInstance.instance.SetFadeInOut(false);
    }

    private static IEnumerator<Wait> SetMain(CanvasMain menu, Action callback)
    {
        var (isReady, from) = (false, Ways.instance.Here);
        // The records of the last match's rivals were kept however old they became, and can be renewed now.
        OtherInfo.instance.Unload();
        FrontPage.instance!.SetBedges(() => isReady = true);
        yield return Wait.Until(() => isReady);
        // A match may have begun meanwhile.
        if (from.IsOver) yield break;
        var match = CommonModulesInstance.instance.netDuelConnector;
        if (match.fee == MatchFee.Film) AdsManager.RenewAdvState();
        match.fee = MatchFee.Free;
        MainManager.Instance.loadComplete = callback;
        if (!StoryManager.LoadCheck(story => TellBeginner(menu, story))) menu.SetUIActive(FirstScreen());
    }

    /// <summary>
    /// Tells a new player's story. The first one leads into a show on the stage, the second one to the menu. A player who closed the game
    /// before the show was over sees the first one again.
    /// </summary>
    private static void TellBeginner(CanvasMain menu, int story)
    {
        var hasLeftShow = PlayerInfo.Instance.puzzle.normal.stage == PuzzleManager.ShowStage;
        if (SeenStories.IsShowDue && !hasLeftShow) story = StoryManager.FirstStory;
        SeenStories.IsShowDue = story == StoryManager.FirstStory;
        MainManager.LoadComplete();
        // The screen may still be dark since the map was left, which would hide the story.
        CommonUIInstance.instance.SetFadeInOut(false);
        CommonModulesInstance.instance.LoadStory(story, story == StoryManager.FirstStory ? PlayShow : () => menu.SetUIActive(EMAIN_UI_TYPE.MAIN));
    }

    private static void PlayShow()
    {
        var play = PlayerInfo.Instance.puzzle;
        play.gameType = EPuzzlePlayType.Normal;
        play.normal.stage = PuzzleManager.ShowStage;
        play.beginKey = "";
        play.hasPaidHeart = false;
        play.GameInfoInit(EPuzzlePlayType.Normal);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
    }

    /// <summary>After a play, the player returns to the screen from which it was started.</summary>
    private static EMAIN_UI_TYPE FirstScreen()
    {
        var play = PlayerInfo.Instance.puzzle;
        switch (play.gameType)
        {
            case EPuzzlePlayType.Normal when CommonModulesInstance.instance.isPuzzleAtGotoTailorShop:
                CommonModulesInstance.instance.isPuzzleAtGotoTailorShop = false;
                // The lesson that explains the tailor begins on the front page.
                return MenuGate.TailorShop.Try() && PlayerInfo.Instance.tutorial.isProceeded(ETutorialNumbering.DisassemblyReward) ? EMAIN_UI_TYPE.TAILOR_SHOP : EMAIN_UI_TYPE.MAIN;
            case EPuzzlePlayType.License:
                return EMAIN_UI_TYPE.LICENSE_CENTER;
            case EPuzzlePlayType.Event:
                return EMAIN_UI_TYPE.EVENT_TOWER;
            case EPuzzlePlayType.MasterChallenge:
                return EMAIN_UI_TYPE.MASTER_CHALLENGE;
            case EPuzzlePlayType.PvP1_1:
                return EMAIN_UI_TYPE.PVP_ONE_VS_ONE;
            // The party may have gone on without the player.
            case EPuzzlePlayType.BattleRoyal when CommonModulesInstance.instance.pvpBattleRoyal.IsBattleRoyalProgress()
                && CommonModulesInstance.instance.netRoomConnector.IsProcessing():
                return EMAIN_UI_TYPE.BATTLE_ROYAL;
            case EPuzzlePlayType.BattleRoyal:
                play.gameType = EPuzzlePlayType.Normal;
                return EMAIN_UI_TYPE.PVP_MENU;
            default:
                return EMAIN_UI_TYPE.MAIN;
        }
    }
}
