namespace GameLib.App;

/// <summary>A server that the player has been on.</summary>
/// <param name="Address">As it was then; empty if older games have left no note of it.</param>
/// <param name="Nick">The player's name there; empty if it isn't known.</param>
/// <param name="LastVisit">The last time that the player signed in.</param>
/// <param name="Accounts">The accounts that it knows.</param>
public sealed record KnownServer(string Address, string Nick, DateTime LastVisit, LocalStore Accounts);
