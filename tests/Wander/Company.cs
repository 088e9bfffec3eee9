namespace GameLib.Tests;

/// <summary>
/// What friends do with each other, from wherever each happens to be. They press the game's own buttons, only more purposefully
/// than anybody who presses them all.
/// </summary>
internal sealed class Company(Random luck, Surroundings life)
{
    /// <summary>How often all friends want to meet at the same moment.</summary>
    private const int BetweenCallsSeconds = 12;

    /// <summary>How long a player waits in a lobby at most.</summary>
    private const double TimeoutSeconds = 30;

    private readonly Witness witness = new(life);
    private int lastCall;
    private double cameAt;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Whether the player can go to another place now.</summary>
    public static bool IsFree => !Ui.IsBusy && MainManager.sceneStete.CurrentValue == ESceneStete.Idle && TutorialGuide.instance?.Lit == null;

    /// <summary>Whether the player sits in a lobby until somebody comes.</summary>
    private static bool IsWaiting => Root.sceneType == ESCENE_TYPE.MAIN && (IsGathering(Root.netDuelConnector) || IsGathering(Root.netRoomConnector));

    /// <summary>Whether a friend has invited the player. Even a player who is resting answers that.</summary>
    public bool IsAsked => IsHere && Ui.roomInvitation.IsOpened();

    private static bool IsHere => ANetManager.Instance.isOnline && Root.sceneType != ESCENE_TYPE.LAUNCHER;

    public void Look()
    {
        if (!IsHere) return;
        witness.Look();
        if (!life.Friends.Contains(PlayerInfo.Instance.playerSN)) life.Note($"{PlayerInfo.Instance.avatar.GetNickname()} dances, and a friend has lost their dancer.");
    }

    /// <returns>What was done; null if friends are of no interest now.</returns>
    public string? Act()
    {
        if (!IsHere) return null;
        if (!IsWaiting) cameAt = life.Played;
        var call = (int)life.Played / BetweenCallsSeconds;
        var isCalled = call != lastCall;
        lastCall = call;
        if (Ui.roomInvitation.IsOpened()) return luck.Next(8) == 0 ? Answer() : "thinks about an invitation";
        if (isCalled || luck.Next(2) == 0) return Meet() ?? Talk();
        return IsWaiting && life.Played - cameAt < TimeoutSeconds ? "waits" : null;
    }

    private static bool IsGathering(LiveSession session) => session.state.CurrentValue is LiveState.Connecting or LiveState.Gathering;

    private string Answer()
    {
        var isWelcome = luck.Next(4) != 0;
        (isWelcome ? Ui.roomInvitation.acceptButton : Ui.roomInvitation.declineButton).Click();
        if (isWelcome) life.Count("acceptances");
        return isWelcome ? "accepts an invitation" : "declines an invitation";
    }

    private string? Meet() => life.Wish switch
    {
        "Duel" => Press<ItemPvpAccessingFriend>() ?? Press<PvpDuelMatchingReady>("Friendly") ?? Go(EMAIN_UI_TYPE.PVP_ONE_VS_ONE),
        "Royal" => Press<ItemPvpAccessingFriend>() ?? Gather() ?? Press<PvpMenuCard>(last: true) ?? Go(EMAIN_UI_TYPE.PVP_MENU),
        "Friend" => luck.Next(3) == 0 ? Befriend() : Press<ItemFriend>() ?? Press<ItemInbox>() ?? Go(luck.Next(2) == 0 ? EMAIN_UI_TYPE.FRIEND : EMAIN_UI_TYPE.INBOX),
        "StarSquare" => Press<StarSquareAvatarUI>() ?? Visit(),
        _ => null,
    };

    /// <summary>
    /// Invites a friend if the player is alone in the party. Otherwise says that the player is ready, or begins the search if the party is
    /// the player's own; null if there is nothing to do.
    /// </summary>
    private string? Gather()
    {
        if (Find<BattleRoyalUserController>().FirstOrDefault() is not { } seats) return null;
        if (seats.IsAlone()) return Press<BattleRoyalMain>("Invite");
        return seats.IsMyReady() ? null : Press<BattleRoyalMain>("Matching");
    }

