/*
 * Damages, deletes or swaps the database file, its log or its change count, and checks which data
 * come back and whether a loss is reported. Some tests do this to a whole server, mostly in the
 * callback of Restart, and then sign in again with the guest's id. Others work on files of their
 * own beside the server's, through Database and SafeCopy directly. Repairs draw on the copy kept
 * under the data file's name with ".good" added, which the server makes in the background, so
 * tests that depend on it wait for it first.
 */
using GameLib.LocalServer;
using Microsoft.Data.Sqlite;

namespace GameLib.Tests;

/// <summary>The fate of players when the server's file or disk fails.</summary>
public sealed class DamageTests : IAsyncLifetime
{
    /// <summary>
    /// Not a class fixture: xUnit creates this class anew for each test case, so each case starts
    /// and ends a server of its own.
    /// </summary>
    private readonly ServerFixture server = new();

    public ValueTask InitializeAsync() => server.InitializeAsync();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task DamagedPageBringsBackTheLastGoodCopy()
    {
        using var player = await server.Join("안잃어버려");
        await player.Ask(new FNetProtocol.UserComment.Req("여기까지"));

        // Overwrites pages 1, 9, 17, 25 and 33, counted from zero, with one restart for each. Page
        // 0, which holds the header, is left alone. Each round damages the file that the round
        // before has brought back, so a repair has to leave something that can be repaired again.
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

    /// <summary>An empty file is a valid database without players, and must not replace the good copy.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AnEmptyOrMissingFileIsReplacedByACopyOfTheSameDay(bool isMissing)
    {
        // The copy that is made at the start has no players in it, so this waits for the next one.
        using var player = await server.Join("한달동안");
        // Four hours on the server's clock make the next copy due, but it is written in real time,
        // hence the wait of up to about ten seconds.
        server.Clock.Turn(TimeSpan.FromHours(4));
        for (var wait = 0; wait < 500 && !IsInCopy(); wait++) await Task.Delay(20, TestContext.Current.CancellationToken);
        Assert.True(IsInCopy(), "no copy was kept");
        // The second round shows that the first repair didn't spoil the good copy.
        for (var start = 0; start < 2; start++)
        {
            await server.Restart(file =>
            {
                // Without SQLite's log and its index, only the good copy can bring the player
                // back.
                foreach (var part in (string[])["-wal", "-shm"]) File.Delete(file + part);
                if (isMissing) File.Delete(file);
                else File.WriteAllBytes(file, []);
            });
            Assert.NotNull(server.Server.Loss?.Since);
            using var again = new ServerPlayer(server.Server.Address);
            await again.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        }
        server.Notes.Clear();

        bool IsInCopy()
        {
            try
            {
                // Read-only, so that looking doesn't create the file, and without pooling, so that
                // no handle stays open in the way of the next copy.
                using var found = new SqliteConnection($"Data Source={server.DataFile}.good;Mode=ReadOnly;Pooling=False");
                found.Open();
                using var command = found.CreateCommand();
                command.CommandText = $"SELECT count(*) FROM player WHERE sn = {player.Number}";
                return command.ExecuteScalar() is 1L;
            }
            catch (SqliteException)
            {
                // The copy doesn't exist yet, or is just being replaced.
                return false;
            }
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("-wal")]
    [InlineData("other")]
    public async Task WhoeverMeddlesWithTheFileWhilePlayingReadsOn(string what)
    {
        // Windows doesn't let anybody change a file that is in use.
        if (OperatingSystem.IsWindows()) return;
        using var player = await server.Join("읽는중");
        await player.Ask(new FNetProtocol.UserComment.Req("여기까지"));
        await FirstCopy();
        // For "other" no such file exists, and File.Delete then does nothing. The real work for
        // that case follows below.
        File.Delete(server.DataFile + what);
        if (what == "other")
        {
            foreach (var part in (string[])["", "-wal", "-shm"]) File.Delete(server.DataFile + part);
            // Leaves a valid database without the player under the same name. If the server opened
            // the file by its name again, it would find nobody.
            new Database(server.DataFile).Dispose();
            File.WriteAllBytes(server.DataFile + "-wal", []);
        }
        for (var i = 0; i < 3; i++) Assert.Equal("여기까지", (await player.Ask(new FNetProtocol.OtherDetailInfo.Req([player.Number]))).details[0].detail.comment);
    }

    [Fact]
    public async Task AFileThatIsDeletedUnderARunningServerComesBackWhole()
    {
        // Windows doesn't let anybody delete a file that is in use.
        if (OperatingSystem.IsWindows()) return;
        using var player = await server.Join("지워도있어");
        await FirstCopy();
        // The good copy is in this directory, too, so only the running server still has the data.
        // Even a comment written after this has to survive the restart.
        Directory.Delete(Path.GetDirectoryName(server.DataFile)!, recursive: true);
        await player.Ask(new FNetProtocol.UserComment.Req("그다음"));

        await server.Restart(static _ => { });
        using var again = new ServerPlayer(server.Server.Address);
        await again.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        Assert.Equal("그다음", (await again.Ask(new FNetProtocol.GetPlayerInfo.Req(["detail"]))).detail.comment);
        server.Notes.Clear();
    }

    [Fact]
    public async Task WhoLosesTheLastMinuteIsTold()
    {
        using var player = await server.Join("마지막한마디");
        server.Server.Settle();
        // This late note is the change that goes missing when the log is replaced below.
        server.As(player, static call => call.Store.Run($"INSERT INTO note VALUES ({call.Player}, 'late', '')"));
        // Copies the files as a kill would leave them.
        foreach (var part in (string[])["", ChangeCount.Ending]) File.Copy(server.DataFile + part, server.DataFile + part + ".killed");
        // Restart ends the server in an orderly way, which a kill wouldn't. The callback therefore
        // puts back the files copied while it ran, and writes 5000 meaningless bytes in place of
        // the log.
        await server.Restart(static file =>
        {
            foreach (var part in (string[])["", ChangeCount.Ending]) File.Move(file + part + ".killed", file + part, overwrite: true);
            File.WriteAllBytes(file + "-wal", Enumerable.Repeat((byte)0xA5, 5000).ToArray());
        });
        Assert.NotNull(server.Server.Loss?.Since);
        server.Notes.Clear();
        // A loss is reported by the start that finds it. The next one, with nothing damaged, has
        // to be silent.
        await server.Restart(static _ => { });
        Assert.Null(server.Server.Loss);
    }

    /// <summary>A killed server leaves its latest changes in the database's log. If that is damaged, they are lost, and the players are told.</summary>
    [Theory]
    [InlineData("whole", true, false)]
    [InlineData("cut", false, true)]
    [InlineData("cut but moved", true, false)]
    [InlineData("changed", false, true)]
    [InlineData("empty", false, true)]
    [InlineData("gone", false, true)]
    [InlineData("of before", true, false)]
    [InlineData("newer than its count", true, false)]
    public void WhatADamagedLogHasCostIsTold(string fault, bool isKept, bool isTold)
    {
        // Space, percent sign and hash have a meaning in a URI, so this name also checks that the
        // path is taken literally.
        var (running, killed) = (server.DataFile + ".running", server.DataFile + ".killed 100%20#");
        using (var store = new Database(running))
        {
            // Empties the log, so that it holds just the nine changes that follow.
            store.Run("PRAGMA wal_checkpoint(TRUNCATE)");
            for (var change = 0; change < 8; change++) Write(store, change);
            // This log is one change short, but the checkpoint below moves all nine into the main
            // file, so an outdated log beside it costs nothing.
            if (fault == "of before") File.Copy(running + "-wal", killed + "-wal");
            // This count was taken after eight changes and the log holds nine. More than was
            // counted is no loss.
            if (fault == "newer than its count") File.Copy(running + ChangeCount.Ending, killed + ChangeCount.Ending);
            Write(store, 8);
            // A passive checkpoint copies the changes into the main file without shortening the
            // log. Cutting the log afterwards does no harm.
            if (fault is "cut but moved" or "of before") store.Run("PRAGMA wal_checkpoint(PASSIVE)");
            // Copied while the database is open, as a kill would leave it, since closing would
            // normally empty the log into the main file. Parts copied earlier are kept, or the two
            // cases above would lose their older files.
            foreach (var part in (string[])["", "-wal", ChangeCount.Ending])
                if (!File.Exists(killed + part)) File.Copy(running + part, killed + part);
        }
        var log = killed + "-wal";
        var bytes = File.ReadAllBytes(log);
        // Only "changed" writes this byte to the disk. The cut ends just before it.
        bytes[bytes.Length / 2]++;
        if (fault.StartsWith("cut", StringComparison.Ordinal)) File.WriteAllBytes(log, bytes[..(bytes.Length / 2)]);
        if (fault == "changed") File.WriteAllBytes(log, bytes);
        if (fault == "empty") File.WriteAllBytes(log, []);
        if (fault == "gone") File.Delete(log);

        using var database = SafeCopy.Open(killed, static _ => { }, out var loss);
        // Kept means all nine notes, so losing even the last one counts as a loss.
        Assert.Equal((isKept, isTold), (database.Number($"SELECT count(*) FROM note") == 9, loss != null));

        static void Write(Database store, int change) => store.Transact(() => store.Run($"INSERT INTO note VALUES ({change}, 'late', '')"));
    }

    [Fact]
    public void AnOlderFileReplacesADeletedOne()
    {
        // Windows doesn't let anybody replace a file that is in use.
        if (OperatingSystem.IsWindows()) return;
        var (file, copy) = (server.DataFile + ".deleted", server.DataFile + ".older");
        using (var older = new Database(file)) older.Run($"INSERT INTO note VALUES (1, 'kept', '')");
        File.Copy(file, copy);
        using (var newer = new Database(file))
        {
            for (var i = 2; i < 500; i++) newer.Transact(() => newer.Run($"INSERT INTO note VALUES ({i}, 'kept', '')"));
            // Deleted while it is open, so whatever closing it leaves beside the path belongs to a
            // file that is gone.
            File.Delete(file);
        }
        File.Move(copy, file);
        using var database = SafeCopy.Open(file, static _ => { }, out var loss);
        // Only the older file's note is there. The 498 notes of the deleted file must neither
        // appear nor be reported as lost.
        Assert.Equal((1, null), (database.Number($"SELECT count(*) FROM note"), loss));
    }

    [Fact]
    public void WhoAsksAnEndedServerHearsIt()
    {
        var file = server.DataFile + ".ended";
        var ended = new Database(file);
        ended.Dispose();
        // With the file open again and readable, the ended database must still throw instead of
        // answering from it.
        using var next = new Database(file);
        next.Run($"INSERT INTO note VALUES (1, 'kept', '')");
        Assert.Throws<InvalidOperationException>(() => ended.Look(static store => store.Number($"SELECT 1")));
    }

    /// <summary>Each of them copies the file that they share.</summary>
    [Fact]
    public void TwoGamesAtOnceKeepAGoodCopy()
    {
        var file = server.DataFile + ".shared";
        using Database first = new(file), second = new(file);
        first.Run($"INSERT INTO note VALUES (1, 'kept', '')");
        // Makes the first copy before the race, so that each reader below has one to find.
        SafeCopy.Renew(first, file);
        Parallel.ForEach([first, second], game =>
        {
            for (var time = 0; time < 20; time++)
            {
                try
                {
                    // Failing to renew is tolerated, but the reading below is outside the try: at
                    // any moment, the copy has to open and hold its one note.
                    SafeCopy.Renew(game, file);
                }
                catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
                {
                    // The other game is just making its copy.
                }
                using var copy = new SqliteConnection($"Data Source={file}.good;Mode=ReadOnly;Pooling=False");
                copy.Open();
                using var command = copy.CreateCommand();
                command.CommandText = "SELECT count(*) FROM note";
                Assert.Equal(1L, command.ExecuteScalar());
            }
        });
    }

    [Fact]
    public async Task FullDiskIsAnOutageAndNoRefusal()
    {
        var store = server.Server.World.Store;
        // Limits the database to the pages it has now. SQLite then reports it as full as soon as
        // it needs another page, just as on a full disk.
        var full = $"PRAGMA max_page_count = {store.Transact(() => store.Number($"PRAGMA page_count"))}";
        store.Run(full);
        await Assert.ThrowsAsync<HttpRequestException>(async () =>
        {
            // The first players may still fit into free space within existing pages, so this goes
            // on until one doesn't. The error has to be one of HTTP, not a refusal by the game.
            for (var i = 0; i < 500; i++) (await server.Join($"손님{i}")).Dispose();
        });

        // With room again, the same server has to take new players without a restart.
        store.Run("PRAGMA max_page_count = 1000000");
        (await server.Join("자리났다")).Dispose();
        // What the server writes by itself may have met the full disk, too.
        lock (server.Notes)
        {
            Assert.NotEmpty(server.Notes);
            Assert.All(server.Notes, static note => Assert.Contains("full", note));
            server.Notes.Clear();
        }
    }

    /// <summary>Waits for the first copy of the file, which the server makes in the background.</summary>
    private async Task FirstCopy()
    {
        // Gives up after about ten seconds without an error, so the caller goes on even if there
        // is no copy.
        for (var wait = 0; wait < 500 && !File.Exists(server.DataFile + ".good"); wait++) await Task.Delay(20, TestContext.Current.CancellationToken);
    }
}
