/*
 * Keeps one amount per kind of benefit, so that callers can read or replace it by kind.
 * CollectionDataTable.AddBenefit sums by reading with Get and writing through With. With leaves
 * its own value untouched, so the returned copy must be stored.
 */
using GameLib.Wire;
using static GameLib.Wire.ECollectionBenefitType;

namespace GameLib.Player;

/// <summary>The sum of the benefits of the player's collections, kind by kind.</summary>
public record struct SCollectionBenefit(
    float addScore, float addMove, float assemblyMinTime, float disassemblyAddFabric, float addDen, float addExp, float addHeartMax)
{
    /// <summary>
    /// An unlisted kind reads as 0, and With ignores it, so adding 5 to it changes nothing. A new
    /// kind needs an arm in both switches.
    /// </summary>
    public readonly float Get(ECollectionBenefitType kind) => kind switch
    {
        AddScore => addScore,
        AddMove => addMove,
        AssemblyMinTime => assemblyMinTime,
        DisassemblyAddFabric => disassemblyAddFabric,
        AddDen => addDen,
        AddExp => addExp,
        AddHeartMax => addHeartMax,
        _ => 0,
    };

    /// <summary>A copy with another value for one kind of benefit.</summary>
    public readonly SCollectionBenefit With(ECollectionBenefitType kind, float value) => kind switch
    {
        AddScore => this with { addScore = value },
        AddMove => this with { addMove = value },
        AssemblyMinTime => this with { assemblyMinTime = value },
        DisassemblyAddFabric => this with { disassemblyAddFabric = value },
        AddDen => this with { addDen = value },
        AddExp => this with { addExp = value },
        AddHeartMax => this with { addHeartMax = value },
        _ => this,
    };
}
