namespace GameLib.Wire;

/// <summary>A match that ended while the player was cut off from it.</summary>
/// <param name="at">When it ended, in seconds since 1970; 0 for none.</param>
/// <param name="type">Its <see cref="ENetRoomType"/>.</param>
/// <param name="rank">The player's place.</param>
public record struct SMissedMatch(long at, byte type, int rank);
