namespace GameLib.Tests;

/// <summary>Time zones of all kinds: far ahead, far behind, between the hours, with and without summer time.</summary>
internal static class Zones
{
    private static readonly string[] all =
    [
        "Asia/Seoul", "Pacific/Auckland", "Pacific/Kiritimati", "Pacific/Pago_Pago", "America/New_York", "America/St_Johns", "America/Sao_Paulo",
        "Europe/Berlin", "Africa/Casablanca", "Asia/Kolkata", "Asia/Kathmandu", "Australia/Lord_Howe", "Pacific/Chatham",
    ];

    private static readonly string[] withSummer = ["Pacific/Auckland", "America/New_York", "Europe/Berlin", "Australia/Lord_Howe"];

    public static TimeZoneInfo Any(Random luck) => TimeZoneInfo.FindSystemTimeZoneById(all[luck.Next(all.Length)]);

    public static TimeZoneInfo WithSummer(Random luck) => TimeZoneInfo.FindSystemTimeZoneById(withSummer[luck.Next(withSummer.Length)]);
}
