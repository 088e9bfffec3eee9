using System.Globalization;
using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

/// <summary>The credentials of the player's accounts, in a file that other users can't read.</summary>
public sealed class AccountStore : IDisposable
{
    /// <summary>What the file notes of the server itself: the player's name there, and when they signed in last.</summary>
    public const string Nick = "NICK", LastVisit = "LAST_VISIT";

    /// <summary>The kind of account that was used last. Another server may know the player by another kind.</summary>
    public const string Kind = "AUTH_TARGET_PLATFORM";

    /// <summary>Set while it isn't certain that the accounts belong to this server.</summary>
    private const string onTrial = "ON_TRIAL";

    private static readonly string[] ids = [GuestAuthentication.PREFKEY_AUTH_GUEST_ID, "GOOGLE_ID", "APPLE_ID"];

    /// <summary>In memory until the data folder is known.</summary>
    public LocalStore Values { get; set; } = new();

    /// <summary>Whether the accounts were brought from another address, and the server hasn't confirmed them yet.</summary>
    public bool IsOnTrial => Values.Has(onTrial);

    /// <summary>Whether the player has been on this server with them.</summary>
    public bool HaveVisited => Values.Has(LastVisit);

    /// <summary>The id that the player is known by; empty without an account.</summary>
    public static string IdOf(LocalStore accounts) => ids.Select(id => accounts.GetText(id)).FirstOrDefault(static id => id.Length > 0, "");

    public static bool HasAccount(LocalStore accounts) => IdOf(accounts).Length > 0;

    /// <summary>Brings the accounts of a server that has got another address.</summary>
    public void Try(LocalStore accounts)
    {
        Values.Set(onTrial, 1);
        foreach (var key in (string[])[.. ids, Nick])
            if (accounts.Has(key))
                Values.Set(key, accounts.GetText(key));
        Values.Save();
    }

    /// <summary>The player has signed in.</summary>
    public void NoteVisit(string nick)
    {
        Values.Delete(onTrial);
        Values.Set(Nick, nick);
        Values.Set(LastVisit, DateTime.Now.ToString("s", CultureInfo.InvariantCulture));
        Values.Save();
    }

    /// <summary>The server doesn't know them: it is another one.</summary>
    public void GiveBack()
    {
        Values.DeleteAll();
        Values.Save();
    }

    /// <summary>Whether all is safe on the disk. If not, the player is told why.</summary>
    public bool Save()
    {
        if (Values.Save() is not { } fault) return true;
        CommonUIInstance.instance.popup.SetPopup(InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_ACCOUNT_NOT_SAVED").With(FaultReason.Of(fault)));
        return false;
    }

    public void Dispose() => Values.Dispose();
}
