using GameLib.Player;

namespace GameLib.Live;

/// <summary>The other players of a session, with their names and outfits.</summary>
public sealed class Peers
{
    /// <summary>The serial numbers of the others, without the player. A negative number is one of the game's own characters.</summary>
    public IReadOnlyList<long> others { get; private set; } = [];

    public void Set(IEnumerable<long> players)
    {
        others = [.. players.Where(static sn => !PlayerInfo.Instance.IsMe(sn)).Distinct()];
        // Their data stays in memory for as long as the match may take.
        OtherInfo.instance.RequestUnconditionalLoadOtherInfos([.. others], _unload_lock: true, null);
    }

    public void Clear() => Set([]);
}
