/*
 * Checks that stored values survive restarts, damage, lost files, failed writes and a second
 * running game. Each test works in a fresh folder and plays a restart by opening another
 * LocalStore on the same path. Besides the main file, a store uses neighbours ending in ".new"
 * while writing, ".copy" as a reserve and ".damaged" for what it couldn't read, and the tests
 * create, empty or delete these to imitate accidents. SaveChanges writes what has changed, while
 * Save also makes the values safe against the loss of the main file.
 */
namespace GameLib.Tests;

public sealed class LocalStoreTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-store").FullName;

    /// <summary>
    /// The folder "deeper" doesn't exist at first, so the store has to create it. This name hides
    /// the class of the same name, which is why that is written out as System.IO.File.
    /// </summary>
    private string File => Path.Combine(folder, "deeper", "store.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ValuesOutlastTheProgram()
    {
        var store = new LocalStore(File);
        store.Set("int", int.MinValue);
        store.Set("float", 0.1f);
        store.Set("text", "한글 \" \n");
        store.Set("gone", 1);
        store.SaveChanges();
        // The value is already on the disk, so its removal needs a save of its own.
        store.Delete("gone");
        store.SaveChanges();
        store.Set("late", 1); // never saved: the program was killed

        var next = new LocalStore(File);
        Assert.Equal((int.MinValue, 0.1f, "한글 \" \n"), (next.GetInt("int"), next.GetFloat("float"), next.GetText("text")));
        // A value that is missing gives the default from the call, here 7.
        Assert.Equal((false, false, 7), (next.Has("gone"), next.Has("late"), next.GetInt("late", 7)));
    }

    [Fact]
    public void AnAccountIsForItsOwnerOnly()
    {
        // Windows has no such file modes, so there is nothing to check.
        if (OperatingSystem.IsWindows()) return;
        var store = new LocalStore(File, isPrivate: true);
        store.Set("id", "secret");
        store.Save();
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, System.IO.File.GetUnixFileMode(File));
    }

    /// <summary>
    /// An empty file, one that was cut off, a list instead of an object, and values that are null
    /// or an object themselves.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":\"1\"")]
    [InlineData("[1]")]
    [InlineData("{\"a\":null}")]
    [InlineData("{\"a\":{}}")]
    public void DamagedFileIsKeptAsideAndTheStoreWorksOn(string damaged)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        System.IO.File.WriteAllText(File, damaged);

        var store = new LocalStore(File);
        // The damaged text must be set aside by opening alone, before a save could write over it.
        Assert.Equal(damaged, System.IO.File.ReadAllText(File + ".damaged"));
        store.Set("a", 2);
        store.SaveChanges();
        Assert.Equal(2, new LocalStore(File).GetInt("a"));
    }

    /// <summary>The file may hold the player's account, without which nobody could sign in again.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"id\":\"sec")]
    [InlineData("\0\0\0\0\0\0\0\0")]
    public void ValuesOutlastTheirFile(string? damaged)
    {
        // Leaving the using statement saves the value, and with it the copy that has to help once
        // the main file is gone.
        using (var store = new LocalStore(File)) store.Set("id", "secret");
        if (damaged == null) System.IO.File.Delete(File);
        else System.IO.File.WriteAllText(File, damaged);
        // The second start shows that the first one didn't spoil the copy while repairing the
        // file.
        for (var start = 0; start < 2; start++)
        {
            using var store = new LocalStore(File);
            Assert.Equal("secret", store.GetText("id"));
        }
    }

    /// <summary>A power cut may empty whatever wasn't written through to the disk.</summary>
    [Fact]
    public void ValuesOutlastAPowerCut()
    {
        using var store = new LocalStore(File);
        store.Set("id", "secret");
        store.Save();
        // Remembers each file with its text right after Save, which is when the values count as
        // safe.
        var safe = Contents();
        store.Set("volume", 1);
        store.SaveChanges();
        // Pairs of path and text are compared, so files that are new or were changed since Save
        // are emptied, and the untouched ones remain to restore the value.
        foreach (var (file, _) in Contents().Except(safe)) System.IO.File.WriteAllText(file, "");
        Assert.Equal("secret", new LocalStore(File).GetText("id"));

        (string, string)[] Contents() => [.. Directory.GetFiles(Path.GetDirectoryName(File)!).Select(static file => (file, System.IO.File.ReadAllText(file)))];
    }

    /// <summary>
    /// Accounts are written through to the disk with each change, and then have a copy. For settings, both only happen when the game asks
    /// for it, even if nothing has changed since.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsSafeHasACopy(bool isPrivate)
    {
        using var store = new LocalStore(File, isPrivate);
        store.Set("id", "secret");
        store.SaveChanges();
        // A private store has made its copy in SaveChanges already, while settings get theirs only
        // here.
        if (!isPrivate) store.Save();
        // With the main file gone, only the copy can still supply the value.
        System.IO.File.Delete(File);
        Assert.Equal("secret", new LocalStore(File).GetText("id"));
    }

    /// <summary>Somebody may clear the folder while the game runs.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("null")]
    public void ValuesOutlastAFileThatIsLostMeanwhile(string? damaged)
    {
        using var store = new LocalStore(File);
        store.Set("id", "secret");
        store.SaveChanges();
        System.IO.File.Delete(File);
        if (damaged != null) System.IO.File.WriteAllText(File, damaged);
        // Only the volume has changed, but the save must bring back the id as well, which the file
        // no longer holds.
        store.Set("volume", 1);
        store.SaveChanges();
        Assert.Equal("secret", new LocalStore(File).GetText("id"));
        // Saving restores the file even if no value has changed.
        System.IO.File.Delete(File);
        store.Save();
        Assert.Equal("secret", new LocalStore(File).GetText("id"));
    }

    [Fact]
    public void ChangeSurvivesAFailedSave()
    {
        var store = new LocalStore(File);
        // A folder in the place of the ".new" file makes writing fail. SaveChanges must neither
        // throw nor forget the change.
        Directory.CreateDirectory(File + ".new"); // nothing can be written
        store.Set("a", 1);
        store.SaveChanges();
        Assert.False(System.IO.File.Exists(File));

        Directory.Delete(File + ".new");
        // Disposing tries the save again, now that the way is free.
        store.Dispose();
        Assert.Equal(1, new LocalStore(File).GetInt("a"));
    }

    [Fact]
    public void TwoGamesAtOnceKeepEachOthersSettings()
    {
        var (first, second) = (new LocalStore(File), new LocalStore(File));
        first.Set("music", 0.5f);
        // NaN must not spoil the saving of the other values. It is read as if it were missing,
        // which is why the default 1 comes back at the end.
        first.Set("volume", float.NaN);
        first.SaveChanges();
        second.Set("effects", 0.2f);
        // Takes in what the other game has saved but keeps the own change, which isn't saved yet.
        second.LookAgain();
        Assert.Equal((0.5f, 0.2f), (second.GetFloat("music"), second.GetFloat("effects")));
        second.SaveChanges();
        first.Delete("music");
        first.SaveChanges();
        // A removal has to reach the other game too, or its next save would bring the value back.
        second.LookAgain();
        Assert.False(second.Has("music"));
        // The same value as before the removal still counts as a change and must be written.
        first.Set("music", 0.5f);
        first.SaveChanges();

        var next = new LocalStore(File);
        Assert.Equal((0.5f, 0.2f, 1), (next.GetFloat("music"), next.GetFloat("effects"), next.GetFloat("volume", 1)));
    }

    [Fact]
    public void KillWhileWritingLeavesTheLastWholeFile()
    {
        using var store = new LocalStore(File);
        store.Set("a", 1);
        store.SaveChanges();
        // Half a ".new" file is what a kill during writing leaves behind. It must not be read, nor
        // stand in the way of the next save.
        System.IO.File.WriteAllText(File + ".new", "{\"a\":");

        Assert.Equal(1, new LocalStore(File).GetInt("a"));
        store.Set("a", 2);
        store.Save();
        Assert.Equal(2, new LocalStore(File).GetInt("a"));
    }

    /// <summary>In the second case an older game still runs when a newer one takes over the file.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatANewerGameHasStoredIsLeftAsItIs(bool isRunning)
    {
        using var store = new LocalStore(File);
        store.Set("a", 1);
        store.SaveChanges();
        Assert.False(LocalStore.IsNewer(File));
        // Raises the number stored for the format far above the game's own, so the file looks as
        // if a newer game had written it.
        var newer = System.IO.File.ReadAllText(File).Replace($"\"{LocalStore.State}\"", "\"1000\"");
        // While the game runs, the main file itself is newer. Otherwise only the copy is left, and
        // IsNewer has to look there too.
        System.IO.File.WriteAllText(isRunning ? File : File + ".copy", newer);
        if (!isRunning) System.IO.File.Delete(File);
        Assert.True(LocalStore.IsNewer(File));
        if (!isRunning) return;
        // Even with a change to save, the older game must leave the text exactly as it was.
        store.Set("a", 2);
        store.Save();
        Assert.Equal(newer, System.IO.File.ReadAllText(File));
    }
}
