namespace GameLib.Puzzle;

/// <summary>Swipes on the current world's board as a person would: after some thought, not always well, and at times in vain.</summary>
internal sealed class BoardPlayer(Skill skill, Random chance)
{
    /// <summary>How much the time of a thought varies.</summary>
    private const double Spread = 0.4;

    /// <summary>How long a finger needs for a swipe, even if the move is thought out already.</summary>
    private const float SwipeSeconds = 0.25f;

    private readonly List<(WorldTile Tile, Cell Direction)> moves = [];
    private bool isAhead;
    private float left = Think(skill, chance);

    /// <summary>To be called before each frame.</summary>
    public void Act(float seconds)
    {
        var state = PuzzleManager.instance.state.CurrentValue;
        if (state != EPuzzleState.Idle && (state != EPuzzleState.Play || !isAhead)) return;
        left -= seconds;
        if (left > 0 || !PuzzleSwipeInput.instance.Object.IsVisible) return;
        Swipe();
        isAhead = chance.NextDouble() < skill.Ahead;
        left = isAhead ? Math.Max(SwipeSeconds, Think(skill, chance)) : Think(skill, chance);
    }

    private static float Think(Skill skill, Random chance)
    {
        var normal = Math.Sqrt(-2 * Math.Log(1 - chance.NextDouble())) * Math.Cos(2 * Math.PI * chance.NextDouble());
        return skill.Seconds * (float)Math.Exp(Spread * normal);
    }

    private void Swipe()
    {
        var input = PuzzleSwipeInput.instance;
        var isSlip = chance.NextDouble() < skill.Slip;
        if (!isSlip && chance.NextDouble() < skill.Best && PuzzleMatchHinter.FindBotMatch(out var direction, out var to))
        {
            input.swipedTile = PzlBoardManager.instance.GetTile(to - direction);
        }
        else
        {
            PossibleMoves.Find(moves, !isSlip);
            if (moves.Count == 0) return;
            (input.swipedTile, direction) = moves[chance.Next(moves.Count)];
        }
        input.OnSwiped(direction);
    }
}
