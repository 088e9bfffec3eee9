namespace GameLib;

/// <summary>The least that a play needs of the player.</summary>
public static class PlayerLoading
{
    extension(PlayerInfo player)
    {
        public void SetRequestPlayerInfo(Action callback, Action? failed = null) =>
            ANetManager.GetPlayerInfo(() => PlayerInfo.SetPuzzleInfo(callback));
    }
}
