namespace GameLib;

/// <summary>Celebrates a new level of the player. There is no server to grant one yet.</summary>
public static class PlayerLevelManager
{
    /// <summary>Calls back at once, or when the celebration is over.</summary>
    public static void LevelUpCheck(Action? _callback) => _callback?.Invoke();
}
