using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The tutorials that the player has finished.</summary>
public static class TutorialProgress
{
    extension(STutorialState tutorial)
    {
        /// <summary>Whether a tutorial is finished, or no longer needed at the player's progress.</summary>
        public bool isProceeded(ETutorialNumbering step) => tutorial.state.HasFlag(step) || IsPast(step);
    }

    private static bool HasFlag(this int state, ETutorialNumbering step) => (state & (int)step) != 0;

    private static bool IsPast(ETutorialNumbering step)
    {
        var player = PlayerInfo.Instance;
        return step switch
        {
            ETutorialNumbering.PuzzleEntryDescription => player.puzzle.lastStage != 1,
            ETutorialNumbering.PerfSkillDescription => player.puzzle.lastStage != 2,
            ETutorialNumbering.GradePromotion => player.avatar.GetGrade() != 1,
            ETutorialNumbering.TrainingReward => player.quest.questInfo.qId != 1,
            _ => false,
        };
    }
}
