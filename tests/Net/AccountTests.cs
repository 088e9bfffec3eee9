/*
 * Checks how UserAuth signs a player in, out and back in, and when an account is saved or
 * replaced. A FakeServer answers and records the requests, while callbacks write their results
 * into one list that tests compare as a whole, so a missing or extra callback fails too. The
 * Signin helper starts a sign-in and then lets the world run, so that its result is in the list
 * before anything is asserted. A sign-in reports 0 when it succeeds and 1 when it fails.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class AccountTests : GameFixture
{
    private readonly FakeServer server;
    private readonly List<string> heard = [];

    public AccountTests()
    {
        server = new FakeServer().On((IssueGuestId.Req _) => new IssueGuestId.Ack { guestId = "guest" });
        Auth.Init(EOSCode.Editor);
    }

    private static UserAuth Auth => UserAuth.Instance;

    private AccountStore Accounts => World.Single<AccountStore>();

    [Fact]
    public void AGuestIsAskedForOnceAndComesBackByItself()
    {
        // With nothing saved, the callback comes before SigninSilently returns, so the world
        // needn't run first.
        Auth.SigninSilently(isDone => heard.Add($"{isDone}"));
        Assert.Equal(["False"], heard);
        Signin(AuthTarget.Guest);
        Assert.Equal((AuthTarget.Guest, "guest", 1), (UserAuth.LoadAuthTarget(), Auth.userUID, Auth.GetAcntType()));

        ANetManager.Instance.playerSession.token = "t";
        Auth.Signout(null, false);
        Assert.Equal((AuthTarget.None, "", false), (UserAuth.LoadAuthTarget(), Auth.userUID, ANetManager.Instance.isOnline));
        // The guest id outlives the sign-out: this sign-in succeeds without a second request, so
        // server.Calls still holds one at the end.
        Signin(AuthTarget.Guest);
        Auth.SigninSilently(isDone => heard.Add($"{isDone}"));
        Assert.Equal(["False", "0", "0", "True"], heard);
        Assert.Single(server.Calls);
    }

    [Fact]
    public void AGuestWithoutAnIdIsNotSignedIn()
    {
        // Replaces the constructor's answer to the same request.
        server.On((IssueGuestId.Req _) => new IssueGuestId.Ack());
        Signin(AuthTarget.Guest);
        Assert.Equal(["1"], heard);
        Assert.Equal(AuthTarget.None, UserAuth.LoadAuthTarget());
    }

    /// <summary>Without the id nobody could sign in again.</summary>
    [Theory]
    [InlineData(AuthTarget.Guest)]
    [InlineData(AuthTarget.Google)]
    public void NobodyBeginsWithAnAccountThatCantBeSaved(AuthTarget target)
    {
        var file = Path.Combine(Folder, "account.json");
        Accounts.Values = new LocalStore(file);
        // A directory of this name blocks the store's write, so saving fails. It stays empty, so
        // that Delete can remove it before the second try.
        var inTheWay = Directory.CreateDirectory(file + ".new");
        Signin(target);
        Assert.Equal((AuthTarget.None, "계정을 저장할 수 없어요: 폴더에 쓸 수 없어요"), (Auth.curAuthTarget, CommonUIInstance.instance.popup.text));
        inTheWay.Delete();
        Signin(target);
        Assert.Equal(["1", "0"], heard);
        // A second store reads the file anew, which proves that the id has reached the disk and
        // not just memory.
        using (var saved = new AccountStore { Values = new LocalStore(file) }) Assert.Equal(Auth.userUID, saved.IdOf(target));
    }

    /// <summary>After any failure, the next start opens the player that was there before.</summary>
    [Theory]
    [InlineData(0, AuthTarget.Google)]
    [InlineData(19201, AuthTarget.Guest)]
    [InlineData(19202, AuthTarget.Guest)]
    public void ALinkedAccountTakesOverOnlyWhenTheServerAgrees(int code, AuthTarget after)
    {
        Signin(AuthTarget.Guest);
        Auth.NoteVisit();
        // Code 0 stands for success, so the first case is the one where the link is accepted.
        server.Refuse<LinkAccount.Req>(code);
        // A guest can't be linked to a guest account: neither callback may run.
        Auth.SigninAndLinkAccount(AuthTarget.Guest, static _ => Assert.Fail(), static (_, _) => Assert.Fail());
        Auth.SigninAndLinkAccount(AuthTarget.Google, result => heard.Add($"signed in {result}"), (result, target) => heard.Add($"{target} {result}"));
        World.Run(1);
        if (code != 0) CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(1);
        Assert.Equal(["0", "signed in 0", $"Google {code}"], heard);
        Assert.Equal((after, after), (Auth.curAuthTarget, UserAuth.LoadAuthTarget()));
        // A linked account replaces the guest account, so that somebody else can begin as a guest.
        Assert.Equal(after, Assert.Single(Accounts.Dancers));
        // The type sent is that of the new account, even if the server refuses it; a guest's type
        // is 1.
        Assert.Contains("\"acntType\":11", System.Text.Encoding.UTF8.GetString(server.Calls[^1].Body));
    }

    private void Signin(AuthTarget target)
    {
        Auth.Signin(target, result => heard.Add($"{result}"));
        World.Run(0.1f);
    }
}
