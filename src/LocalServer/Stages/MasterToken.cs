using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The token of those who have cleared every stage that there is.</summary>
internal static class MasterToken
{
    private const string StarsOf = "master token regained";

    /// <summary>The stars of a player who has won the token back in the running season.</summary>
    public static int Stars(Call call, int bundle) => call.GetNote<int>(StarsOf) == bundle ? FNetProtocol.MasterChallengeInfo.StarsOfToken : 0;

    public static int LastStage(Call call) => call.Rules.Stages.Keys.Max();

    /// <summary>Gives the token to a player who clears the game's last stage. Returns how many have it then, or 0.</summary>
    public static long Attain(Call call, int stage)
    {
        if (stage != LastStage(call)) return 0;
        var look = call.Avatar(call.Player);
        if (look.m != 0) call.SetNote(StarsOf, MasterChallenge.Bundle(call));
        call.Dress(look with { m = stage });
        return call.Store.Number($"SELECT count(*) FROM record WHERE mode = {(int)PlayMode.Stage} AND stage = {stage}");
    }
}
