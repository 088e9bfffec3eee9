namespace GameLib.Wire;

/// <summary>A player's result in a duel. The change of battle points is negative for a loss.</summary>
public sealed record SPvpGameResultInfo(
    long Sn, byte Rank, uint Score, byte Perfect, byte Great, byte Cool, ushort Exp, ushort ExpBonus, ushort Den, ushort DenBonus, short Bsp) : IWireArray;
