using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The player's rival in the present play.</summary>
public static class PuzzleRival
{
    /// <summary>Functions that return the rival in kinds of play whose stages have none of their own, such as duels. <c>Wiring</c> fills it.</summary>
    public static Dictionary<EPuzzlePlayType, Func<SAvatarInfo?>> persons { get; } = [];

    /// <summary>The stage of the battle royal that is fought. <c>Wiring</c> sets it.</summary>
    public static Func<int> royalStage { get; set; } = static () => 0;

    /// <summary>The dancers who are still in the battle. <c>Wiring</c> sets it.</summary>
    public static Func<IEnumerable<long>> royalDancers { get; set; } = static () => [];

    /// <summary>The rival's avatar; null when the player dances alone.</summary>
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
