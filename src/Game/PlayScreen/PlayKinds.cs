/*
 * Derives a play's kind from gameType at each read, so changes show at once.
 */
using GameLib.Player;

namespace GameLib.PlayScreen;

public static class PlayKinds
{
    extension(SPuzzleGameInfo play)
    {
        public PlayKind kind => PlayKind.Of(play.gameType);
    }
}
