namespace GameLib.LocalServer;

/// <summary>Counts how often a player lost each stage since the last win. After several losses the plays get easier.</summary>
internal static class Losses
{
    private const string Name = "losses";

    /// <summary>After how many losses in a row help comes.</summary>
    private const int Enough = 3;

    /// <summary>Counts the open play as lost, once, however often the player goes on with it.</summary>
    public static void Count(Call call)
    {
        var stage = (int)call.Store.Number($"SELECT stage FROM play WHERE sn = {call.Player} AND mode = {(int)PlayMode.Stage} AND continues = 0 AND offered = 0");
        if (stage == 0) return;
        var losses = Of(call);
        losses[stage] = losses.GetValueOrDefault(stage) + 1;
        call.SetNote(Name, losses);
    }

    public static void Forget(Call call, int stage)
    {
        var losses = Of(call);
        if (losses.Remove(stage)) call.SetNote(Name, losses);
    }

    /// <summary>Tells for each stage whether it is easier now: 1 for yes.</summary>
    public static Func<int, int> Help(Call call)
    {
        var losses = Of(call);
        return stage => losses.GetValueOrDefault(stage) >= Enough ? 1 : 0;
    }

    private static Dictionary<int, int> Of(Call call) => call.GetNote<Dictionary<int, int>>(Name) ?? [];
}
