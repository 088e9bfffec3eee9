using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>The item on a card of a pack. A duplicate still shows that item, with the number of vouchers given instead.</summary>
/// <param name="Id">The garment, motion or blueprint; 0 for what comes in numbers.</param>
public readonly record struct PackItem(EPresentType Kind, int Id, int Count, string Name, bool IsNew, bool IsDouble)
{
    public bool IsOfEventPack => Id != 0 && EventPackDataTable.IsEventPackReward(Id);

    public static PackItem Of(in SPackObtain card)
    {
        var (obtain, kind) = (card.obtain, card.obtain.Kind);
        if (kind == EPresentType.PARTS_EXCHANGE_VOUCHER && obtain.src != 0)
        {
            var own = EnumHelper.DifferentiateFromPartsID(obtain.src);
            return new PackItem(own, obtain.src, obtain.giftValue, EnumHelper.GetPresentNameOrCount(own, obtain.src), false, true);
        }
        // A blueprint still has to be sewn, so its name says that it isn't the garment.
        var name = kind == EPresentType.BLUE_PRINT ? EnumHelper.GetPresentNameOrCount(obtain) : EnumHelper.GetPresentNameAndCount(obtain);
        return ObtainRows.IsItem(kind)
            ? new PackItem(kind, obtain.giftValue, 1, name, true, false)
            : new PackItem(kind, 0, obtain.giftValue, name, false, false);
    }
}
