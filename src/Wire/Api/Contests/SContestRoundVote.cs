namespace GameLib.Wire;

/// <summary>How the player ranked a round.</summary>
public sealed record SContestRoundVote(int round, List<long> voteOrder);
