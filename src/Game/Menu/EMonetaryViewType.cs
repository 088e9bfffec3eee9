namespace GameLib.Menu;

/// <summary>The counter that a screen wants beside den and rubies.</summary>
public enum EMonetaryViewType
{
    None,
    Heart,
    PartsVoucher,
    SupportPack,
    StylePack,
    Rankoin,
    EventTicket,
}
