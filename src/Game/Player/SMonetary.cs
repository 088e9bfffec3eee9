namespace GameLib;

/// <summary>What the player owns and can spend.</summary>
public sealed class SMonetary
{
    public int den { get; set; }

    /// <summary>Rubies.</summary>
    public int aToken { get; set; }

    public int heart { get; set; }

    /// <summary>How many of each board item, by <see cref="EPuzzleItemType"/>.</summary>
    public List<int> gItems { get; set; } = [0, 0, 0];

    /// <summary>Whether the player can pay; who can't is told.</summary>
    public bool HasRubies(int price, Action? told = null)
    {
        const int notEnough = -102;
        if (aToken >= price) return true;
        var message = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_{0}".With(notEnough));
        CommonUIInstance.instance.popup.SetPopup(message, told);
        return false;
    }

    public void SpendItem(EPuzzleItemType item) => gItems[(int)item] = Math.Max(0, gItems[(int)item] - 1);

    /// <summary>Pays what so many of a kind cost, in the currency that they are sold for.</summary>
    public void UseMonetaryFromCount(EPresentType type, int qty)
    {
        var price = GamePriceInfo.GetPriceToInt(type, qty);
        if (GamePriceInfo.GetCurrency(type, qty) == EPresentType.RUBY) aToken -= price;
        else if (GamePriceInfo.GetCurrency(type, qty) == EPresentType.DEN) den -= price;
    }
}
