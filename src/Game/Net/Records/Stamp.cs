using GameLib.Wire;

namespace GameLib.Net;

/// <summary>
/// Which changes of the player's record an answer or packet tells of: those after the first number, up to the second. Without numbers it
/// counts as the latest.
/// </summary>
/// <param name="At">When the server sent it, by its clock; 0 where that isn't known.</param>
public readonly record struct Stamp(long Since, long Number, long At)
{
    /// <summary>Whether the answer or packet tells of any change.</summary>
    public bool IsChange => Number > Since;

    public static Stamp Of(ApiReply reply) => new(reply.Number(ApiHeaders.ChangesBefore), reply.Number(ApiHeaders.Changes), reply.Number(ApiHeaders.UnixTs));
}
