namespace GameLib;

/// <summary>
/// Fetches all records of a player at once. It ends in one of two ways: everything is there, or something was refused.
/// </summary>
internal sealed class LoginLoader
{
    /// <summary>What the game can begin without: a chat, the account's own page, and the server's tally of collections.</summary>
    private static readonly string[] dispensable =
    [
        .. ((Type[])[typeof(FNetProtocol.GetChatServerInfo.Req), typeof(FNetProtocol.GetAccountInfo.Req), typeof(FNetProtocol.CollectionCount.Req), typeof(FNetProtocol.CollectionState.Req)])
            .Select(FReq.PathOf),
    ];

    /// <summary>Counts the sign-ins: answers to an earlier one mean nothing to the next.</summary>
    private int run;

    private int missing;
    private Action? completed, refused;

    public void Run(Action callback, Action? failed)
    {
        Abandon();
        var player = PlayerInfo.Instance;
        player.SetBenefit(EBenefitDataType.Empty);
        Action<Action>[] loaders =
        [
            player.SetUserInfo, PlayerInfo.SetPuzzleInfo, player.SetInventoryInfo, player.SetQuestInfo,
            done => player.SetFriendInfo("f", "", done), player.SetEventTower, player.SetTimeQuest, player.SetStarContest,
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
            // A request can be refused at once, and with it all others.
            if (current != run) return;
            load(() => Loaded(current));
        }
        if (current == run) player.SetUserAccountInfo(null);
    }

    /// <summary>Calls nobody back any more.</summary>
    public void Abandon()
    {
        run++;
        (completed, refused) = (null, null);
        if (World.Current.Find<ANetManager>() is { } net) net.Refused -= Refuse;
        PlayerInfo.Instance.Forgotten -= Abandon;
    }

    private void Loaded(int of)
    {
        if (of == run && --missing == 0) End(completed);
    }

    private void Refuse(string path, int code)
    {
        if (dispensable.Contains(path)) return;
        Log.Warning($"The player's records can't be loaded: {path} was refused with {code}");
        End(refused);
    }

    private void End(Action? then)
    {
        Abandon();
        then?.Invoke();
    }
}
