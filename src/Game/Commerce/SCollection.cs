/*
 * Keeps the counts and states that SetCollection fetches with two separate requests, and looks up
 * benefits in buff, which SetCollection leaves untouched.
 */
namespace GameLib;

/// <summary>The player's collected costumes and what they give.</summary>
public sealed class SCollection
{
    /// <summary>The benefits that the server has granted.</summary>
    public List<SCollectionBuff> buff { get; set; } = [];

    public SCollectionPartsCount ownPartsCount { get; private set; }

    public List<SCollectionState> state { get; private set; } = [];

    public void SetCollection(Action? callback)
    {
        // Both answers share this countdown, so they may arrive in either order.
        var both = PlayerInfo.Countdown(2, callback);
        ANetManager.GetCollectionCount(counts =>
        {
            ownPartsCount = counts;
            both();
        });
        ANetManager.GetCollectionState(states =>
        {
            if (states == null) return;
            state = states;
            both();
        });
    }

    /// <summary>
    /// The first row of the type decides; further rows of that type aren't added up.
    /// </summary>
    public float GetBenefit(ECollectionBenefitType _type) => buff.Find(row => row.buffT == (int)_type).buffA;
}
