using World = GameLib.Engine.World;

namespace GameLib.Tests;

/// <summary>
/// What friends do with each other, from wherever each happens to be. They press the game's own buttons, only more purposefully
/// than anybody who presses them all.
/// </summary>
internal sealed class Company(Random luck, Surroundings life)
{
    /// <summary>In seconds. So often all think of each other in the same moment.</summary>
    private const int betweenCalls = 12;

    private readonly List<Button> buttons = [];
    private int lastCall;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static bool IsFree => !Ui.IsBusy && MainManager.sceneStete.Value == ESceneStete.Idle && TutorialGuide.instance?.Lit == null;

    /// <summary>Whether the player sits in a lobby until somebody comes.</summary>
    private static bool IsWaiting => Root.sceneType == ESCENE_TYPE.MAIN && (IsGathering(Root.netDuelConnector) || IsGathering(Root.netRoomConnector));

    /// <returns>What was done; null if friends are of no interest now.</returns>
    public string? Act()
    {
        if (!ANetManager.Instance.isOnline || Root.sceneType == ESCENE_TYPE.LAUNCHER) return null;
        NoteMeetings();
        var call = (int)life.Played / betweenCalls;
        var isCalled = call != lastCall;
        lastCall = call;
        if (Ui.roomInvitation.IsOpened()) return luck.Next(8) == 0 ? Answer() : "thinks about an invitation";
        if (isCalled || luck.Next(8) == 0) return Meet() ?? Talk();
        return IsWaiting && luck.Next(10) != 0 ? "waits" : null;
    }

    private static bool IsGathering(LiveSession session) => session.state.CurrentValue is LiveState.Connecting or LiveState.Gathering;

    private void NoteMeetings()
    {
        if (Root.pvpDuel is { duelState.Value: EDuelConnectState.PuzzlePlay } duel && duel.dualOtherSnList.Any(life.Friends.Contains)) life.Meetings.Add($"duel {Root.netDuelConnector.connInfo.roomID}");
        if (IsGathering(Root.netRoomConnector) && Root.pvpBattleRoyal.sameRoomUsers.Count > 1) life.Meetings.Add($"party {Root.netRoomConnector.connInfo.roomID}");
    }

    private string Answer()
    {
        var isWelcome = luck.Next(4) != 0;
        (isWelcome ? Ui.roomInvitation.acceptButton : Ui.roomInvitation.declineButton).Click();
        return isWelcome ? "accepts an invitation" : "declines an invitation";
    }

    private string? Meet() => life.Wish switch
    {
        "Duel" => Press<ItemPvpAccessingFriend>() ?? Press<PvpDuelMatchingReady>("Friendly") ?? Go(EMAIN_UI_TYPE.PVP_ONE_VS_ONE),
        "Royal" => Press<ItemPvpAccessingFriend>() ?? Press<BattleRoyalMain>(luck.Next(3) == 0 ? "Matching" : "Invite") ?? Press<PvpMenuCard>(last: true) ?? Go(EMAIN_UI_TYPE.PVP_MENU),
        "Friend" => luck.Next(3) == 0 ? Befriend() : Press<ItemFriend>() ?? Press<ItemInbox>() ?? Go(luck.Next(2) == 0 ? EMAIN_UI_TYPE.FRIEND : EMAIN_UI_TYPE.INBOX),
        "StarSquare" => Press<StarSquareAvatarUI>() ?? Visit(),
        _ => null,
    };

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
        if (!IsFree) return null;
        if (IsWaiting)
        {
            if (Root.netRoomConnector.waitingRoom != null == (place == EMAIN_UI_TYPE.PVP_MENU)) return null;
            EscapeManager.instance.EscapePop();
            return "leaves a lobby";
        }
        switch (Root.sceneType)
        {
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

    private long AnyFriend()
    {
        var others = life.Friends.FindAll(static player => !PlayerInfo.Instance.IsMe(player));
        return others[luck.Next(others.Count)];
    }

    /// <summary>Presses one of the buttons on a part of the screen, if there are any that a finger can reach.</summary>
    private string? Press<T>(string name = "", bool last = false) where T : UiPart
    {
        var parts = new List<T>();
        buttons.Clear();
        foreach (var root in World.Current.Scenes.Loaded.SelectMany(static scene => scene.Roots)) root.GetAllBelow(parts);
        foreach (var part in last ? parts.TakeLast(1) : parts) part.Object.GetAllBelow(buttons);
        var input = World.Current.Single<UiInput>();
        buttons.RemoveAll(button => !button.Object.Name.Contains(name) || !button.Object.IsVisible || !button.IsInteractable || !input.CanReach(button));
        if (buttons.Count == 0 || !input.IsOn) return null;
        var chosen = buttons[luck.Next(buttons.Count)];
        chosen.Click();
        return $"{typeof(T).Name}: {chosen.Object.Name} {chosen.Text}";
    }
}
