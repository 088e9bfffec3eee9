namespace GameLib.Tests;

/// <summary>Two people share a computer. They press whatever the launcher offers, in any order, and then each wants to dance.</summary>
public sealed class TwoAtOneComputerTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private const int orders = 100;

    private static readonly string[] people = ["하나", "둘째"];

    /// <summary>What somebody presses who wants to dance: the first of them that is there.</summary>
    private static readonly string[] toDance = ["button_primary", "Logout", "None", "Agree to all", "Sign up", "Platform", "Guest", "Skip"];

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
        for (var order = 0; order < orders; order++)
        {
            var (luck, folder, address) = (Chance.Of(order), Directory.CreateTempSubdirectory("encore-two").FullName, "http://friend:1");
            server.Server.World.Store.Run($"DELETE FROM player WHERE sn > 0");
            steps.Clear();
            Start();
            for (var press = luck.Next(40); press > 0; press--)
            {
                if (luck.Next(8) == 0)
                {
                    // Once, it is another one.
                    if (luck.Next(3) == 0) address = "http://moved:1";
                    Start();
                }
                var (nick, buttons) = (people[luck.Next(2)], Buttons());
                var any = buttons.FindAll(static button => button.Object.Name is not ("choice" or "Skip"));
                // Otherwise hardly anybody would come in.
                if ((luck.Next(2) == 0 || any.Count == 0 ? Choose(buttons, nick, NumberOf(nick) != 0) : any[luck.Next(any.Count)]) is { } button) Press(nick, button);
                Wait(luck.Next(20));
            }
            foreach (var nick in (string[])[.. people, people[0]])
            {
                var number = NumberOf(nick);
                Start();
                for (var press = 0; Dancer != nick; press++)
                {
                    Assert.True(press < 200, $"{order}: {nick} never dances after {string.Join(" | ", steps)}");
                    if (Choose(Buttons(), nick, number != 0) is { } button) Press(nick, button);
                    Wait(5);
                }
                if (number != 0) Assert.Equal(number, PlayerInfo.Instance.playerSN);
            }
            Directory.Delete(folder, recursive: true);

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

    /// <summary>Whoever has a dancer makes no other one, and nobody takes a button with somebody else's name.</summary>
    private static Button? Choose(List<Button> buttons, string nick, bool hasDancer)
    {
        // The game may have ended before it knew the dancer's name.
        var ways = hasDancer ? ["This one", "button_close", .. toDance] : toDance;
        return buttons.Find(button => NamesOn(button).Contains(nick)) ?? ways.Select(way => buttons.Find(button => button.Object.Name == way && !people.Any(NamesOn(button).Contains))).FirstOrDefault(static button => button != null);
    }

    private static string NamesOn(Button button) => string.Join(' ', [button.Text, .. button.Object.GetAbove<KnownServerRow>()?.Server!.Accounts.Nicks ?? []]);

    private long NumberOf(string nick) => server.Server.World.Store.Look(store => store.Number($"SELECT sn FROM player WHERE nick = {nick}"));

    private void Press(string nick, Button button)
    {
        steps.Add($"{nick}: {button.Object.Name} {button.Text}");
        foreach (var root in World.Scenes.Active.Roots)
            if (root.GetBelow<TextField>() is { Object.IsVisible: true } field) field.Text = nick;
        if (button.Object.Name == "Enter") Link();
        else if (button.Object.Name == "button_close" && steps.Count % 2 == 0) PressEscape();
        else button.Click();
    }

    /// <summary>Goes in only to link the account.</summary>
    private static void Link()
    {
        var buttons = new List<Button>();
        Ui.option.Show();
        Ui.option.Object.GetAllBelow(buttons);
        var link = buttons.Find(static button => button.Text == LanguageDataTable.GetUILanguage("option_link"));
        if (link is { IsInteractable: true }) link.Click();
        Ui.option.ForceExit();
    }

    /// <summary>What a finger can reach in the launcher now.</summary>
    private List<Button> Buttons()
    {
        var buttons = new List<Button>();
        if (World.Scenes.Active.Name != "01.Launcher") return buttons;
        foreach (var root in World.Scenes.Active.Roots) root.GetAllBelow(buttons);
        Ui.popup.Object.GetAllBelow(buttons);
        return buttons.FindAll(button => button.Object.IsVisible && button.IsInteractable && World.Single<UiInput>().CanReach(button));
    }

    private void Wait(int frames)
    {
        for (var i = 0; i < frames; i++) Frame(0.1f);
        // Bundles are looked for on other threads.
        Thread.Sleep(1);
    }
}
