using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

public sealed class SCollection
{
    private SCollectionBenefit collectionBenefit;

    /// <summary>Receives newly completed collections and their rewards. <c>Wiring</c> sets it.</summary>
    public static Action<List<int>, List<SObtain>>? completed { get; set; }

    /// <summary>The benefits that the server has granted.</summary>
    public List<SCollectionBuff> buff { get; set; } = [];

    public SCollectionPartsCount ownPartsCount { get; private set; }

    public List<SCollectionState> state { get; private set; } = [];

    public void SetCollection(Action? callback)
    {
        var both = PlayerInfo.OnLastCall(2, callback);
        ANetManager.GetCollectionCount(counts =>
        {
            ownPartsCount = counts;
            both();
        });
        ANetManager.GetCollectionState(states =>
        {
            state = states ?? [];
            both();
        });
    }

    /// <summary>What the server has granted stays, even if parts of the collection are taken apart.</summary>
    public float GetBenefit(ECollectionBenefitType _type) => Math.Max(collectionBenefit.Get(_type), Granted(_type));

    /// <summary>Overrides a benefit until the collections are evaluated again.</summary>
    public void SetTempBenefit(ECollectionBenefitType _type, int _value) => collectionBenefit = collectionBenefit.With(_type, _value);

    public void RefreshCollectionBenefit() => collectionBenefit = CollectionDataTable.GetCollectionBenefit();

    /// <summary>Evaluates the collections and claims those that the server hasn't rewarded yet.</summary>
    public void IsCollectionComplete()
    {
        RefreshCollectionBenefit();
        if (HasNewlyComplete) Celebrations.Ask(Celebration.Collection, GetCollectionReward);
    }

    /// <summary>Whether the server has rewarded a collection, which it does once.</summary>
    public bool IsRewarded(int id) => state.Exists(known => known.ColId == id && known.Done != 0);

    private bool HasNewlyComplete => Enum.GetValues<ECollectionType>().SelectMany(CollectionDataTable.GetCollectionFromType).Any(IsToBeRewarded);

    private bool IsToBeRewarded(SCollectionInfo row) => CollectionDataTable.IsCollectionComplete(row) && !IsRewarded(row.id);

    private float Granted(ECollectionBenefitType type) => IndexOf((int)type) is >= 0 and var at ? buff[at].buffA : 0;

    private void GetCollectionReward(Action done)
    {
        // An earlier check may have claimed the rewards meanwhile.
        if (HasNewlyComplete)
        {
            ANetManager.CollectionReward(answer =>
            {
                if (answer != null) Take(answer);
                done();
            });
        }
        else
        {
            done();
        }
    }

    private void Take(FNetProtocol.CollectionReward.Ack answer)
    {
        state.AddRange(answer.colIds.Select(static id => new SCollectionState(id, 0, Done: 1)));
        Possessions.Instance.Book(answer.obtains);
        completed?.Invoke(answer.colIds, answer.obtains);
        AddServerCollectionBenefit(answer.buffs);
        if (answer.buffs.Exists(static buff => buff.buffT == (int)ECollectionBenefitType.AddHeartMax)) PlayerInfo.Instance.pages.Money.Miss();
    }

    /// <summary>Adds benefits that the server has just granted. Those of a kind that isn't in the list yet come with the next sign-in.</summary>
    private void AddServerCollectionBenefit(List<SCollectionBuff> granted)
    {
        foreach (var more in granted)
        {
            if (IndexOf(more.buffT) is >= 0 and var at)
                buff[at] = buff[at] with { buffA = buff[at].buffA + more.buffA };
        }
    }

    private int IndexOf(int type) => buff.FindIndex(row => row.buffT == type);
}
