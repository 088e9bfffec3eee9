using System.Globalization;
using GameLib.Player;

namespace GameLib.App;

/// <summary>
/// The files with the player's accounts, one for each server. Whoever knows an account's id can sign in with it, so no server may see the
/// ids for another one, unless the player says that it is the same server at a new address.
/// </summary>
public sealed class AccountFiles
{
    /// <summary>The file for the game's own server. The names of the files for other servers begin with it.</summary>
    public const string Name = "account.json";

    private const string AddressMark = "@", AsideMark = "#";

    private string folder = "", open = "";
    private bool isAtHome = true, hasTold;

    /// <summary>The file for a server; null stands for the game's own.</summary>
    public string Open(string? server, string dataFolder)
    {
        (folder, isAtHome) = (dataFolder, server == null);
        var own = Path.Combine(folder, Name);
        // Older versions kept all accounts in one file. If the game's own server has never run here, those accounts belong to another server.
        if (File.Exists(own) && !File.Exists(own + AddressMark) && SavedFiles.Find(folder, HomeServer.DataFile).Length == 0) File.Move(own, own + AddressMark);
        return open = isAtHome ? own : own + AddressMark + NameOf(server!);
    }

    /// <summary>A server's address as a name for files and folders.</summary>
    public static string NameOf(string server) => Uri.EscapeDataString(server.Split("//")[^1].ToLowerInvariant());

    /// <summary>
    /// The other servers that know dancers of this machine, the last visited first. None while playing on the game's own server, which
    /// never gets a new address.
    /// </summary>
    /// <param name="known">Account ids to ignore: a server that has no others is left out.</param>
    public IReadOnlyList<KnownServer> Others(params IEnumerable<string> known)
    {
        if (isAtHome) return [];
        var told = known.ToHashSet();
        return [.. Friends().Select(Read).OrderByDescending(static server => server.LastVisit).Where(server => server.Accounts.Ids.Count(told.Add) > 0)];
    }

    /// <summary>
    /// Returns another server with dancers of this machine, in case the player misses them here. On a friend's server this is the game's
    /// own, whose address is empty; at home it is the friend's server that was visited last. Only the first call returns one, since every
    /// launcher of a run asks.
    /// </summary>
    public KnownServer? TellElsewhere()
    {
        if (hasTold) return null;
        hasTold = true;
        // Accounts that were put aside are left out, since nobody knows the address of their server.
        var files = isAtHome ? Friends().Where(static file => !Path.GetFileName(file).Contains(AsideMark)) : [Path.Combine(folder, Name)];
        return files.Select(Read).Where(server => server.Accounts.Nicks.Any() && server.Address.Length > 0 == isAtHome).MaxBy(static server => server.LastVisit);
    }

    /// <summary>Keeps an account of the open file for when its server turns up at another address. Returns whether it is safe.</summary>
    public bool PutAside(AccountStore accounts, AuthTarget kind)
    {
        if (Others().Any(server => server.Accounts.Ids.Contains(accounts.IdOf(kind)))) return true;
        var number = 1;
        while (File.Exists(open + AsideMark + number)) number++;
        var aside = new AccountStore { Values = new LocalStore(open + AsideMark + number, isPrivate: true) };
        aside.Take(kind, accounts);
        return aside.Save();
    }

    private static string AddressOf(string file) => Uri.UnescapeDataString(Path.GetFileName(file)[Name.Length..].Split(AddressMark)[^1].Split(AsideMark)[0]);

    /// <summary>The files for other servers than the open one and the game's own.</summary>
    private IEnumerable<string> Friends() => SavedFiles.Find(folder, Name + AddressMark).Where(file => file != open && !LocalStore.IsBeside(file));

    private static KnownServer Read(string file)
    {
        var accounts = new AccountStore { Values = new LocalStore(file, isPrivate: true) };
        var visit = DateTime.TryParse(accounts.Values.GetText(AccountStore.LastVisit), CultureInfo.InvariantCulture, out var noted) ? noted : File.GetLastWriteTime(file);
        return new KnownServer(AddressOf(file), visit, accounts);
    }
}
