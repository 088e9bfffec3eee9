/*
 * Signs up a developer on a test server, has the console call test friends, and counts the
 * requests that the server has stored.
 */
namespace GameLib.Tests;

public sealed class TestFriendsTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    /// <summary>Test friends that already exist are signed in instead of being created.</summary>
    [Fact]
    public void TheyAskAsOftenAsTheyAreCalled()
    {
        ANetManager.Instance.gateway = server.Server.Address;
        var isIn = false;
        // Each step needs the answer to the one before, hence the nesting. Only code 0 from the
        // last counts as signed up.
        ANetManager.LauncherCheck(0, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, "개발자야", "f", 0, code => isIn = code == 0)));
        Until(() => isIn, "signed up");
        var (developer, console) = (PlayerInfo.Instance.playerSN, DevPresenter.Create());
        // The second round meets one friend from the first and needs one more, so 2 requests in
        // all are right.
        foreach (var count in (int[])[1, 2])
        {
            // Put back before each call so that the requests go to the developer.
            PlayerInfo.Instance.playerSN = developer;
            console.LogClear();
            console.CommendPractice($"friend {count}");
            Until(() => console.LogText.Contains("친구 신청이 완료"), "they have asked");
            Assert.DoesNotContain("중복된", console.LogText);
            server.As(developer, call => Assert.Equal(count, call.Store.Number($"SELECT count(*) FROM tie WHERE other = {call.Player} AND type = 2")));
        }
    }
}
