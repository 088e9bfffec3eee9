namespace GameLib;

/// <summary>What clothes cost.</summary>
public static class SAvatarShop
{
    /// <summary>The price of a part, less its sale. In single precision, as the server reckons it.</summary>
    /// <param name="currency">Rubies or vouchers.</param>
    /// <param name="buyType">For good, for some days, or the blueprint alone.</param>
    /// <param name="partsId">The part.</param>
    public static int GetClothItemPrice(EPresentType currency, EPresentType buyType, int partsId)
    {
        var part = AvatarDataTable.GetAvatarParts(partsId);
        var basis = currency == EPresentType.RUBY ? part.price_ruby : part.price_ticket;
        var price = MathF.Ceiling(basis * buyType switch
        {
            EPresentType.PARTS => 6f,
            EPresentType.BLUE_PRINT => 2.5f,
            EPresentType.PARTS_30DAY => 2f,
            _ => 1f,
        });
        return (int)MathF.Ceiling((GamePriceInfo.GetSaleTagInfo(partsId).sale * -0.01f + 1) * price);
    }
}
