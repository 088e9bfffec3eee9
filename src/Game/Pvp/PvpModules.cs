/*
 * Makes the duel's module reachable from the root, with the shared netDuelConnector as its live.
 */
using GameLib.Foundation;
using GameLib.Live;

namespace GameLib.Pvp;

public static class PvpModules
{
    extension(CommonModulesInstance root)
    {
        public PvpDuel pvpDuel => root.Module(static () => new PvpDuel { live = CommonModulesInstance.instance.netDuelConnector });
    }
}
