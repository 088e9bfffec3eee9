/*
 * Leads a prepared player through the windows that open over the main menu. Build fills the player
 * data first, opens the main scene and then queues steps that switch the menu's screens or call
 * the shared windows directly. The steps share the player, the menu and the network manager, whose
 * transport is replaced by DayServer on the way and stays replaced. Mail makes the letters for the
 * inbox, and its kinds follow from the number alone, so each run shows the same mix.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Over the main menu: leaflets, the attendance board, the inbox, materials and where to get them, and the help.</summary>
public sealed class GiftScreensScene : TestScene
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static CanvasMain Menu => CanvasMain.instance!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>
    /// Looked up anew at each use, and only valid once the main scene is open, since it searches
    /// below the menu.
    /// </summary>
    private static AttendanceMain Board => Menu.Object.GetBelow<AttendanceMain>()!;

    public override void Build()
    {
        Player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, fp = 900 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, voucher = 12, rsc = 1250, sp = 3 });
        Player.inventory.SetFabric(new SFabric(99, 7, 0), 4);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        // The value is dropped: only what reading the instance sets off counts here, and it comes
        // before the main scene opens.
        _ = Ui;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("02.Main");
        Step("a leaflet", static () => { });
        Step("is read", static () => { }, static () => FrontPage.instance!.pamphlets.Object.IsShown);
        Step("and put away", static () => EscapeManager.instance.EscapePop());
        // The transport must be replaced before the board is shown, so that the board's request
        // gets the answer of DayServer. The condition also makes sure that the leaflets are gone.
        Step("a week is nearly full", static () =>
        {
            ANetManager.Instance.transport = new DayServer();
            Menu.isAttendance = true;
            Menu.SetUIActive(EMAIN_UI_TYPE.ATTENDANCE);
        }, static () => !FrontPage.instance!.pamphlets.Object.IsShown && Board.btnObtain.Object.IsVisible);
        Step("the stamp", static () => Board.btnObtain.Click());
        Step("comes down", static () => { });
        Step("and brings gifts", static () => { }, static () => Ui.obtainWindow.Object.IsShown);
        Step("are taken", static () => Ui.obtainWindow.OnExit(), static () => !Board.Object.IsVisible);
        // From here the day is written straight into the player data, and the board is shown again
        // to pick it up.
        Step("the board", static () =>
        {
            Player.todayAttendance = 11;
            Menu.SetUIActive(EMAIN_UI_TYPE.ATTENDANCE);
        });
        Step("is full", static () =>
        {
            Player.todayAttendance = 29;
            Menu.SetUIActive(EMAIN_UI_TYPE.ATTENDANCE);
        });
        Step("materials", static () =>
        {
            Menu.SetUIActive(EMAIN_UI_TYPE.MAIN);
            Menu.SetUIActive(EMAIN_UI_TYPE.INVENTORY);
        });
        // Clicks the last cell of the grid, so the inventory must hold at least one, and that cell
        // needs a button.
        Step("how to get fabric", static () => Menu.Object.GetBelow<MaterialInventory>()!.Object.GetBelow<GridLayout>()!.Object.Children[^1].Get<Button>()!.Click());
        Step("and vouchers", static () => Ui.itemObtainPath.Set(EPresentType.PARTS_EXCHANGE_VOUCHER));
        Step("help for a screen", static () =>
        {
            Ui.itemObtainPath.ForceExit();
            Ui.help.Set(EHelpTabType.TailorShop);
        });
        Step("and for the puzzle", static () => Ui.help.Set(EHelpTabType.ThreeMatch));
        Step("a late topic", static () => Ui.help.Set(EHelpTabType.NpcBattle));
        Step("an empty inbox", static () =>
        {
            Ui.help.ForceExit();
            MenuRequestController.Instance.Request(ECONNET_API_TYPE.INBOX);
            Menu.SetUIActive(EMAIN_UI_TYPE.INBOX);
        });
        Step("says so", static () => { });
        // The record copy keeps the sender, the times and the category of Mail(0), and replaces
        // only its title and gift.
        Step("a newcomer's letter", static () =>
        {
            Player.mail.mailInfo = [Mail(0) with { titleCode = "inbox_welcome", attachType = 2, attachValue = 30 }];
            Player.mail.SetMailInfoSort("a");
        });
        // Numbers 0 to 98 give 99 letters. The sort has to be asked for again after the list is
        // replaced.
        Step("a full one", static () =>
        {
            Player.mail.mailInfo = [.. Enumerable.Range(0, 99).Select(Mail)];
            Player.mail.SetMailInfoSort("a");
        });
        // "f" is the category that Mail gives to numbers 1, 7, 13 and so on up to 97, which makes
        // 17 of the 99 letters.
        Step("who wants to be a friend", static () => World.Current.Find<MainUIInbox>()?.SetInboxListView("f"));
    }

    /// <summary>
    /// The remainder by 6 picks the kind, by 5 the sender and by 4 whether the letter expires.
    /// Number 13 becomes a friend request from sender -4 that expires 520090 after now, while
    /// number 12 has 0 as its expiry.
    /// </summary>
    private static SMailInfo Mail(int number)
    {
        var now = ANetManager.Instance.unixTimeStamp;
        var mail = new SMailInfo { num = number + 1, sn = -1 - number % 5, sendTs = now, expireTs = number % 4 == 0 ? 0 : now + number * 40000L + 90 };
        (mail.category, mail.attachType, mail.attachValue, mail.titleCode, mail.race) = (number % 6) switch
        {
            0 => ("g", 1, 15000, "inbox_coupon", 1),
            1 => ("f", 0, 0, "inbox_friend_request", 0),
            2 => ("h", 3, 1, "inbox_friend_heart", 0),
            3 => ("g", 10, AvatarDataTable.instance.tableAvatar[number % 60].partsID, "", 0),
            4 => ("g", 99, 1, "inbox_friend_present", 0),
            _ => ("h", 3, 200, "no such key", 0),
        };
        // A letter without a title code carries its title as plain text instead, here a long one.
        if (mail.titleCode.Length == 0) mail.titleText = "생일 축하해요! 오늘 밤 무대에서 함께 춤출 수 있어서 정말 기뻤어요. 다음 콘테스트에서도 꼭 만나요!";
        return mail;
    }

    /// <summary>A fake server that only knows the seventh day of attendance.</summary>
    private sealed class DayServer : IApiTransport
    {
        /// <summary>
        /// The call isn't looked at: whatever is asked, the reply reports error code 0 and day 7
        /// with two gifts.
        /// </summary>
        public Task<ApiReply> Send(ApiCall call) => Task.FromResult(new ApiReply(
            new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" },
            WireJson.Write(new FNetProtocol.Attendance.Ack { day = 7, obtains = [new(20, 1, 0), new(11, 70300201, 0)] })));
    }
}
