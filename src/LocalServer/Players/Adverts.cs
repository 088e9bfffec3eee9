using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Video adverts that pay for something, each with a waiting time before the next.</summary>
internal static class Adverts
{
    public static List<SAdvState> State(Call call) => [.. AdvertWaits.All.Keys.Select(film => new SAdvState((int)film, Next(call, film)))];

    public static bool IsReady(Call call, EAdsKey film) => Next(call, film) == 0;

    /// <summary>Uses a video advert, or refuses when it comes too early.</summary>
    public static void Use(Call call, EAdsKey film)
    {
        Refusal.Unless(IsReady(call, film), ApiError.TooEarlyForAdvert);
        call.SetNote(NameOf(film), call.Now + AdvertWaits.All[film]);
    }

    /// <summary>Returns an advert that paid for something which never took place. It can be used again at once.</summary>
    public static void GiveBack(Call call, EAdsKey film) => call.SetNote(NameOf(film), call.Now);

    private static long Next(Call call, EAdsKey film) => call.GetNote<long>(NameOf(film)) is var next && call.HasCome(next, AdvertWaits.All[film]) ? 0 : next;

    private static string NameOf(EAdsKey film) => "film" + (int)film;
}
