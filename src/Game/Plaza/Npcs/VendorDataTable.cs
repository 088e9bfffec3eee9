using GameLib.Foundation;

namespace GameLib.Plaza;

/// <summary>Blueprints that the vendor may carry, for women and for men.</summary>
public sealed class VendorDataTable : DataTable<VendorDataTable>, IDataTable<VendorDataTable>
{
    public List<SVendorProduct> tableVendorProduct = [];

    public static VendorDataTable? Load() => ResourcesLoader.LoadTable<VendorDataTable>("vendor");

    /// <summary>Picks different blueprints at random, or all if there are fewer than asked for.</summary>
    public static List<int> GetRandomProduct(bool _is_male, int _count)
    {
        int[] all = [.. instance.tableVendorProduct.Where(row => row.gender == (_is_male ? "m" : "f")).Select(static row => row.id)];
        World.Current.LooksRandom.Shuffle(all);
        return [.. all.Take(_count)];
    }
}
