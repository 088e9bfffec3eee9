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
        var both = PlayerInfo.Countdown(2, callback);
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

    public float GetBenefit(ECollectionBenefitType _type) => collectionBenefit.Get(_type);

    /// <summary>Overrides a benefit until the collections are evaluated again.</summary>
    public void SetTempBenefit(ECollectionBenefitType _type, int _value) => collectionBenefit = collectionBenefit.With(_type, _value);

    public void RefreshCollectionBenefit() => collectionBenefit = CollectionDataTable.GetCollectionBenefit();

    /// <summary>Evaluates the collections and claims benefits that the server hasn't granted yet.</summary>
    public void IsCollectionComplete()
    {
        RefreshCollectionBenefit();
        if (Enum.GetValues<ECollectionBenefitType>().Any(IsToBeGranted)) GetCollectionReward();
    }

    private bool IsToBeGranted(ECollectionBenefitType type)
    {
        var sum = GetBenefit(type);
        if (sum == 0) return false;
        var at = IndexOf((int)type);
        // A set whose rented part is gone keeps its reward, so the server may have granted more.
        return at < 0 || buff[at].buffA < sum;
    }

    private void GetCollectionReward() => ANetManager.CollectionReward(answer =>
    {
        if (answer == null) return;
        Possessions.Instance.Book(answer.obtains);
        completed?.Invoke(answer.colIds, answer.obtains);
        AddServerCollectionBenefit(answer.buffs);
        if (answer.buffs.Exists(static buff => buff.buffT == (int)ECollectionBenefitType.AddHeartMax)) ANetManager.GetPlayerBalance(static () => { });
    });

    /// <summary>Benefits of a new kind are left out; they come with the next sign-in.</summary>
    private void AddServerCollectionBenefit(List<SCollectionBuff> granted)
    {
        foreach (var more in granted)
            if (IndexOf(more.buffT) is >= 0 and var at)
                buff[at] = buff[at] with { buffA = buff[at].buffA + more.buffA };
    }

    private int IndexOf(int type) => buff.FindIndex(row => row.buffT == type);
}
