using System.Text.Json;

namespace GameLib;

// The basket stays on this machine until it is bought.
public sealed partial class SAvatarShop
{
    private sealed record Basket(List<int> Items);

    /// <summary>Null until it has been read from the store.</summary>
    private List<int>? basket;

    /// <summary>Runs when something has been taken out of the basket.</summary>
    public Action? refillShoppingBasket { get; set; }

    /// <summary>Runs whenever the basket holds something else.</summary>
    public Action? basketChanged { get; set; }

    public EPresentType currShoppingBasketBuyType { get; set; }

    public EPresentType currShoppingBasketCurrencyType { get; set; }

    public List<int> shoppingBasket => basket ??= Read();

    public int shoppingBasketCount => shoppingBasket.Count;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    private static string Key => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ShoppingBasketList);

    public int GetShoppingBasket(int idx) => shoppingBasket[idx];

    /// <summary>Each part is rounded by itself.</summary>
    public int GetShoppingBasketPrice(EPresentType currency, EPresentType buyType) => shoppingBasket.Sum(id => GetClothItemPrice(currency, buyType, id));

    /// <summary>False for what is in it already.</summary>
    public bool AddShoppingBasket(int partsId)
    {
        if (partsId == 0 || shoppingBasket.Contains(partsId)) return false;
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

    public void ClearShoppingBasket()
    {
        basket = [];
        Store.Set(Key, "");
        basketChanged?.Invoke();
    }

    /// <summary>Takes out what the player has come by since, and for blueprints those too: nobody pays twice.</summary>
    public void DropOwned(bool isForBlueprints)
    {
        if (shoppingBasket.RemoveAll(id => Inventory.IsOwnParts(id) && !Inventory.IsRentCloth(id)
                || isForBlueprints && Inventory.IsOwnBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(id))) > 0)
            Save();
    }

    /// <summary>Whether something in the basket has no blueprint to buy.</summary>
    public bool IsExistTicketBuyImpossible() => shoppingBasket.Exists(static id => !HasBlueprint(id));

    /// <summary>The blueprints of the middle grades are won, not sold.</summary>
    public static bool HasBlueprint(int partsId) => AvatarDataTable.GetAvatarPartsGrade(partsId) is not (1 or 2);

    private static List<int> Read()
    {
        if (Store.GetText(Key) is not { Length: > 0 } text) return [];
        try
        {
            return [.. (JsonSerializer.Deserialize<Basket>(text, WireJson.Options)?.Items ?? []).Where(static id => AvatarDataTable.GetAvatarParts(id).partsID != 0).Distinct()];
        }
        catch (JsonException e)
        {
            Log.Warning($"The basket is unreadable: {e.Message}");
            return [];
        }
    }

    private void Save()
    {
        Store.Set(Key, JsonSerializer.Serialize(new Basket(shoppingBasket), WireJson.Options));
        basketChanged?.Invoke();
    }
}
