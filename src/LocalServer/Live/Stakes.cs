namespace GameLib.LocalServer;

/// <summary>
/// What players paid to enter a match. It lies on the table until the match has a result: whoever never got one gets it
/// back, also when the server was killed in between.
/// </summary>
internal static class Stakes
{
    /// <summary>How an entry is paid, as the clients say it.</summary>
    public const byte Free = 0, Heart = 1, Film = 2;

    /// <summary>Takes the fee of the asking player, or refuses.</summary>
    /// <param name="call">Of the player.</param>
    /// <param name="fee">How it is paid.</param>
    /// <param name="film">The film that may pay for this kind of match.</param>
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
