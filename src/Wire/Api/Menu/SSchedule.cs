namespace GameLib.Wire;

/// <summary>From when to when, in seconds since 1970.</summary>
public record struct SSchedule(long fr, long to);
