namespace GameLib;

/// <summary>The bosses that all players fight together.</summary>
public sealed class WorldBossDataTable : DataTable<WorldBossDataTable>, IDataTable<WorldBossDataTable>
{
    public List<SWorldBossInfo> tableWorldBossInfo = [];

    public static WorldBossDataTable? Load() => ResourcesLoader.LoadTable<WorldBossDataTable>("worldboss");

    public static SWorldBossInfo GetWorldBossInfo(int _boss_id) => instance.tableWorldBossInfo.Find(row => row.bossId == _boss_id);

    public static SAvatarInfo GetWorldBossAvatarInfo(int _boss_id) =>
        GetWorldBossInfo(_boss_id).avatarId is not 0 and var avatar ? NPCDataTable.GetNpcAvatarInfo(avatar) : default;
}
