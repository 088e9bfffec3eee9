namespace GameLib;

/// <summary>What the rest of the game reaches of the master challenge.</summary>
public static class MasterAccess
{
    extension(ContentInfo content)
    {
        public SMasterChallenge masterChallenge => content.Of<SMasterChallenge>();
    }

    extension(PlayerInfo player)
    {
        public void SetMasterChallenge(Action? callback) => ContentInfo.Instance.masterChallenge.SetMasterChallenge(callback);
    }
}
