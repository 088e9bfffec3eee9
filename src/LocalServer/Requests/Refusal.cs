using System.Runtime.CompilerServices;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Ends a request, rolls it back and tells the client why: see <see cref="ApiError"/>.</summary>
/// <param name="code">The code that the client gets.</param>
/// <param name="rule">The condition that didn't hold.</param>
internal sealed class Refusal(int code, string rule) : Exception($"Refused with {code} by the rule: {rule}")
{
    public int Code { get; } = code;

    public string Rule { get; } = rule;

    /// <summary>The headers that the client gets besides the code.</summary>
    public Dictionary<string, string> Headers { get; init; } = [];

    /// <summary>The different players that a request names. Refuses when they are more than anybody sees at once.</summary>
    public static IEnumerable<long> UnlessFew(List<long> players)
    {
        Unless(players.Count <= FNetProtocol.GetOtherInfo.MostPlayers);
        return players.Distinct();
    }

    /// <summary>Refuses unless <paramref name="condition"/> holds.</summary>
    public static void Unless(bool condition, int code = ApiError.Refused, [CallerArgumentExpression(nameof(condition))] string rule = "")
    {
        if (!condition) throw new Refusal(code, rule);
    }
}
