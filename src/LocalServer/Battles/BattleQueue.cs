using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Brings parties together in one battle, for as long as it gathers.</summary>
internal sealed class BattleQueue(ServerWorld world)
{
    private readonly Lock turn = new();
    private readonly Dictionary<ENetRoomType, BattleMatch> gathering = [];

    /// <summary>Finds a battle with room for the whole party, and keeps its places.</summary>
    public BattleMatch Match(ENetRoomType type, IReadOnlyCollection<long> party)
    {
        lock (turn)
        {
            if (gathering.TryGetValue(type, out var battle) && battle.Expect(party)) return battle;
            battle = gathering[type] = new BattleMatch(world, type);
            // The party is expected before the battle opens, since an open battle that expects nobody closes.
            battle.Expect(party);
            return world.Live.Open(battle);
        }
    }
}
