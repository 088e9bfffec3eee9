namespace GameLib.Pvp;

/// <summary>A line of a battle's log: the opponent, whether the attack was the player's own, and whether it was a knock-out.</summary>
public readonly record struct AttackLog(string Nickname, bool IsMine, bool IsKo);
