using GameLib.Player;

namespace GameLib.Packs;

/// <summary>Gives the rest of the game access to the packs.</summary>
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
