namespace GameLib.LocalServer;

/// <summary>
/// The fees of matches that have no result yet. Players get them back if a match ends without one, also after the server
/// was killed.
/// </summary>
internal static class Stakes
{
    /// <summary>How an entry is paid: not at all, with a heart, or with a video advert.</summary>
    public const byte Free = 0, Heart = 1, Film = 2;

    /// <summary>Takes the fee of the asking player, or refuses.</summary>
    /// <param name="call">The call of the player who pays.</param>
    /// <param name="fee">One of the three above.</param>
    /// <param name="film">The video advert that can pay for this kind of match.</param>
    public static void Pay(Call call, byte fee, int film)
    {
        GiveBack(call);
        Refusal.Unless(fee <= Film);
        if (fee == Heart) Hearts.Take(call);
        if (fee == Film) Adverts.Use(call, film);
        if (fee != Free) call.Store.Run($"INSERT INTO stake VALUES ({call.Player}, {fee}, {film})");
    }

    /// <summary>Keeps the fee for good, since the match has a result.</summary>
    public static void Spend(Call call) => call.Store.Run($"DELETE FROM stake WHERE sn = {call.Player}");

    public static void GiveBack(Call call)
    {
        var (fee, film) = call.Store.Row($"SELECT fee, film FROM stake WHERE sn = {call.Player}", static row => (row.GetByte(0), row.GetInt32(1)), default);
        if (fee == Heart) call.Give(EPresentType.HEART, 1);
        if (fee == Film) Adverts.GiveBack(call, film);
        Spend(call);
    }

    /// <summary>Returns all fees that a killed server has left, and how many players had paid.</summary>
    public static int GiveAllBack(World world)
    {
        var players = world.Store.Rows($"SELECT sn FROM stake", static row => row.GetInt64(0));
        foreach (var player in players) GiveBack(new Call(world, player, ""));
        return players.Count;
    }
}
