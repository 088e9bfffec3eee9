namespace GameLib;

/// <summary>Who stands against the player in the present play.</summary>
public static class PuzzleRival
{
    /// <summary>Null when the player dances alone.</summary>
    public static SAvatarInfo? Record
    {
        get
        {
            var level = MyPuzzleLevel.instance;
            if (level.missionType == EPuzzleMissionType.NpcBattle) return NPCDataTable.GetNpcAvatarInfo(NPCDataTable.GetNpcSkill(level.missionValue).avatarId);
            return PlayerInfo.Instance.puzzle.gameType switch
            {
                EPuzzlePlayType.WorldBoss => WorldBossDataTable.GetWorldBossAvatarInfo(ContentInfo.Instance.worldBoss.currBossID),
                EPuzzlePlayType.PvP1_1 when CommonModulesInstance.instance.pvpDuel.dualOtherSnList is [var opponent, ..] => OtherInfo.instance.GetDirectOtherInfo(opponent).avatar,
                _ => null,
            };
        }
    }
}
