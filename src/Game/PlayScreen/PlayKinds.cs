namespace GameLib;

public static class PlayKinds
{
    extension(SPuzzleGameInfo play)
    {
        public PlayKind kind => PlayKind.Of(play.gameType);
    }
}
