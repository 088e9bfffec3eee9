/*
 * Stores the confirmed skill with the player, passes it to the popup of the next stage and closes.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The skill choice of the coming stage.</summary>
public sealed class UIPuzzlePerfPopup : GameStartPerfSkill
{
    public required UIPuzzleNextStage popup { get; init; }

    /// <summary>
    /// The table's value is one above the slot's: 1 stands for slot 0.
    /// </summary>
    protected override bool IsRecommended(EPerfomanceSkillSlot slot) => PuzzleDataTable.GetPuzzleRecomPerfSkillType(popup.Stage) == (int)slot + 1;

    protected override void Choose()
    {
        PlayerInfo.Instance.puzzle.skillIdx = selectPerfomanceIdx;
        popup.SetPerfomance(selectPerfomanceIdx);
        OnExit(null);
    }
}
