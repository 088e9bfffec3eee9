/*
 * Checks that refreshing the event tower still calls back when the server refuses the request for
 * its stage. The stage the game holds ended long ago, and a message about the refusal may have to
 * be dismissed before the callback comes.
 */
using static GameLib.FNetProtocol;

namespace GameLib.Tests;

public sealed class EventTowerTests : GameFixture
{
    /// <summary>The screen opens behind a darkness that only this callback lifts.</summary>
    [Fact]
    public void ARefusalStillOpensTheTower()
    {
        ANetManager.Instance.RefreshUnixTimeStemp(1_800_000_000);
        new FakeServer().Refuse<EventStage.Req>(ApiError.Refused);
        ContentInfo.Instance.eventTower.eventStages = [new SEventStage { evNo = 1, toTs = 5 }];
        var isOpen = false;
        ContentInfo.Instance.eventTower.RefreshEventTower(() => isOpen = true);
        Until(() => CommonUIInstance.instance.popup.IsOpen || isOpen, "the message");
        EscapeManager.instance.EscapePop();
        Until(() => isOpen, "the tower");
    }
}
