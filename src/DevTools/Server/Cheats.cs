using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>Requests by which a developer changes an account. Only the server of a developer's game answers.</summary>
public static class Cheats
{
    [Command("userReset")]
    public sealed record UserReset : FReq<Ack>;

    /// <summary>Wins all stages up to a given one.</summary>
    [Command("puzzle")]
    public sealed record Puzzle(int stage) : FReq<Ack>;

    [Command("showMeTheMoney")]
    public sealed record Money : FReq<Ack>;

    [Command("cheatExp")]
    public sealed record Exp(int exp) : FReq<Ack>;

    public sealed record Ack : FAck;
}
