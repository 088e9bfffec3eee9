using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.Missions;

/// <summary>The window with the missions of the day, over the main menu.</summary>
public sealed class DailyMissionMain : UiPart
{
    private ListView<ItemSimpleDailyMission> scroll = null!;
    private WindowFrame mainPanel = null!;
    private Stay page = null!;

    /// <summary>Fetches the missions, and shows them once they are there. If they can't be had, the window closes.</summary>
    public void Set()
    {
        mainPanel.Scale(0);
        scroll.Count = 0;
        Object.IsShown = true;
        page = this.Stay.Turn();
        PlayerInfo.Instance.dailyQuest.SetDailyMission(page.Then(() => mainPanel.SpringOpen(Refill)), page.Then(OnExit));
    }

    public void OnExit()
    {
        // The missions may still be on their way. They must not open the window any more.
        page.End();
        mainPanel.SpringClosed(() =>
        {
            scroll.Count = 0;
            CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay);
        });
    }

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        mainPanel = this.AddWindow("quest_tab_daily", 1120, 616).OnClose(OnExit);
        scroll = mainPanel.Content.AddList(
            ItemSimpleDailyMission.Height, static parent => parent.AddPart(new ItemSimpleDailyMission()), static (cell, index) => cell.ScrollCellIndex(index), spacing: 7).Fill();
    }

    protected override void OnShow()
    {
        EscapeManager.PushEscape(Object.Id, OnExit);
        PlayerInfo.Instance.dailyQuest.refreshDailyMissionScroll = Refill;
    }

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        PlayerInfo.Instance.dailyQuest.refreshDailyMissionScroll = null;
    }

    private void Refill()
    {
        PlayerInfo.Instance.dailyQuest.DailyMissionListAlignemt();
        scroll.Count = PlayerInfo.Instance.dailyQuest.DailyMissionListCount();
    }
}
