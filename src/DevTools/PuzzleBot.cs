using GameLib.Puzzle;

namespace GameLib.DevTools;

public static class PuzzleBot
{
    extension(PuzzleManager play)
    {
        /// <summary>The bot that plays in place of the player.</summary>
        public PzlBotActuator botActuator_ => play.Object.GetOrAdd<PzlBotActuator>();
    }
}
