/*
 * Walks through the event tower with a fake transport: its stages, the limited tab, a stage's
 * explanation, the tower's own start panel and finally an empty day. Each step works on what the
 * one before has opened, so they cannot be reordered freely.
 */
using static GameLib.Gallery.RichGirl;

namespace GameLib.Gallery.Scenes;

/// <summary>The event tower: the day's stage and the challenge, the limited stages, the explanation of a new one, and a day without any.</summary>
public sealed class EventTowerScene : TestScene
{
    public override void Build()
    {
        Enter();
        ANetManager.Instance.transport = new BusyCity();
        // The scene opens in the callback, once the tower's data has arrived.
        Step("the tower", static () => PlayerInfo.Instance.SetEventTower(static () => World.Current.Scenes.Open("EventTower")));
        Step("has stages", static () => { }, static () => Parts<ItemEventStage>().Count == 2);
        Step("and news elsewhere", static () => { }, static () => HasDot(1) && !HasDot(0));
        Step("the limited stages", static () => Part<MainUIEventTower>().SetLeftTab(SEventTower.EEventTownType.TimeLimit));
        Step("are two", static () => { });
        Step("the guest's", static () => Press<ItemEventStage>(1));
        Step("is new", static () => { });
        Step("and explained", static () => { });
        // The dialog is looked up anew for each line, below the start window that holds it.
        Step("line by line", static () => CommonUIInstance.instance.gameStart.Object.GetBelow<EventTowerDialog>()!.Next());
        Step("to the end", static () => CommonUIInstance.instance.gameStart.Object.GetBelow<EventTowerDialog>()!.Next());
        Step("the start", static () => { });
        Step("the tower's own panel", static () =>
        {
            // Closes the common start window first, so that the tower's own panel is seen alone
            // with the same second stage.
            CommonUIInstance.instance.gameStart.ForceExit();
            Part<MainUIEventTower>().AddPart(new EventTowerGameStart()).Fill().OnEnter(ContentInfo.Instance.eventTower.eventStages[1]);
        });
        Step("tells the same", static () => { }, static () => Parts<GameStartInfoRank>().Count == 5);
        Step("no stage", static () =>
        {
            Parts<EventTowerGameStart>().ForEach(static panel => panel.Object.Destroy());
            // The list is emptied before the tab is set, so that the tab finds no stages to show.
            ContentInfo.Instance.eventTower.eventStages = [];
            Part<MainUIEventTower>().SetLeftTab(SEventTower.EEventTownType.Special);
        });
    }
}
