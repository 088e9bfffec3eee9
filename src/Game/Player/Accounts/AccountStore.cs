using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

/// <summary>
/// The accounts on one server, at most one of each kind, in a file that other users can't read. Several people may share the file, so it
/// notes the number and name of each account's dancer, which is the player's character.
/// </summary>
public sealed class AccountStore : IDisposable
{
    /// <summary>When somebody signed in last.</summary>
    public const string LastVisit = "LAST_VISIT";

    /// <summary>The kind of account that was used last. It is stored for each server, since a player may use different kinds there.</summary>
    public const string Kind = "AUTH_TARGET_PLATFORM";

    /// <summary>The single nickname that older versions of the game stored for all accounts.</summary>
    private const string FormerNick = "NICK";

    private static readonly AuthTarget[] kinds = [AuthTarget.Guest, AuthTarget.Google, AuthTarget.Apple];

    /// <summary>The stored accounts, only in memory until the data folder is known.</summary>
    public LocalStore Values
    {
        get;
        set
        {
            field = value;
            // With several accounts, nobody knows to which of them the old nickname belongs.
            if (value.Has(FormerNick) && Dancers.ToArray() is [var only]) Note(only, $"0 {value.GetText(FormerNick)}");
        }
    } = new();

    /// <summary>The kinds of account that may have a dancer.</summary>
    public IEnumerable<AuthTarget> Dancers => kinds.Where(kind => IdOf(kind).Length > 0 && NoteOf(kind) != "");

    /// <summary>The ids of the accounts that may have a dancer.</summary>
    public IEnumerable<string> Ids => Dancers.Select(IdOf);

    /// <summary>The names of the dancers, as far as they are known.</summary>
    public IEnumerable<string> Nicks => Dancers.Select(NickOf).Append(Values.GetText(FormerNick)).Where(static nick => nick.Length > 0);

    public string IdOf(AuthTarget kind) => Values.GetText(KeyOf(kind));

    /// <summary>Whether the account surely has a dancer.</summary>
    public bool HasDancer(AuthTarget kind) => NoteOf(kind) is { Length: > 0 };

    /// <summary>The name of the account's dancer; empty if there is none, or if it isn't known.</summary>
    public string NickOf(AuthTarget kind) => NoteOf(kind)?.Split(' ')[^1] ?? "";

    /// <summary>Adds an account, which has no dancer yet.</summary>
    public void Begin(AuthTarget kind, string id)
    {
        Values.Set(KeyOf(kind), id);
        ForgetDancer(kind);
    }

    /// <summary>Notes who has signed in.</summary>
    /// <returns>
    /// The kind of account that the player keeps. Players with a platform's account lose their guest account, so that somebody else can
    /// start as a guest.
    /// </returns>
    public AuthTarget NoteVisit(AuthTarget kind, long number, string nick)
    {
        Note(kind, $"{number} {nick}");
        Values.Set(LastVisit, DateTime.Now.ToString("s", CultureInfo.InvariantCulture));
        var kept = kinds.Last(other => NoteOf(other) == NoteOf(kind));
        if (kept != AuthTarget.Guest && NoteOf(AuthTarget.Guest) == NoteOf(kind)) Remove(AuthTarget.Guest);
        Values.Save();
        return kept;
    }

    /// <summary>
    /// Notes that the account may or may not have a dancer: either one is being created and the answer may get lost, or one was deleted but
    /// can still be restored.
    /// </summary>
    public void DoubtDancer(AuthTarget kind) => Values.Delete(NoteKeyOf(kind));

    /// <summary>Notes that the account has no dancer. It may get one later.</summary>
    public void ForgetDancer(AuthTarget kind) => Values.Set(NoteKeyOf(kind), "");

    /// <summary>Removes an account, so that another one can take its place.</summary>
    public void Remove(AuthTarget kind)
    {
        Values.Delete(KeyOf(kind));
        Values.Delete(NoteKeyOf(kind));
    }

    /// <summary>Copies an account from another file, because its dancer is said to be on this server.</summary>
    public void Take(AuthTarget kind, AccountStore from)
    {
        Values.Set(KeyOf(kind), from.IdOf(kind));
        Note(kind, from.NoteOf(kind) ?? "0 ");
        Values.Set(LastVisit, from.Values.GetText(LastVisit));
    }

    /// <summary>Writes the accounts to the disk. If that fails, returns false and tells the player why.</summary>
    public bool Save()
    {
        if (Values.Save() is not { } fault) return true;
        CommonUIInstance.instance.popup.SetPopup(InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_ACCOUNT_NOT_SAVED").With(FaultReason.Of(fault)));
        return false;
    }

    public void Dispose() => Values.Dispose();

    private static string KeyOf(AuthTarget kind) => kind == AuthTarget.Guest ? GuestAuthentication.PREFKEY_AUTH_GUEST_ID : $"{kind.ToString().ToUpperInvariant()}_ID";

    private static string NoteKeyOf(AuthTarget kind) => $"{KeyOf(kind)}_DANCER";

    /// <summary>The number and name of the account's dancer; empty if it has none, null if that isn't known, as in files of older versions.</summary>
    private string? NoteOf(AuthTarget kind) => Values.Has(NoteKeyOf(kind)) ? Values.GetText(NoteKeyOf(kind)) : null;

    private void Note(AuthTarget kind, string dancer)
    {
        Values.Set(NoteKeyOf(kind), dancer);
        Values.Delete(FormerNick);
    }
}
