using System.Text.Json;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Shops;

// The basket is stored on this machine until it is bought.
public sealed partial class SAvatarShop
{
    private sealed record Basket(List<int> Items);

    /// <summary>Null until it has been read from the store.</summary>
    private List<int>? basket;

    /// <summary>Called when something has been removed from the basket.</summary>
    public Action? refillShoppingBasket { get; set; }

    public event Action? BasketChanged;

    public EPresentType currShoppingBasketBuyType { get; set; }

    public EPresentType currShoppingBasketCurrencyType { get; set; }

    public List<int> shoppingBasket => basket ??= Read();

    public int shoppingBasketCount => shoppingBasket.Count;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string Key => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ShoppingBasketList);

    /// <summary>The part of the basket that can be bought in the chosen way: no blueprints that the player has.</summary>
    public List<int> BasketFor(EPresentType buyType) => buyType == EPresentType.BLUE_PRINT ? shoppingBasket.FindAll(IsBlueprintForSale) : shoppingBasket;

    public int GetShoppingBasket(int idx) => BasketFor(currShoppingBasketBuyType)[idx];

    /// <summary>The price of each part is rounded separately.</summary>
    public int GetShoppingBasketPrice(EPresentType currency, EPresentType buyType) => BasketFor(buyType).Sum(id => GetClothItemPrice(currency, buyType, id));

    /// <summary>False when the part isn't sold, or is in the basket already.</summary>
    public bool AddShoppingBasket(int partsId)
    {
        if (!IsSold(partsId) || shoppingBasket.Contains(partsId)) return false;
        shoppingBasket.Add(partsId);
        Save();
        return true;
    }

    public void RemoveShoppingBasket(int partsId)
    {
        if (!shoppingBasket.Remove(partsId)) return;
        refillShoppingBasket?.Invoke();
        Save();
    }

    /// <summary>Removes what has been bought.</summary>
    public void RemoveShoppingBasket(List<int> bought)
    {
        if (shoppingBasket.RemoveAll(bought.Contains) > 0) Save();
    }

    /// <summary>Removes parts that the player owns by now.</summary>
    public void DropOwned()
    {
        if (shoppingBasket.RemoveAll(Inventory.IsOwnForGood) > 0) Save();
    }

    /// <summary>Whether the basket contains a part whose blueprint is never sold.</summary>
    public bool IsExistTicketBuyImpossible() => shoppingBasket.Exists(static id => !HasBlueprint(id));

    public static bool IsBlueprintForSale(int partsId) => HasBlueprint(partsId) && !Inventory.IsOwnBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(partsId));

    /// <summary>Whether a part's blueprint is ever sold. Those of the middle grades can only be won.</summary>
    public static bool HasBlueprint(int partsId) => AvatarDataTable.GetAvatarPartsGrade(partsId) is not (1 or 2);

    private static bool IsSold(int partsId) => AvatarDataTable.GetAvatarParts(partsId).dpType == 1;

    private static List<int> Read()
    {
        if (Store.GetText(Key) is not { Length: > 0 } text) return [];
        try
        {
            return [.. (JsonSerializer.Deserialize<Basket>(text, WireJson.Options)?.Items ?? []).Where(IsSold).Distinct()];
        }
        catch (JsonException e)
        {
            Log.Warning($"The basket is unreadable: {e.Message}");
            return [];
        }
    }

    private void Save()
    {
        Store.Set(Key, shoppingBasketCount == 0 ? "" : JsonSerializer.Serialize(new Basket(shoppingBasket), WireJson.Options));
        BasketChanged?.Invoke();
    }
}
