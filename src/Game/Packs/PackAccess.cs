using GameLib.Player;

namespace GameLib.Packs;

/// <summary>The packs' way in for the rest of the game.</summary>
public static class PackAccess
{
    extension(ContentInfo content)
    {
        public SSupportPack supportPack => content.Of<SSupportPack>();
    }

    extension(PlayerInfo player)
    {
        public void SetEventPack(Action? callback) => ContentInfo.Instance.supportPack.RequestEventPackSchedule(callback);
    }
}
