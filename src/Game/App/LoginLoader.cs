/*
 * Loads the records of a player who has just signed in with a fixed set of requests, and reports
 * the outcome through one of two callbacks. Run starts the requests, Loaded counts their answers
 * down, and Refuse gives up when a needed request is refused. The count and the callbacks belong
 * to one sign-in at a time, so a new Run first cancels the one before it.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Packs;
using GameLib.Player;
using GameLib.Plaza;
using GameLib.Progression;
using GameLib.Shops;
using GameLib.Tutorial;
using GameLib.Wire;

namespace GameLib.App;

internal sealed class LoginLoader
{
    /// <summary>Requests that may fail without stopping the sign-in: the chat, the account page and the server's count of collections.</summary>
    private static readonly string[] dispensable =
    [
        FReq.PathOf(typeof(FNetProtocol.GetChatServerInfo.Req)),
        FReq.PathOf(typeof(FNetProtocol.GetAccountInfo.Req)),
        FReq.PathOf(typeof(FNetProtocol.CollectionCount.Req)),
        FReq.PathOf(typeof(FNetProtocol.CollectionState.Req)),
    ];

    /// <summary>Counts the sign-ins, so that answers to an earlier one are ignored.</summary>
    private int run;

    private int missing;
    private Action? completed, refused;

    public void Run(Action callback, Action? failed)
    {
        // Also detaches the handlers of an unfinished sign-in, so that they aren't attached twice
        // below.
        Abandon();
        var player = PlayerInfo.Instance;
        Action<Action>[] loaders =
        [
            player.SetUserInfo, PlayerInfo.SetPuzzleInfo, player.SetInventoryInfo, player.SetQuestInfo,
            done => player.SetFriendInfo(SFriend.GAME_FRIEND_FLAG, "", done), player.SetEventTower, player.SetTimeQuest, player.SetStarContest,
            player.SetEventPack, player.SetChatServerInfo, player.SetDailyMission, player.SetMasterChallenge, player.SetRanker,
            player.SetCollection, player.SetStarSquareHeartState, player.SetSeasonPath, player.SetAdvState, player.SetInAppProduct,
        ];
        (missing, completed) = (loaders.Length, callback);
        refused = failed ?? (static () => GameMasterInstance.ReturnToLauncher(CommonUIInstance.instance.ForceUIExitAll));
        ANetManager.Instance.Refused += Refuse;
        player.Forgotten += Abandon;
        var current = run;
        foreach (var load in loaders)
        {
            // If a request is refused at once, the others are no longer needed.
            if (current != run) return;
            // An answer may come before this call returns, so the full count is set before the
            // loop.
            load(() => Loaded(current));
        }
        // Not counted in missing, so completion doesn't wait for it.
        if (current == run) player.SetUserAccountInfo(null);
    }

    /// <summary>Cancels the sign-in without any callback.</summary>
    public void Abandon()
    {
        run++;
        (completed, refused) = (null, null);
        if (World.Current.Find<ANetManager>() is { } net) net.Refused -= Refuse;
        PlayerInfo.Instance.Forgotten -= Abandon;
    }

    private void Loaded(int of)
    {
        // The run is compared first, so a late answer to an earlier sign-in leaves the count
        // alone. With 18 loaders, 17 answers bring it down to 1 and return; the last makes it 0
        // and goes on.
        if (of != run || --missing > 0) return;
        TutorialGuide.Prepare();
        UserAuth.instance.NoteVisit();
        End(completed);
    }

    private void Refuse(string path, int code)
    {
        if (dispensable.Contains(path)) return;
        Log.Warning($"The player's records can't be loaded: {path} was refused with {code}");
        End(refused);
    }

    private void End(Action? then)
    {
        // Clears both callbacks, but the chosen one was passed in and still runs. It comes last,
        // so it may start a new sign-in.
        Abandon();
        then?.Invoke();
    }
}
