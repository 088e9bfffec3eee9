using System.Security.Cryptography;
using System.Text;
using GameLib.LocalServer;
using Microsoft.Data.Sqlite;

namespace GameLib.Tests;

/// <summary>Players go back to an older version of the game, or get one from a friend, after a newer one has stored the players.</summary>
public sealed class NewerSaveTests : IAsyncLifetime
{
    private const string Raise = "PRAGMA user_version = 1000", Mend = "PRAGMA user_version = 1";

    private readonly ServerFixture server = new();
    private readonly string folder = Directory.CreateTempSubdirectory("encore-newer").FullName;

    private string File => Path.Combine(folder, "server.db");

    public ValueTask InitializeAsync() => server.InitializeAsync();

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>After a killed game, the latest changes are in the database's log, and with them perhaps the number of the newer version.</summary>
    [Theory]
    [InlineData(false, "closed")]
    [InlineData(true, "closed")]
    [InlineData(false, "killed")]
    [InlineData(true, "killed")]
    [InlineData(false, "only the copy is left")]
    public async Task ItIsLeftAsItWas(bool isShared, string how)
    {
        using var player = await server.Join("미래에서");
        server.Server.Settle();
        if (how == "killed") server.Server.World.Store.Run(Raise);
        foreach (var part in (string[])["", "-wal", ChangeCount.Ending]) System.IO.File.Copy(server.DataFile + part, File + part);
        if (how != "killed") Run(Raise);
        if (how == "only the copy is left") System.IO.File.Move(File, File + ".good");
        if (how == "killed") server.Server.World.Store.Run(Mend);

        var before = Contents();
        Assert.True(how == "killed" || GameServer.IsNewer(File));
        await Assert.ThrowsAsync<NewerSaveException>(() => Start(isShared));
        // Reading a killed game's log moves its changes into the file, so only the other cases leave everything as it was.
        if (how != "killed") Assert.Equal(before, Contents());

        if (how == "only the copy is left") System.IO.File.Move(File + ".good", File);
        Run(Mend);
        await using var again = await Start(isShared);
        Assert.NotNull(again.FindAccount(1));
    }

    [Fact]
    public async Task AGameThatStillRunsLeavesItToTheNewerOne()
    {
        using var player = await server.Join("나란히");
        server.Server.Settle();
        var copy = System.IO.File.ReadAllBytes(server.DataFile + ".good");
        server.Server.World.Store.Run(Raise);
        await Assert.ThrowsAsync<HttpRequestException>(() => player.Ask(new FNetProtocol.UserComment.Req("너무 늦었어")));
        Assert.IsType<NewerSaveException>(server.Server.Trouble);
        server.Server.World.KeepCopy();
        Assert.Equal(copy, System.IO.File.ReadAllBytes(server.DataFile + ".good"));

        server.Server.World.Store.Run(Mend);
        Assert.Equal("", (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["detail"]))).detail.comment);
        server.Notes.Clear();
    }

    /// <summary>Each raise of the number keeps a copy for the older game, and later copies don't replace it.</summary>
    [Fact]
    public void AnUpdateKeepsTheLastCopyThatTheOlderGameCanRead()
    {
        using var store = new Database(File);
        foreach (var state in (int[])[Schema.State - 2, Schema.State - 1])
        {
            System.IO.File.Delete(File + ".good");
            SafeCopy.Renew(store, File);
            Run($"PRAGMA user_version = {state}", ".good");
            var former = System.IO.File.ReadAllBytes(File + ".good");
            for (var i = 0; i < 2; i++) SafeCopy.Renew(store, File);
            Assert.Equal(former, System.IO.File.ReadAllBytes($"{File}.good.{state}"));
        }
        Assert.Equal(Schema.State, SavedState.Of(File + ".good"));
        Assert.Equal(3, Directory.GetFiles(folder, "*.good*").Length);
    }

    /// <summary>When this fails, older games would misread what this one writes: raise <see cref="Schema.State"/>, and note it here with the new sum.</summary>
    [Fact]
    public void OtherColumnsHaveAnotherNumber()
    {
        using var store = new Database(File);
        var columns = store.Rows($"SELECT t.name || '.' || c.name FROM sqlite_master t, pragma_table_info(t.name) c WHERE t.type = 'table' ORDER BY 1", static row => row.GetString(0));
        Assert.Equal((3, "7B7597FF"), (store.State, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join(' ', columns))))[..8]));
    }

    private Task<GameServer> Start(bool isShared) => GameServer.Start(new ServerOptions
    {
        DataFile = File,
        Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
        IsShared = isShared,
        IsRehearsed = false,
    });

    /// <summary>Runs a statement like any program that opens the file and closes it again.</summary>
    private void Run(string statement, string copy = "")
    {
        using var connection = new SqliteConnection($"Data Source={File}{copy};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = statement;
        command.ExecuteNonQuery();
    }

    private Dictionary<string, string> Contents() =>
        Directory.GetFiles(folder).ToDictionary(static file => Path.GetFileName(file), static file => Convert.ToHexString(SHA256.HashData(System.IO.File.ReadAllBytes(file))));
}
