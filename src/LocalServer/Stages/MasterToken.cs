namespace GameLib.LocalServer;

/// <summary>The token of those who have cleared every stage that there is.</summary>
internal static class MasterToken
{
    public static int LastStage(Call call) => call.Rules.Stages.Keys.Max();

    /// <summary>Gives the token to whoever clears the game's last stage. Tells how many have it then, or 0.</summary>
    public static long Attain(Call call, int stage)
    {
        if (stage != LastStage(call)) return 0;
        call.Dress(call.Avatar(call.Player) with { m = stage });
        return call.Store.Number($"SELECT count(*) FROM record WHERE mode = {(int)PlayMode.Stage} AND stage = {stage}");
    }
}
