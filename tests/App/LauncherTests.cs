/*
 * Leads players through the launcher against the fixture's server. Every test gives the gateway
 * the server's address and defines the scenes before it opens the launcher; stores, accounts or a
 * transport that refuses requests are also put in place before that. From then on the tests wait
 * with Until and act through Find, Press and PressUntil, which look for buttons by the names of
 * their objects. The outcome is read from the player, the account stores and the windows.
 */
using System.Numerics;

namespace GameLib.Tests;

/// <summary>Somebody new presses whatever the launcher offers, while one of its requests is refused for some time.</summary>
public sealed class LauncherTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    /// <summary>
    /// Press clicks what Find returns for these names. Their order has no effect, because Find goes
    /// by the order of the buttons in the scene.
    /// </summary>
    private static readonly string[] ways = ["Guest", "Agree to all", "Skip", "Sign up", "Enter", "Retry"];

    [Theory]
    [InlineData("launcher/check", "하나")]
    [InlineData("user/exists", "둘째")]
    [InlineData("user/signup", "셋째")]
    [InlineData("quest/curr", "넷째")]
    public void ARefusalNeverEndsTheWayIn(string path, string name)
    {
        var net = ANetManager.Instance;
        var transport = new RefusingTransport(net.transport) { Path = path };
        net.transport = transport;
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        Until(static () => World.Current.Scenes.Active.Name == "01.Launcher", "the launcher opens");
        var frames = 0;
        Until(() =>
        {
            if (++frames % 20 == 0) Press(name);
            // Two refusals are needed before the request is let through, so the launcher has to
            // survive a failed retry as well.
            if (transport.Refusals > 1) transport.Path = null;
            // Somebody new is led from the menu into the first story.
            return FrontPage.instance?.buttons.Object.IsVisible == true || StoryManager.instance != null;
        }, $"the main menu, with {path} refused");
        // Without this the test could pass though the request was never made.
        Assert.True(transport.Refusals > 1);
    }

    [Fact]
    public void WhoCreatesADancerIsNotStoppedByAnotherWindowThatSignsOut()
    {
        var path = Path.Combine(Folder, "shared");
        // The same store goes to the account store and to this variable, so that it can be saved
        // below and its file opened a second time.
        var accounts = World.Single<AccountStore>().Values = new LocalStore(path);
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        Until(() => Find("Platform") != null, "the launcher opens");
        Find("Platform")!.Click();
        // The condition is tested before each press, so Sign up is still unpressed when this
        // returns.
        PressUntil("", () => Find("Sign up") != null, "a dancer can be created");
        accounts.Save();
        // Stands for the other window: a second store on the same file that sets this key to 0
        // after the first was saved.
        using (var other = new LocalStore(path)) other.Set("GOOGLE_AUTHENTICATED", 0);
        PressUntil("두창문", static () => PlayerInfo.Instance.avatar.GetNickname() == "두창문", "the dancer is there");
    }

    [Fact]
    public void WhoComesBackToTheirAvatarGetsTheMessagesTheyChose()
    {
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        GameScenes.Define(World.Scenes);
        var messages = CommonModulesInstance.instance.notificationCore;
        // The state is cleared before each visit, so the 3 at the end must come from the second
        // one. Sign up is never pressed, which leaves the player without an avatar both times.
        for (var visit = 0; visit < 2; visit++)
        {
            // Forgets the choice, as a restart of the game does.
            messages.SetPushState(0);
            // The second visit starts in a launcher too, so the scene itself is compared and not
            // its name.
            var former = World.Scenes.Active;
            CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
            Until(() => World.Scenes.Active != former, "the launcher opens");
            PressUntil("", () => Find("Sign up") != null, "an avatar can be created");
        }
        Assert.Equal(3, messages.GetPushState());
    }

    /// <summary>
    /// A server has moved to an address where another one was before. When asked which known server this is, the player first picks a wrong
    /// one, whose account must then not be kept for this server.
    /// </summary>
    [Fact]
    public void AServerAtANewAddressFindsItsPlayerAgain()
    {
        using var player = Join("이사했네");
        var files = World.Single<AccountFiles>();
        // Four stores, one for each address. Only the first holds the id of the player who joined
        // above. The last two share an account, as if the former server's account were left behind
        // at the address where the new one now stands.
        foreach (var (address, nick, id) in ((string, string, string)[])[("http://old:1", "이사했네", player.GuestId),
            ("http://other:1", "딴사람", "of another server"), ("http://former:1", "떠난이", "of the former server"),
            ("http://new:1", "떠난이", "of the former server")])
        {
            using var accounts = new AccountStore { Values = new LocalStore(files.Open(address, Folder)) };
            accounts.Begin(AuthTarget.Guest, id);
            accounts.Values.Set(AccountStore.Kind, (int)AuthTarget.Guest);
            accounts.NoteVisit(AuthTarget.Guest, 1, nick);
        }
        World.Single<AccountStore>().Values = new LocalStore(files.Open("http://new:1", Folder));
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        GameScenes.Define(World.Scenes);
        // The player has meanwhile used another kind of account on another server.
        World.Single<LocalStore>().Set(AccountStore.Kind, (int)AuthTarget.Google);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        // The account left at this address is tried first and fails, which brings up the message
        // before the question.
        LearnOfMistake();
        foreach (var nick in (string[])["딴사람", "이사했네"])
        {
            Until(() => Find("This one") != null, "the question");
            // Single and ToDictionary also demand that each row has exactly one nick and that no
            // two rows share it.
            var rows = World.Scenes.Active.Roots.SelectMany(Rows).Where(static row => row.Object.IsVisible).ToDictionary(static row => row.Server!.Accounts.Nicks.Single());
            Assert.DoesNotContain("떠난이", rows.Keys);
            rows[nick].Object.GetBelow<Button>()!.Click();
            if (nick == "딴사람") LearnOfMistake();
        }
        Until(() => Find("Enter") != null, "the way in");
        Assert.Equal(player.Number, PlayerInfo.Instance.playerSN);
        Assert.Equal(["이사했네"], World.Single<AccountStore>().Nicks);
        Assert.Contains("떠난이", files.Others().SelectMany(static server => server.Accounts.Nicks));

        // The wrong account must be gone from the store while the message is still open.
        void LearnOfMistake()
        {
            Until(static () => CommonUIInstance.instance.popup.IsOpen, "the mistake");
            Assert.Empty(World.Single<AccountStore>().Dancers);
            CommonUIInstance.instance.popup.btnSingleOk.Click();
        }

        static List<KnownServerRow> Rows(SceneObject root) => root.AllBelow<KnownServerRow>();
    }

    /// <summary>
    /// A player opens a server without a dancer there, and is told once where the dancer is: at home or on a friend's server. Nothing is
    /// said if the server at home still has a dancer.
    /// </summary>
    [Theory]
    [InlineData(null, "http://friend:1", null, "이 컴퓨터에 그대로 있어요")]
    [InlineData("http://friend:1", null, null, "(friend:1)")]
    [InlineData("http://friend:1", null, "an account", null)]
    public void WhoseDancerIsElsewhereLearnsOfItOnce(string? there, string? here, string? kept, string? told)
    {
        File.WriteAllText(Path.Combine(Folder, HomeServer.DataFile), "");
        var files = World.Single<AccountFiles>();
        // A null address means the server at home.
        using (var accounts = new AccountStore { Values = new LocalStore(files.Open(there, Folder)) })
        {
            accounts.Begin(AuthTarget.Guest, "of the other server");
            accounts.NoteVisit(AuthTarget.Guest, 1, "달빛");
        }
        World.Single<AccountStore>().Values = new LocalStore(files.Open(here, Folder));
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        var own = World.Single<OwnServer>();
        // The lookup at home gives kept for any id: null lets the message appear, an account keeps
        // it away.
        if (here == null) (own.Address, own.FindAccount) = (server.Server.Address, _ => kept);
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        var popup = CommonUIInstance.instance.popup;
        if (told != null)
        {
            Until(() => popup.IsOpen, "the message");
            Assert.Equal((true, true, null), (popup.text.StartsWith("달빛님은"), popup.text.Contains(told), Find("Guest")));
            PressEscape();
        }
        // The launcher is looked at twice, once after the message and once after a return, so a
        // repeated message would be noticed. With told null it must not appear at all.
        for (var visit = 0; visit < 2; visit++)
        {
            Until(() => Find("Guest") != null, "the ways in");
            Assert.False(popup.Object.IsShown);
            var former = World.Scenes.Active;
            GameMasterInstance.ReturnToLauncher();
            Until(() => World.Scenes.Active != former, "the launcher opens anew");
        }
    }

    /// <summary>
    /// A player copies only the server's file from another machine. The game was opened on this machine before, so it has an account that
    /// this file doesn't know.
    /// </summary>
    [Fact]
    public void ASavedGameOfAnotherMachineBringsItsDancer()
    {
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        using var player = Join("이사왔네");
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        var own = World.Single<OwnServer>();
        (own.Address, own.FindAccount) = (server.Server.Address, server.Server.FindAccount);
        // This id is not one of the server's. The launcher can only reach the joined player if it
        // takes the account from FindAccount instead.
        World.Single<AccountStore>().Begin(AuthTarget.Guest, "of this machine");
        UserAuth.SaveAuthTarget(AuthTarget.Guest);
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        Until(() => Find("Enter") != null, "the way in");
        Assert.Equal(player.Number, PlayerInfo.Instance.playerSN);
    }

    [Fact]
    public void TheSignStandsBetweenItsDancersInAWideWindow()
    {
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        GameScenes.Define(World.Scenes);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
        Until(() => Find("Guest") != null, "the launcher opens");
        World.Single<Display>().Size = new Vector2(2560, 1080);
        Frame();
        var eye = World.Scenes.Active.GetBelow<StageCamera>()!.Object.Get<Camera>()!;
        // Only the horizontal positions count: dancers at 800 and 1760 average 1280, the middle of
        // 2560.
        var places = World.Scenes.Active.Roots.Where(static root => root.Name == "Dancer").Select(dancer => eye.ToScreen(dancer.Position).X).ToArray();
        Assert.Equal(2, places.Length);
        // The camera drifts a little.
        Assert.Equal(2560 / 2, places.Average(), 60f);
    }

    private ServerPlayer Join(string nick)
    {
        // Waiting with Until keeps frames running while the server answers. A failed join also
        // counts as completed, and GetResult then throws its error.
        var joining = server.Join(nick);
        Until(() => joining.IsCompleted, "the player");
        return joining.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Starts its count anew on each call, so the first press comes on the twentieth failed check.
    /// </summary>
    private void PressUntil(string name, Func<bool> condition, string what)
    {
        var frames = 0;
        Until(() =>
        {
            if (condition()) return true;
            if (++frames % 20 == 0) Press(name);
            return false;
        }, what);
    }

    /// <summary>
    /// Confirms an open message. Otherwise types the player's name where there is a field for it, and presses the topmost button that leads
    /// on.
    /// </summary>
    private void Press(string name)
    {
        var popup = CommonUIInstance.instance.popup;
        if (popup.IsOpen)
        {
            (popup.btnSingleOk.Object.IsVisible ? popup.btnSingleOk : popup.btnDoubleOk).Click();
            return;
        }
        foreach (var root in World.Scenes.Active.Roots)
            if (root.GetBelow<TextField>() is { Object.IsVisible: true } field) field.Text = name;
        Find(ways)?.Click();
    }

    /// <summary>The topmost button with one of the names.</summary>
    private Button? Find(params string[] names)
    {
        var buttons = World.Scenes.Active.Roots.AllBelow<Button>();
        // Gives null when nothing matches, so tests also use it to ask whether a button is there.
        // Names must match exactly.
        return buttons.FindLast(button => button.Object.IsVisible && button.IsInteractable && names.Contains(button.Object.Name));
    }
}
