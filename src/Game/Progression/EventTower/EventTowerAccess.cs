using GameLib.Net;
using GameLib.Player;

namespace GameLib.Progression;

/// <summary>Gives the rest of the game access to the event stages.</summary>
public static class EventTowerAccess
{
    extension(ContentInfo content)
    {
        public SEventTower eventTower => content.Of<SEventTower>();
    }

    extension(PlayerInfo player)
    {
        /// <summary>Fetches the event stages. Without an answer the last ones stay.</summary>
        public void SetEventTower(Action? callback) => ANetManager.GetEventTowerInfo((_, answer) =>
        {
            if (answer != null)
            {
                player.pages.Tickets.Take(
                    () => (player.inventory.eventTicket, ContentInfo.Instance.eventTower.eventStages) = (answer.evt, answer.evStage), () => player.SetEventTower(null));
            }
            callback?.Invoke();
        });
    }
}
