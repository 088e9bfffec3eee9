/*
 * Books rewards from the server into the local player data, so that money, inventory and avatar
 * match without asking again. The overload for a list feeds the one for a single reward, which
 * chooses by kind where the value goes. Nothing is sent from here.
 */
namespace GameLib;

/// <summary>Puts rewards into the player's hands.</summary>
public partial class ANetManager
{
    /// <summary>Takes over rewards, one after the other. Who has no name yet can't receive any.</summary>
    public static void UpdateObtains(IEnumerable<SObtain> obtains)
    {
        // The order counts: the name is checked again for each reward, and later rewards build on
        // what earlier ones changed.
        foreach (var obtain in obtains) UpdateObtains(obtain);
    }

    public static void UpdateObtains(SObtain obtain)
    {
        var player = PlayerInfo.Instance;
        // The reward is dropped here, not kept for later.
        if (player.avatar.GetNickname().Length == 0) return;
        // What the value means depends on the kind: an amount for currencies, seconds for VIP
        // time, and for rented clothes what is rented, not how long.
        var (money, inventory, value) = (player.monetary, player.inventory, obtain.giftValue);
        // A kind without a case changes nothing and raises no error. The same happens to hearts
        // while their count is negative.
        switch (obtain.Kind)
        {
            case EPresentType.DEN: money.den += value; break;
            case EPresentType.RUBY: money.aToken += value; break;
            // Fewer than none are hearts without end.
            case EPresentType.HEART when money.heart >= 0: money.heart += value; break;
            // The experience must be added before the check for a new level, which would otherwise
            // miss this reward.
            case EPresentType.EXP:
                player.avatar.AddExp(value);
                PlayerLevelManager.LevelUpCheck(null);
                break;
            case EPresentType.EVENT_TICKET: inventory.eventTicket += value; break;
            case EPresentType.RANKOIN: money.rsc += value; break;
            case EPresentType.FASHION_POINT: player.avatar.AddFashionPoint(value); break;
            case EPresentType.PARTS_EXCHANGE_VOUCHER: money.voucher += value; break;
            case EPresentType.PARTS: inventory.ObtainParts(value); break;
            case EPresentType.BLUE_PRINT: inventory.ObtainBlueprint(value); break;
            case EPresentType.FABRIC_RED or EPresentType.FABRIC_BLUE or EPresentType.FABRIC_GREEN:
                inventory.ObtainFabric(obtain.Kind, value);
                break;
            case EPresentType.PACK_MILEAGE: money.mileage += value; break;
            case EPresentType.MOTION: inventory.ObtainMotion(value); break;
            case EPresentType.PARTS_REQUISITION: inventory.ObtainPartsRequisition(value); break;
            case EPresentType.INSTANT_COMPLETE: inventory.instantComplete += value; break;
            case EPresentType.TOY_HAMMER: money.gItems[(int)EPuzzleItemType.ToyHammer] += value; break;
            case EPresentType.YOYO: money.gItems[(int)EPuzzleItemType.YoYo] += value; break;
            case EPresentType.GLOVE: money.gItems[(int)EPuzzleItemType.Glove] += value; break;
            case EPresentType.VIP_FREE_PATH:
                // Counts from the server's present time and replaces the old end. At 1000, a value
                // of 600 gives 1600, whatever was stored before.
                player.vip = Instance.unixTimeStamp + value;
                player.SetBenefit(EBenefitDataType.Vip);
                break;
            case EPresentType.PARTS_7DAY: inventory.AddRentCloth(value, GameConfiguration.WEEK_FOR_SEC); break;
            case EPresentType.PARTS_30DAY: inventory.AddRentCloth(value, GameConfiguration.MONTH_FOR_SEC); break;
            case EPresentType.SUPPORT_PACK: money.sp += value; break;
            case EPresentType.STYLE_PACK: money.fs += value; break;
        }
    }
}
