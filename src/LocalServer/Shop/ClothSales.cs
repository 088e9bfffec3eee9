using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The clothes shop's picks and discounts of the month.</summary>
internal static class ClothSales
{
    private readonly record struct SaleRow(int clothId, int sale, int tag, int firstDay, int lastDay);

    public static List<SSaleTagInfo> Of(GameRules rules, TimeProvider clock, DateOnly month) => rules.Rows<SaleRow>("server.tableClothSale").ConvertAll(row =>
        new SSaleTagInfo(row.clothId, row.sale, row.tag, clock.StartOf(month.AddDays(row.firstDay - 1)), clock.StartOf(month.AddDays(row.lastDay))));

    /// <summary>In percent. It holds all month, whatever the tag says.</summary>
    public static int SaleOf(GameRules rules, int cloth) => rules.Rows<SaleRow>("server.tableClothSale").Find(row => row.clothId == cloth).sale;
}
