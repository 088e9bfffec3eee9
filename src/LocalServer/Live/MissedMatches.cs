using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Notes the result of a match for players who were cut off from it. Their game shows it when they are back.</summary>
internal static class MissedMatches
{
    private const string Name = "missed match";

    public static SMissedMatch MissedMatch(this Call call) => call.GetNote<SMissedMatch>(Name);

    public static void MissMatch(this Call call, ENetRoomType type, int rank) => call.SetNote(Name, new SMissedMatch(call.Now, (byte)type, rank));

    /// <summary>Deletes the note once the player has read it, unless another match has ended since.</summary>
    public static void ForgetMissedMatch(this Call call, long end)
    {
        if (end != 0 && call.MissedMatch().at == end) call.SetNote(Name, default(SMissedMatch));
    }
}
