/*
 * Shows the friends' screen empty, then filled by a fake server, and then on the tab for new
 * friends. Build opens the main scene and its steps act through Screen, which looks the screen up
 * at each use, since it is null until the scene has loaded. Tab and Press click real buttons
 * inside it, and FriendServer makes up the twelve players behind the lists.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The friends' screen: without any friends, with many, and with players who could become friends.</summary>
public sealed class FriendsScene : TestScene
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    private static MainUIFriend? Screen => World.Current.Scenes.Find("Friend")?.GetBelow<MainUIFriend>();

    public override void Build()
    {
        Player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        ContentInfo.Instance.inApp.isPamphletView = false;
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("02.Main");
        Step("nobody", static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.FRIEND));
        Step("is there", static () => { });
        Step("many", static () =>
        {
            // Installed only now, so the step before could show the screen without friends. The
            // list is asked for again, and the callback refills the screen when the answer is in.
            ANetManager.Instance.transport = new FriendServer();
            CommonUIInstance.instance.popup.ForceExit();
            Player.SetFriendInfo("f", "", static () => Screen!.ScrollRefill());
        });
        // Player 3 has the lowest number among those whose lastTs is 0, and is expected to be
        // selected without a click.
        Step("dance", static () => { }, static () => Screen!.select.sn == 3);
        Step("another", static () => Press("Players", 2));
        Step("poses", static () => { });
        Step("new friends", static () => Tab(1));
        Step("wait", static () => { });
    }

    private static void Tab(int number) => Screen!.Object.GetBelow<TabBar>()!.Object.Children[0].Children[number].Get<Button>()!.Click();

    private static void Press(string place, int cell) => Screen!.Object.Find(place)!.GetBelow<ListView<ItemFriend>>()!.Find(cell)!.Object.GetBelow<Button>()!.Click();

    /// <summary>Knows twelve players, some of them friends.</summary>
    private sealed class FriendServer : IApiTransport
    {
        private static readonly string[] names = ["달빛", "춤추는고양이", "아주아주긴이름을가진댄서", "Neo", "별이", "민트초코"];

        public Task<ApiReply> Send(ApiCall call) => Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, WireJson.Write<object>(Answer(call.Address))));

        /// <summary>
        /// The list request gets the numbers 1 to 12; any other request gets the details of all
        /// twelve players.
        /// </summary>
        private static FAck Answer(string address) => address.EndsWith("friend/list")
            ? new FNetProtocol.GetFriendInfo.Ack { friends = [.. Enumerable.Range(1, 12).Select(static sn => (long)sn)] }
            : new FNetProtocol.GetOtherInfo.Ack { others = [.. Enumerable.Range(1, 12).Select(Other)] };

        /// <summary>
        /// Derives varied players from the number: player 1 has grade 12, 90,000 exp and was last
        /// there 20,000 seconds ago, while player 12 has grade 1, 7,500 exp and a lastTs of 0.
        /// Names repeat after six.
        /// </summary>
        private static SOtherInfo Other(int sn) => new()
        {
            sn = sn,
            lastTs = sn % 3 == 0 ? 0 : ANetManager.Instance.unixTimeStamp - sn * sn * 20_000L,
            bSend = sn % 2,
            avatar = new SAvatarInfo { nick = names[sn % names.Length], sex = sn % 2 == 0 ? "m" : "f", grade = 13 - sn, exp = 90000 / sn, e = sn, k = sn % 3 },
        };
    }
}
