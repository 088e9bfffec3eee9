using GameLib.Player;

namespace GameLib.Progression;

/// <summary>The master challenge's way in for the rest of the game.</summary>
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
