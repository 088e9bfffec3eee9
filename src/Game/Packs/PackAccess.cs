namespace GameLib;

/// <summary>What the rest of the game reaches of the packs.</summary>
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
