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

    /// <summary>The names that the zones have on Windows. .NET can't translate them here, since it runs without culture data.</summary>
    private static readonly Dictionary<string, string> windows = new()
    {
        ["Asia/Seoul"] = "Korea Standard Time",
        ["Pacific/Auckland"] = "New Zealand Standard Time",
        ["Pacific/Kiritimati"] = "Line Islands Standard Time",
        ["Pacific/Pago_Pago"] = "UTC-11",
        ["America/Los_Angeles"] = "Pacific Standard Time",
        ["America/New_York"] = "Eastern Standard Time",
        ["America/St_Johns"] = "Newfoundland Standard Time",
        ["America/Sao_Paulo"] = "E. South America Standard Time",
        ["Europe/Berlin"] = "W. Europe Standard Time",
        ["Africa/Casablanca"] = "Morocco Standard Time",
        ["Asia/Kolkata"] = "India Standard Time",
        ["Asia/Kathmandu"] = "Nepal Standard Time",
        ["Australia/Lord_Howe"] = "Lord Howe Standard Time",
        ["Pacific/Chatham"] = "Chatham Islands Standard Time",
    };

    /// <param name="name">The usual name of the zone, or the one that this system has for it.</param>
    public static TimeZoneInfo Find(string name) => TimeZoneInfo.FindSystemTimeZoneById(OperatingSystem.IsWindows() ? windows.GetValueOrDefault(name, name) : name);

    public static TimeZoneInfo Any(Random luck) => Find(all[luck.Next(all.Length)]);

    public static TimeZoneInfo WithSummer(Random luck) => Find(withSummer[luck.Next(withSummer.Length)]);
}
