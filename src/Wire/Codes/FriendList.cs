namespace GameLib.Wire;

/// <summary>The lists of players that a game can ask for.</summary>
public static class FriendList
{
    public const string Friends = "f", FriendsHere = "F", Suggested = "r", FoundByName = "n";
}
