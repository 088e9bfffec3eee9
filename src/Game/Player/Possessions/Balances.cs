using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The player's balance of everything countable, under readable names.</summary>
public static class Balances
{
    private sealed record Balance(Func<SMonetary, int> Read, Func<SMonetary, int, SMonetary> Add);

    private static readonly Balance packs = new(static money => money.fs, static (money, change) => money with { fs = money.fs + change });

    /// <summary>Everything that is counted. What isn't here can be neither shown nor booked.</summary>
    private static readonly Dictionary<EPresentType, Balance> all = new()
    {
        [EPresentType.DEN] = new(static money => money.d, static (money, change) => money with { d = money.d + change }),
        [EPresentType.RUBY] = new(static money => money.t, static (money, change) => money with { t = money.t + change }),
        [EPresentType.HEART] = new(static money => money.h, static (money, change) => money with { h = money.h + change }),
        [EPresentType.RANKOIN] = new(static money => money.rsc, static (money, change) => money with { rsc = money.rsc + change }),
        [EPresentType.SUPPORT_PACK] = new(static money => money.sp, static (money, change) => money with { sp = money.sp + change }),
        [EPresentType.STYLE_PACK] = packs,
        [EPresentType.EVENT_PACK_01] = packs,
        [EPresentType.EVENT_PACK_02] = packs,
        [EPresentType.EVENT_PACK_03] = packs,
        [EPresentType.PARTS_EXCHANGE_VOUCHER] = new(static money => money.voucher, static (money, change) => money with { voucher = money.voucher + change }),
        [EPresentType.PACK_MILEAGE] = new(static money => money.mileage, static (money, change) => money with { mileage = money.mileage + change }),
        [EPresentType.TOY_HAMMER] = Item(EPuzzleItemType.ToyHammer),
        [EPresentType.YOYO] = Item(EPuzzleItemType.YoYo),
        [EPresentType.GLOVE] = Item(EPuzzleItemType.Glove),
        [EPresentType.EVENT_TICKET] = Material(static () => Inventory.eventTicket, static change => Inventory.eventTicket += change),
        [EPresentType.FABRIC_RED] = Fabric(EPresentType.FABRIC_RED),
        [EPresentType.FABRIC_BLUE] = Fabric(EPresentType.FABRIC_BLUE),
        [EPresentType.FABRIC_GREEN] = Fabric(EPresentType.FABRIC_GREEN),
        [EPresentType.PARTS_REQUISITION] = Material(static () => Inventory.partsRequisition, static change => Inventory.ObtainPartsRequisition(change)),
        [EPresentType.INSTANT_COMPLETE] = Material(static () => Inventory.instantComplete, static change => Inventory.instantComplete += change),
    };

    /// <summary>Shows the player where to get more of something that is missing; returns false if there is nothing to show. <c>Wiring</c> sets it.</summary>
    public static Func<SObtain, bool> showWays { get; set; } = static _ => false;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    extension(SMonetary money)
    {
        public int den => money.d;

        /// <summary>Rubies.</summary>
        public int aToken => money.t;

        public int heart => money.h;

        public bool Has(SObtain cost) => money.BalanceOf(cost.Kind) >= cost.giftValue;

        /// <summary>Whether the player can pay a price. If not, one window says what is missing, and where there is more of it.</summary>
        public bool CanPay(SObtain cost, Action? told = null)
        {
            if (money.Has(cost)) return true;
            if (money.IsShownMore(cost))
            {
                told?.Invoke();
            }
            else
            {
                CommonUIInstance.instance.popup.SetPopup(cost.Kind switch
                {
                    EPresentType.DEN => ApiErrors.TextOf(ApiError.NotEnoughDen),
                    EPresentType.RUBY => ApiErrors.TextOf(ApiError.NotEnoughRubies),
                    _ => TextOf(money.MissingFor(cost)),
                }, told);
            }
            return false;
        }

        /// <summary>Whether the player can't pay a price and has been shown where there is more.</summary>
        public bool IsShownMore(SObtain cost) => !money.Has(cost) && showWays(money.MissingFor(cost));

        private SObtain MissingFor(SObtain cost) => new(cost.Kind, cost.giftValue - money.BalanceOf(cost.Kind));

        /// <summary>How much the player has of something countable; 0 for anything else.</summary>
        public int BalanceOf(EPresentType type) => all.TryGetValue(type, out var balance) ? balance.Read(money) : 0;
    }

    internal static bool IsCounted(EPresentType type) => all.ContainsKey(type);

    /// <summary>Books a gain or a payment of something counted: materials in the inventory, all else in the money that is returned.</summary>
    internal static SMonetary Book(SMonetary money, EPresentType type, int change) => all[type].Add(money, change);

    /// <summary>Says how much is missing of what.</summary>
    public static string TextOf(SObtain missing) =>
        LanguageDataTable.GetUILanguage(missing.Kind == EPresentType.DEN ? "shop_short_den" : "shop_short")
            .With(EnumHelper.TryGetPresentLanguage(missing.Kind, out var name) ? name : "", missing.giftValue);

    private static Balance Item(EPuzzleItemType item) => new(money => money.gItems[(int)item], (money, change) =>
    {
        int[] items = [.. money.gItems];
        items[(int)item] = Math.Max(0, items[(int)item] + change);
        return money with { gItems = items };
    });

    /// <summary>The balance of a material, which is kept in the inventory and not with the money.</summary>
    private static Balance Material(Func<int> read, Action<int> add) => new(_ => read(), (money, change) =>
    {
        add(change);
        return money;
    });

    private static Balance Fabric(EPresentType colour) => Material(() => Inventory.GetFabricCount(colour), change => Inventory.ObtainFabric(colour, change));
}
