using R3;

namespace GameLib;

/// <summary>The other players of a session, with their names and outfits.</summary>
public sealed class Peers
{
    private readonly ReactiveProperty<bool> known = new(false);

    /// <summary>Counts the calls of Set, so that answers for earlier players are ignored.</summary>
    private int generation;

    /// <summary>Without the player. A negative number is one of the game's own characters.</summary>
    public IReadOnlyList<long> others { get; private set; } = [];

    /// <summary>Whether names and outfits of all have come. Also becomes true when they can't be fetched.</summary>
    public ReadOnlyReactiveProperty<bool> areKnown => known;

    public void Set(IEnumerable<long> players)
    {
        others = [.. players.Where(static sn => !PlayerInfo.Instance.IsMe(sn)).Distinct()];
        known.Value = false;
        var current = ++generation;
        // They stay in memory for as long as the match may take.
        OtherInfo.instance.RequestUnconditionalLoadOtherInfos([.. others], _unload_lock: true, () => known.Value |= current == generation);
    }

    public void Clear() => Set([]);
}
