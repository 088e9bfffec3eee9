namespace GameLib.Pvp;

/// <summary>A line of a battle's log: who has met the player, and how.</summary>
public readonly record struct AttackLog(string Nickname, bool IsMine, bool IsKo);
