using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>The table that says whether duels are open.</summary>
public sealed class DuelController : DataTable<DuelController>, IDataTable<DuelController>
{
    public bool isPVPDuelLock;

    public static DuelController? Load() => ResourcesLoader.LoadTable<DuelController>("duelcontroller");

    public static bool IsPVPDuelLock() => instance.isPVPDuelLock;
}
