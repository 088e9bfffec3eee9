/*
 * Requests a duel once the base class has an accepted session, and takes any AckPvpGameState as
 * the end of the entry.
 */
namespace GameLib;

/// <summary>Brings the player into a duel.</summary>
public sealed class NetDuelConnector : NetConnectorBase
{
    protected override void Listen() => baseClient.On<AckPvpGameState>(state =>
    {
        // Entered still lifts the overlay, but without the callback it reports no success.
        if ((EDuelConnectState)state.State != EDuelConnectState.MatchSuccess) roomJoinSuccessCallback_ = null;
        Entered();
    }).AddTo(this);

    protected override void Enter() => baseClient.SendMsg(new ReqPvpGameEntry(
        (byte)connInfo_.matchType, (byte)CommonModulesInstance.instance.pvpDuel.usingHaertType, connInfo_.roomID));
}
