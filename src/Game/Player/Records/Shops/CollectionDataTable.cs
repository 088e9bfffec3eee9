using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The collections of costumes, and how far the player's wardrobe fulfils them.</summary>
public sealed class CollectionDataTable : DataTable<CollectionDataTable>, IDataTable<CollectionDataTable>
{
    public const string AVATAR_UNIT_TITLE_KEY = "collection_title_{0}", AVATAR_UNIT_BENEFIT_KEY = "collection_benefit_{0}";

    public List<SCollectionInfo> tableCollection = [];

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public static CollectionDataTable? Load() => ResourcesLoader.LoadTable<CollectionDataTable>("collection");

    public static SCollectionInfo GetCollectionInfo(int _id) => instance.tableCollection.Find(row => row.id == _id);

    /// <summary>The collections of a kind that the player's avatar can complete.</summary>
    public static SCollectionInfo[] GetCollectionFromType(ECollectionType _type)
    {
        var others = PlayerInfo.Instance.avatar.IsMale ? "f" : "m";
        return [.. instance.tableCollection.Where(row => row.collectionType == (int)_type && row.gender != others).OrderBy(static row => row.id)];
    }

    public static bool IsCollectionComplete(SCollectionInfo _row) => (ECollectionType)_row.collectionType switch
    {
        ECollectionType.Collect => EEnumsAvatar.enumParts.TryGetValue(_row.parts, out var place) && Inventory.GetCollectionCount(place) >= _row.value,
        ECollectionType.Combo => Array.TrueForAll(GameDataTable.ConvertStringToIntArray(_row.parts), Inventory.IsOwnParts),
        _ => false,
    };

    /// <summary>The sum of the benefits of all completed collections. They are added in the server's order, so that rounding gives the same result.</summary>
    public static SCollectionBenefit GetCollectionBenefit()
    {
        var sum = new SCollectionBenefit();
        var places = GetCollectionFromType(ECollectionType.Collect).OrderBy(static row => EEnumsAvatar.GetEnum(row.parts));
        foreach (var row in places.Concat(GetCollectionFromType(ECollectionType.Combo)).Where(IsCollectionComplete))
            sum = AddBenefit(sum, row.buffType, row.buffValue);
        return sum;
    }

    public static SCollectionBenefit AddBenefit(SCollectionBenefit _sum, int _type, float _value)
    {
        var kind = (ECollectionBenefitType)_type;
        return _sum.With(kind, _sum.Get(kind) + _value);
    }
}
