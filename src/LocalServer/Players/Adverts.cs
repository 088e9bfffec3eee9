namespace GameLib.LocalServer;

/// <summary>Video adverts that pay for something, each with a time to wait after it.</summary>
internal static class Adverts
{
    public const int StylePack = 1, SupportPack = 2, BlackMarket = 3, Stage = 4, Moves = 5, Plaza = 6, Duel = 7;

    /// <summary>The waits in seconds, as the clients count them too.</summary>
    private static readonly int[] waits = [0, 345600, 86400, 7200, 1200, 3600, 7200, 1800];

    public static List<SAdvState> State(Call call) => [.. Enumerable.Range(1, waits.Length - 1).Select(film => new SAdvState(film, Next(call, film)))];

    public static bool IsReady(Call call, int film) => Next(call, film) == 0;

    /// <summary>Uses a video advert, or refuses when it comes too early.</summary>
    public static void Use(Call call, int film)
    {
        Refusal.Unless(IsReady(call, film), ApiError.TooEarlyForAdvert);
        call.SetNote(NameOf(film), call.Now + waits[film]);
    }

    /// <summary>Gives an advert back when what it paid for never took place. It can be used again at once.</summary>
    public static void GiveBack(Call call, int film) => call.SetNote(NameOf(film), call.Now);

    private static long Next(Call call, int film) => call.Note<long>(NameOf(film)) is var next && call.HasCome(next, waits[film]) ? 0 : next;

    private static string NameOf(int film) => "film" + film;
}
