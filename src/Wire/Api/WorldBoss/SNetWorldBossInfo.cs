namespace GameLib.Wire;

/// <summary>How a player stands against a boss. The grade of the rank is a percentage of all who take part.</summary>
public record struct SNetWorldBossInfo(int bossId, int score, int rank, float rankGrade, int participant);
