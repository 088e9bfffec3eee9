using GameLib.Player;

namespace GameLib.Progression;

/// <summary>Gives the rest of the game access to the master challenge.</summary>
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
