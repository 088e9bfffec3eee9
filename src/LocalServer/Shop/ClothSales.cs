using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The clothes shop's picks and discounts of the month.</summary>
internal static class ClothSales
{
    private const int Months = 12;

    private readonly record struct SaleRow(string place, int tag, int sale, int firstDay, int lastDay);

    public static List<SSaleTagInfo> Of(GameRules rules, TimeProvider clock, DateOnly month) =>
    [
        .. from pick in Picks(rules, month)
           let row = pick.Row
           select new SSaleTagInfo(
               pick.Cloth, row.sale, row.tag, clock.StartOf(month.AddDays(row.firstDay - 1)), clock.StartOf(month.AddDays(row.lastDay))),
    ];

    /// <summary>The discount on a garment in percent. It holds all month, whatever the tag says.</summary>
    public static int SaleOf(GameRules rules, DateOnly month, int cloth) => Picks(rules, month).FirstOrDefault(pick => pick.Cloth == cloth).Row.sale;

    /// <summary>The garments of the month, for women and for men. In each place the next one has its turn.</summary>
    private static IEnumerable<(SaleRow Row, int Cloth)> Picks(GameRules rules, DateOnly month) =>
        from row in rules.Rows<SaleRow>("server.tableClothSale")
        from clothes in rules.Parts.Values.Where(part => part.dpType == 1 && part.parts == row.place).GroupBy(static part => part.gender)
        select (row, clothes.ElementAt((Months * month.Year + month.Month) % clothes.Count()).partsID);
}
