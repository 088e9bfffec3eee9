using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Ends a request, rolls it back and tells the client why: see <see cref="ApiError"/>.</summary>
internal sealed class Refusal(int code) : Exception($"Refused with {code}.")
{
    public int Code { get; } = code;

    /// <summary>The headers that the client gets besides the code.</summary>
    public Dictionary<string, string> Headers { get; init; } = [];

    /// <summary>The different players that are asked about, or a refusal when they are more than anybody sees at once.</summary>
    public static IEnumerable<long> UnlessFew(List<long> players)
    {
        Unless(players.Count <= FNetProtocol.GetOtherInfo.MostPlayers);
        return players.Distinct();
    }

    /// <summary>Refuses unless <paramref name="condition"/> holds.</summary>
    public static void Unless(bool condition, int code = ApiError.Refused)
    {
        if (!condition) throw new Refusal(code);
    }
}