    private string? Talk()
    {
        var (friend, chat) = (AnyFriend(), Root.netChatClient);
        switch (luck.Next(12))
        {
            case 0 when chat.isConnected:
                chat.SendChat(new SendChat(life.Words(), 0));
                return "speaks to all";
            case 1 when chat.isConnected:
                chat.SendChat(new ReqWhisp(friend, life.Words(), 0));
                return "whispers";
            case 2 when !Ui.IsCovered:
                Ui.userDetailInfo.Set(friend);
                return "looks at a friend's card";
            default:
                return null;
        }
    }

    private string? Befriend()
    {
        if (!IsFree) return null;
        var (friend, all) = (AnyFriend(), PlayerInfo.Instance.friend);
        if (!all.IsFriend(friend))
        {
            NetHelper.AskToBeFriends([friend], "SYS_POPUP_FRINEND_REQUEST");
            return "asks somebody to be friends";
        }
        if (all.unfollowCount <= 0) return null;
        NetHelper.UnfollowFriend(friend);
        return "parts with a friend";
    }

    private static string? Visit()
    {
        if (Root.sceneType != ESCENE_TYPE.MAIN || !IsFree || IsWaiting) return null;
        CanvasMain.instance!.GoToMissionPlace(EMissionType.ObtainHeart);
        return "goes to the plaza";
    }

    private string? Go(EMAIN_UI_TYPE place)
    {
        if (Root.sceneType == ESCENE_TYPE.INGAME && PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.Normal && Press<UIPuzzleExit>() is { } exit) return exit;
        // In a match a message may be the only way back.
        if (Root.sceneType is ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY && Ui.IsCovered)
        {
            Ui.ForceUIExitAll();
            return "closes all windows";
        }
        if (!IsFree) return null;
        if (IsWaiting)
        {
            if (Root.netRoomConnector.waitingRoom != null == (place == EMAIN_UI_TYPE.PVP_MENU) || life.Played - cameAt < TimeoutSeconds) return null;
            EscapeManager.instance.EscapePop();
            return "leaves a lobby";
        }
        switch (Root.sceneType)
        {
            case ESCENE_TYPE.MAIN when IsAt(place):
                return null;
            case ESCENE_TYPE.MAIN:
                CanvasMain.instance!.GoToPlace(place);
                return $"goes to {place}";
            case ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY:
                CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
                return "goes home";
            case ESCENE_TYPE.INGAME when PlayerInfo.Instance.puzzle.gameType == EPuzzlePlayType.Normal:
                EscapeManager.instance.EscapePop();
                return "wants to leave a play";
            default:
                return null;
        }
    }

    private static bool IsAt(EMAIN_UI_TYPE place) => CanvasMain.instance!.loadSceneName is { Length: > 0 } scene && CanvasMain.instance.places.Any(one => one.Type == place && one.Scene == scene);

    private long AnyFriend()
    {
        var others = life.Friends.FindAll(static player => !PlayerInfo.Instance.IsMe(player));
        return others[luck.Next(others.Count)];
    }

    private static List<T> Find<T>() where T : UiPart => World.Current.Scenes.Loaded.SelectMany(static scene => scene.Roots).AllBelow<T>();

    /// <summary>Presses a random button on a part of the screen; null if a finger can't reach any.</summary>
    private string? Press<T>(string name = "", bool last = false) where T : UiPart
    {
        var (parts, input) = (Find<T>(), World.Current.Single<UiInput>());
        var buttons = (last ? parts.TakeLast(1) : parts).Select(static part => part.Object).AllBelow<Button>()
            .FindAll(button => button.Object.Name.Contains(name) && button.Object.IsVisible && button.IsInteractable && input.CanReach(button));
        if (buttons.Count == 0) return null;
        var chosen = buttons[luck.Next(buttons.Count)];
        if (chosen.Object.Name.StartsWith("Present")) life.Count("presents");
        chosen.Click();
        return $"{typeof(T).Name}: {chosen.Object.Name} {chosen.Text}";
    }
}
