/*
 * Holds the guest's id in a field, as a copy of the one in the AccountStore. Init has to run again
 * after the store was reloaded or changed, or the copy is out of date. Signin uses the copy, then
 * an account that OwnServer finds, and only then asks for a new id.
 */
using GameLib.Net;

namespace GameLib.Player;

/// <summary>An anonymous account. The server issues its id, and this device keeps it after signing out.</summary>
public sealed class GuestAuthentication : IUserAuthImpl
{
    public const string PREFKEY_AUTH_GUEST_ID = "AUTH_GUEST_ID";

    private string guestId_ = "";

    public bool IsGuestIdExists => guestId_.Length > 0;

    private static AccountStore Accounts => World.Current.Single<AccountStore>();

    public void Init() => guestId_ = Accounts.IdOf(AuthTarget.Guest);

    public string GetUserUID() => guestId_;

    public void Signin(Action<int> callback)
    {
        if (!IsGuestIdExists) SetNewGuestId(World.Current.Single<OwnServer>().FindAccount(UserAuth.GetAcntTypeByAuthTarget(AuthTarget.Guest)) ?? "");
        if (IsGuestIdExists)
        {
            callback(0);
        }
        else
        {
            ANetManager.IssueGuestId(id =>
            {
                SetNewGuestId(id);
                callback(IsGuestIdExists ? 0 : 1);
            });
        }
    }

    public void SigninSilently(Action<int> callback) => callback(IsGuestIdExists ? 0 : 1);

    public void Signout() { }

    public bool NeedToLogout() => false;

    public void SetNewGuestId(string id)
    {
        // An empty id means that none was found or issued, and it must not replace a present one.
        if (id.Length == 0) return;
        guestId_ = id;
        // Begin also notes that the account has no dancer, so this suits new ids only.
        Accounts.Begin(AuthTarget.Guest, id);
    }
}
