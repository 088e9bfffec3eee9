namespace GameLib.Tests;

/// <summary>Two people share a computer. They press whatever the launcher offers, in any order, and then each wants to dance.</summary>
public sealed class TwoAtOneComputerTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private const int Orders = 100;

    private static readonly string[] people = ["하나", "둘째"];

    /// <summary>The names of the buttons that lead into the game, in the order in which a player prefers them.</summary>
    private static readonly string[] toDance = ["button_primary", "Logout", "None", "Agree to all", "Sign up", "Platform", "Guest"];

    /// <summary>The names of the buttons that lead to an existing dancer. Players who have one press these first.</summary>
    private static readonly string[] toFind = ["This one", "button_close"];

    private readonly List<string> steps = [];

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static string Dancer => PlayerInfo.Instance.avatar.GetNickname();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachFindsTheirOwn(bool isAtHome)
    {
        GameScenes.Define(World.Scenes);
        ANetManager.Instance.transport = new SteadyWay();
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        var own = World.Single<OwnServer>();
        if (isAtHome) (own.Address, own.FindAccount) = (server.Server.Address, server.Server.FindAccount);
        for (var order = 0; order < Orders; order++)
        {
            var luck = Chance.Of(order);
            var folder = Path.Combine(Folder, $"{order}");
            var address = "http://friend:1";
            server.As(0, static call => call.Store.Run($"DELETE FROM player WHERE sn > 0"));
            steps.Clear();
            for (var visit = luck.Next(5); visit > 0; visit--)
            {
                // A friend's server may move to another address.
                if (luck.Next(3) == 0) address = "http://moved:1";
                if (luck.Next(4) == 0) server.Clock.Set(TimeSpan.FromDays(luck.Next(9)));
                if (luck.Next(2) == 0) Dance(people[luck.Next(2)]);
                else Start();
                for (var press = luck.Next(8); press > 0; press--)
                {
                    var (nick, buttons) = (people[luck.Next(2)], Buttons());
                    if (Dancer.Length > 0 && luck.Next(3) == 0) Link();
                    else if (UserAuth.Instance.curAuthTarget == AuthTarget.Google && Dancer.Length > 0 && luck.Next(3) == 0) Delete();
                    else if (buttons.Count > 0) Press(nick, luck.Next(2) == 0 ? buttons[luck.Next(buttons.Count)] : Choose(buttons, nick));
                }
            }
            foreach (var nick in (string[])[.. people, people[0]]) Dance(nick);

            void Dance(string nick)
            {
                var number = NumberOf(nick);
                Start();
                for (var press = 0; Buttons() is var buttons && Dancer != nick; press++)
                {
                    Assert.True(press < 30, $"{order}: {nick} never dances after {string.Join(" | ", steps)}");
                    Press(nick, Choose(buttons, nick));
                }
                Assert.True(number == 0 || number == PlayerInfo.Instance.playerSN, $"{order}: {nick} has another dancer after {string.Join(" | ", steps)}");
            }

            void Start()
            {
                steps.Add($"start at {address}");
                var accounts = World.Single<AccountStore>();
                accounts.Values.Save();
                accounts.Values = new LocalStore(World.Single<AccountFiles>().Open(isAtHome ? null : address, folder), isPrivate: true);
                GameMasterInstance.ReturnToLauncher(Ui.ForceUIExitAll);
                PlayerInfo.Instance.Initialized();
                UserAuth.Instance.SetCurAuthTarget(UserAuth.LoadAuthTarget());
            }
        }
    }

    private static string NamesOn(Button button) => string.Join(' ', [button.Text, .. button.Object.GetAbove<KnownServerRow>()?.Server!.Accounts.Nicks ?? []]);

    /// <summary>The button that the player presses next. It never bears the other player's name.</summary>
    private Button? Choose(List<Button> buttons, string nick)
    {
        var ways = NumberOf(nick) != 0 ? [.. toFind, .. toDance] : toDance;
        return buttons.Find(button => NamesOn(button).Contains(nick))
            ?? ways.Select(way => buttons.Find(button => button.Object.Name == way && !people.Any(NamesOn(button).Contains)))
                .FirstOrDefault(static button => button != null);
    }

    /// <summary>The number of the player with this name; 0 if there is none, or if the account was deleted for good.</summary>
    private long NumberOf(string nick) => server.Server.World.Store.Look(store => store.Number($"SELECT sn FROM player WHERE nick = {nick} AND (leaves = 0 OR leaves > {server.Clock.Seconds})"));

    private void Press(string nick, Button? button)
    {
        steps.Add($"{nick}: {button?.Object.Name} {button?.Text}");
        foreach (var root in World.Scenes.Active.Roots)
            if (root.GetBelow<TextField>() is { Object.IsVisible: true } field) field.Text = nick;
        if (button?.Object.Name == "button_close" && steps.Count % 2 == 0) PressEscape();
        else button?.Click();
    }

    /// <summary>Links the account of the player who is signed in, if that is possible.</summary>
    private void Link()
    {
        steps.Add($"{Dancer} links");
        Ui.option.Show();
        Ui.option.Open(1);
        var buttons = Ui.option.Object.AllBelow<Button>();
        if (buttons.Find(static button => button.Text == LanguageDataTable.GetUILanguage("option_link")) is { IsInteractable: true } link) link.Click();
        Ui.option.ForceExit();
    }

    /// <summary>Deletes the account of the player who is signed in. For a week, the player can still change that decision.</summary>
    private void Delete()
    {
        steps.Add($"{Dancer} leaves");
        ANetManager.AccountDelete(static _ => UserAuth.Instance.Signout(static () => GameMasterInstance.ReturnToLauncher(), false));
    }

    /// <summary>The buttons that can be pressed in the launcher, once there are any; empty when the player has gone on to the menu.</summary>
    private List<Button> Buttons()
    {
        Pass();
        Until(() => World.Scenes.Active.Name == "01.Launcher" ? Reachable().Count > 0 : Dancer.Length > 0, $"something to press after {string.Join(" | ", steps)}", 0.25f);
        Pass();
        return Reachable();

        // Waits for windows that are opening or closing.
        void Pass()
        {
            for (var i = 0; i < 3; i++) Frame(0.25f);
        }
    }

    private List<Button> Reachable()
    {
        if (World.Scenes.Active.Name != "01.Launcher") return [];
        return World.Scenes.Active.Roots.Append(Ui.popup.Object).AllBelow<Button>().FindAll(button =>
            (toDance.Contains(button.Object.Name) || toFind.Contains(button.Object.Name)) && button.Object.IsVisible && button.IsInteractable
            && World.Single<UiInput>().CanReach(button));
    }
}
