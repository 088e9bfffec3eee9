using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The places beside the board that things fly to or come from. The screens set them; they make no difference to the course of a play.</summary>
public sealed class FlightSpots
{
    /// <summary>Where collected mission blocks fly to.</summary>
    public Vector3 msnBlkCollSpot { get; private set; }

    /// <summary>Where the beams of the bonus start.</summary>
    public Vector3 bonusBombGenSpot { get; private set; }

    /// <summary>Where an opponent's blocks come from.</summary>
    public Vector3 npcSkillGenSpot { get; private set; }

    /// <summary>Where souls charge the skill, and its bombs start.</summary>
    public Vector3 perfSkillSrcCollSpot { get; private set; }

    /// <summary>Where the cards of the next dance time lie.</summary>
    public Vector3[] soulSlotPosArray { get; private set; } = [new(-9, 7, 0), new(-8, 7, 0), new(-7, 7, 0)];

    public void SetMissionBlockCollectSpot(Vector3 _pos) => msnBlkCollSpot = _pos with { Z = 0 };

    public void SetBonusBombGenSpot(Vector3 _pos) => bonusBombGenSpot = _pos with { Z = 0 };

    public void SetNpcSkillGenSpot(Vector3 _pos) => npcSkillGenSpot = _pos with { Z = 0 };

    public void SetPerfSkillSourceCollectSpot(Vector3 _pos) => perfSkillSrcCollSpot = _pos with { Z = 0 };

    public void SetDanceSoulCollectSpot(Vector3[] _pos) => soulSlotPosArray = _pos;
}
