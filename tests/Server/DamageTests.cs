namespace GameLib.Tests;

/// <summary>What becomes of players when the server's file or disk fails.</summary>
public sealed class DamageTests : IAsyncLifetime
{
    private readonly ServerFixture server = new();

    public ValueTask InitializeAsync() => server.InitializeAsync();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task DamagedPageBringsBackTheLastGoodCopy()
    {
        using var player = await server.Join("안잃어버려");
        await player.Ask(new FNetProtocol.UserComment.Req("여기까지"));

        for (var page = 1; page < 40; page += 8)
        {
            await server.Restart(file =>
            {
                using var stream = File.OpenWrite(file);
                stream.Position = page * 4096;
                stream.Write(Enumerable.Repeat((byte)0xA5, 4096).ToArray());
            });
            using var again = new ServerPlayer(server.Server.Address);
            await again.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
            Assert.Equal("여기까지", (await again.Ask(new FNetProtocol.GetPlayerInfo.Req(["detail"]))).detail.comment);
        }
        Assert.NotEmpty(server.Notes);
        server.Notes.Clear();
    }

    [Fact]
    public async Task FullDiskIsAnOutageAndNoRefusal()
    {
        var store = server.Server.World.Store;
        var full = $"PRAGMA max_page_count = {store.Transact(() => store.Number($"PRAGMA page_count"))}";
        store.Run(full);
        await Assert.ThrowsAsync<HttpRequestException>(async () =>
        {
            for (var i = 0; i < 500; i++) (await server.Join($"손님{i}")).Dispose();
        });
        Assert.Contains("full", Assert.Single(server.Notes));
        server.Notes.Clear();

        store.Run("PRAGMA max_page_count = 1000000");
        (await server.Join("자리났다")).Dispose();
    }
}
