using GameLib.Wire;

namespace GameLib.Live;

/// <summary>The room or duel to connect to.</summary>
/// <param name="servAddr_">Its server, as "host:port".</param>
/// <param name="matchType">The kind of match played in the room.</param>
/// <param name="roomID">The room's number; 0 for a new one.</param>
/// <param name="slotIndex">The seat; 0 for any, -1 for the host of a duel.</param>
public readonly record struct SNetConnectInfo(string servAddr_, ENetRoomType matchType, long roomID, sbyte slotIndex);
