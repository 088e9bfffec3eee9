using GameLib.Player;

namespace GameLib.App;

/// <summary>A server that players of this machine have been on.</summary>
/// <param name="Address">As it was then; empty if older games have left no note of it.</param>
/// <param name="LastVisit">The last time that somebody signed in.</param>
/// <param name="Accounts">The accounts that it knows.</param>
public sealed record KnownServer(string Address, DateTime LastVisit, AccountStore Accounts);
