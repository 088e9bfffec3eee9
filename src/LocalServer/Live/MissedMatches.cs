using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Notes how a match has ended for players who were cut off from it. Their game tells them when they are back.</summary>
internal static class MissedMatches
{
    private const string Name = "missed match";

    public static SMissedMatch MissedMatch(this Call call) => call.GetNote<SMissedMatch>(Name);

    public static void MissMatch(this Call call, ENetRoomType type, int rank) => call.SetNote(Name, new SMissedMatch(call.Now, (byte)type, rank));

    /// <summary>The player has read of it. Another one may have ended since.</summary>
    public static void ForgetMissedMatch(this Call call, long end)
    {
        if (end != 0 && call.MissedMatch().at == end) call.SetNote(Name, default(SMissedMatch));
    }
}
