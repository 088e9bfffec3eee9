/*
 * Holds what the platform accounts share: PlatformUser keeps their state in the AccountStore, and
 * derived classes decide how to sign in silently.
 */
namespace GameLib.Player;

public abstract class PlatformAuthentication(AuthTarget platform) : IUserAuthImpl
{
    protected PlatformUser User { get; } = new(platform);

    public bool VerifyUser() => User.authenticated && User.id.Length > 0;

    public string GetUserUID() => VerifyUser() ? User.id : "";

    public virtual void Signin(Action<int> callback) => User.Authenticate(isDone => callback(isDone ? 0 : 1));

    public abstract void SigninSilently(Action<int> callback);

    public void Signout() => User.SignOut();

    /// <summary>
    /// Signed in but without an id, a state that VerifyUser rejects and Signout ends.
    /// </summary>
    public bool NeedToLogout() => User.authenticated && User.id.Length == 0;

    /// <summary>
    /// Nothing to load, since User reads the store at each access.
    /// </summary>
    public void Init() { }
}
