/*
 * Shows the launcher's screens one after another, from the choice of a server to the start button.
 * Build keeps the opening from ending, opens the launcher scene and queues steps that call its
 * screens directly. Each step has to close or hide what the one before left open where the
 * launcher doesn't.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The screens that a new player sees before the main menu. No server is asked.</summary>
public sealed class LauncherScreenScene : TestScene
{
    public override void Build()
    {
        // Lets the launcher wait for a server that never answers, so that its opening doesn't end.
        World.Current.Single<Gateway>().Await(new TaskCompletionSource<string>().Task);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.LAUNCHER);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("01.Launcher");
        var launcher = scenes.Active.Find("Launcher")!.GetBelow<CanvasLauncher>()!;
        T Part<T>() where T : class => launcher.Object.GetBelow<T>()!;
        Step("the game's sign", static () => { });
        // Covers two accounts with long names, a long address, and a server without accounts. Both
        // callbacks are empty, so a choice here leads nowhere.
        Step("an unknown address", () => Part<UIKnownServers>().Ask(
        [
            new KnownServer("192.168.0.7:4740", new DateTime(2026, 12, 20), Accounts("무지개빛구름댄서", "뭉게구름위의별")),
            new KnownServer("encore.friends-of-the-dance.example:4740", new DateTime(2026, 11, 2), Accounts("달빛")),
            new KnownServer("", new DateTime(2026, 3, 9), Accounts()),
        ], static _ => { }, static () => { }), () => Part<UIKnownServers>().Object.IsVisible);
        Step("to choose from", static () => { });
        Step("is new", () => Part<UIKnownServers>().Object.IsShown = false);
        Step("the accounts", launcher.ShowLoginUI, () => Part<UILogin>().Object.IsVisible);
        Step("a choice", static () => { });
        Step("one dancer waits", () => Return("무지개빛구름댄서"));
        Step("behind a button", static () => { });
        Step("two of them", () => Return("달빛", "WWWWWWWW"));
        Step("to choose from, too", static () => { });
        // The login has to close first, since the terms are opened by a direct call and not by a
        // login.
        Step("the terms", () =>
        {
            Part<UILogin>().Close();
            launcher.GoToAvatarCreateMenu();
        }, () => Part<LauncherUIProvision>().Object.IsVisible);
        Step("to agree to", static () => { });
        Step("the prelude", () => Part<LauncherUIProvision>().Object.Find("Agree to all")!.Get<Button>()!.Click(), () => Part<LauncherPrelude>().Object.IsVisible);
        Step("in two", static () => { });
        Step("lines", static () => { });
        Step("an avatar", () => Part<LauncherPrelude>().Object.Find("Skip")!.Get<Button>()!.Click());
        Step("to choose", static () => { });
        // Does by hand what creating an avatar would lead to: the creation screen goes, the front
        // comes back, and the name is set before the start button is shown.
        Step("ready to start", () =>
        {
            Part<LauncherUICreate>().Object.IsShown = false;
            launcher.Object.Find("Front")!.IsShown = true;
            PlayerInfo.Instance.avatar.SetNickname("무지개빛구름댄서");
            launcher.ShowReadyToStartUI();
        });
        Step("the main menu", static () => { });

        // Replaces the stored accounts and opens the login again, which then shows one or two
        // dancers.
        void Return(params string[] dancers)
        {
            World.Current.Single<AccountStore>().Values = Accounts(dancers).Values;
            launcher.ShowLoginUI();
        }
    }

    /// <summary>
    /// Zip pairs the first dancer with Guest and the second with Google; a third would be dropped,
    /// and no names give an empty store. For two different names, the visits are noted as 0 and 1.
    /// </summary>
    private static AccountStore Accounts(params string[] dancers)
    {
        var accounts = new AccountStore();
        foreach (var (kind, dancer) in ((AuthTarget[])[AuthTarget.Guest, AuthTarget.Google]).Zip(dancers))
        {
            accounts.Begin(kind, dancer);
            accounts.NoteVisit(kind, dancers.IndexOf(dancer), dancer);
        }
        return accounts;
    }
}
