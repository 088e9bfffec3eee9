using System.Text.Json;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>What the player has put together for a running contest, one of each kind. It waits on this machine until it is entered.</summary>
public static class ContestOutfits
{
    private sealed record Kept(int Contest, SAvatarInfo Outfit);

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>The outfit for a contest; empty if the player hasn't dressed for it.</summary>
    public static SAvatarInfo Of(SContestInfo contest)
    {
        try
        {
            var kept = JsonSerializer.Deserialize<Kept>(Store.GetText(KeyOf(contest), "null"), WireJson.Options);
            return kept?.Contest == contest.aNum ? kept.Outfit : default;
        }
        catch (JsonException e)
        {
            Log.Warning($"The outfit for a contest is unreadable: {e.Message}");
            return default;
        }
    }

    public static void Keep(SContestInfo contest, SAvatarInfo outfit) => Store.Set(KeyOf(contest), JsonSerializer.Serialize(new Kept(contest.aNum, outfit), WireJson.Options));

    private static string KeyOf(SContestInfo contest) => GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.ContestOutfit, contest.aType);
}
