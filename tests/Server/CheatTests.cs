/*
 * Sends cheat requests to the shared fixture server, which has to refuse them, and then to a
 * second server whose options went through CheatRequests.AddTo, which has to carry them out.
 */
using System.Net;
using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class CheatTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>The server that players get refuses all cheats.</summary>
    [Fact]
    public async Task OnlyADevelopersServerAnswersCheats()
    {
        using var player = await server.Join("치터아님");
        foreach (var cheat in (FReq<Cheats.Ack>[])[new Cheats.UserReset(), new Cheats.Puzzle(5), new Cheats.Money(), new Cheats.Exp(100)])
            await player.Refused(cheat);
        Assert.Equal(HttpStatusCode.NotFound, (await ServerPlayer.Direct.GetAsync($"{player.Address}/userReset/치터아님")).StatusCode);

        // Both servers run at once, so this one gets a data file under a name of its own.
        await using var own = await GameServer.Start(CheatRequests.AddTo(new ServerOptions
        {
            DataFile = server.DataFile + ".developer",
            Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
        }));
        using var developer = new ServerPlayer(own.Address);
        await developer.SignUp("개발자", "f");
        await developer.Ask(new Cheats.Puzzle(7));
        var chapter = Assert.Single((await developer.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters);
        // The cheat names stage 7, and the highest stage listed is then 8.
        Assert.Equal(8, chapter.stages!.Max(static stage => stage.stage));
        await developer.Ask(new Cheats.Exp(100));
        // The welcome mail is skipped, so Single demands exactly one other mail, with the 100
        // asked for.
        Assert.Equal(100, Assert.Single((await developer.Ask(new FNetProtocol.GetMailInfo.Req("a"))).mails, static mail => mail.titleCode != "inbox_welcome").attachValue);
    }
}
