namespace GameLib.Tests;

/// <summary>What friends do with each other, from wherever each happens to be.</summary>
internal sealed class Company(Random luck, Surroundings life)
{
    private static bool IsFree => CanvasMain.instance is { loadSceneName: "" } && !CommonUIInstance.instance.isSceneLoading && !CommonUIInstance.instance.IsCovered
        && MainManager.sceneStete.Value == ESceneStete.Idle && TutorialGuide.instance?.Lit == null;

    /// <returns>What was done; null if there was no way to.</returns>
    public string? Act()
    {
        var others = life.Friends.FindAll(static player => !PlayerInfo.Instance.IsMe(player));
        var friend = others[luck.Next(others.Count)];
        var chat = CommonModulesInstance.instance.netChatClient;
        switch (luck.Next(8))
        {
            case 0 when chat.isConnected:
                chat.SendChat(new SendChat(life.Words(), 0));
                return "speaks to all";
            case 1 when chat.isConnected:
                chat.SendChat(new ReqWhisp(friend, life.Words(), 0));
                return "whispers";
            case 2 when !CommonUIInstance.instance.IsCovered:
                CommonUIInstance.instance.userDetailInfo.Set(friend);
                return "looks at a friend's card";
            case < 6 when FindRoom() is { currInvitationFriendSn: 0 } room:
                room.CreateDuelRoom(friend, ENetRoomType.Duel_Friendly);
                return "asks a friend to a duel";
            case > 4 when IsFree:
                // All want the same at the same time.
                CanvasMain.instance!.SetUIActive(life.Wish == "Royal" ? EMAIN_UI_TYPE.BATTLE_ROYAL : EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
                return $"goes to meet the others: {life.Wish}";
            default:
                return null;
        }
    }

    private static PvpDuelRoom? FindRoom() => World.Current.Scenes.Loaded.SelectMany(static scene => scene.Roots).Select(static root => root.GetBelow<PvpDuelRoom>()).FirstOrDefault(static room => room != null);
}
