namespace GameLib;

/// <summary>Who stands against the player in the present play.</summary>
public static class PuzzleRival
{
    /// <summary>Who it is in kinds of play that are not against a rival of the stage.</summary>
    public static Dictionary<EPuzzlePlayType, Func<SAvatarInfo?>> persons { get; } = [];

    /// <summary>The stage of the battle royal that is fought.</summary>
    public static Func<int> royalStage { get; set; } = static () => 0;

    /// <summary>Who is still in it.</summary>
    public static Func<IEnumerable<long>> royalDancers { get; set; } = static () => [];

    /// <summary>Null when the player dances alone.</summary>
    public static SAvatarInfo? Record
    {
        get
        {
            var level = MyPuzzleLevel.instance;
            if (level.missionType == EPuzzleMissionType.NpcBattle) return NPCDataTable.GetNpcAvatarInfo(NPCDataTable.GetNpcSkill(level.missionValue).avatarId);
            return persons.TryGetValue(PlayerInfo.Instance.puzzle.gameType, out var find) ? find() : null;
        }
    }
}
