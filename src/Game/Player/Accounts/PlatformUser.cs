using GameLib.Net;

namespace GameLib.Player;

/// <param name="platform">The platform that the user signs in with.</param>
public sealed class PlatformUser(AuthTarget platform)
{
    private readonly string authenticatedKey = $"{platform.ToString().ToUpperInvariant()}_AUTHENTICATED";

    private static AccountStore Accounts => World.Current.Single<AccountStore>();

    public bool authenticated
    {
        get => Accounts.Values.GetInt(authenticatedKey) != 0;
        private set => Accounts.Values.Set(authenticatedKey, value ? 1 : 0);
    }

    public string id => Accounts.IdOf(platform);

    /// <summary>Signs the user in; the callback gets whether it worked.</summary>
    public void Authenticate(Action<bool> callback)
    {
        if (id.Length == 0) Accounts.Begin(platform, World.Current.Single<OwnServer>().FindAccount(UserAuth.GetAcntTypeByAuthTarget(platform)) ?? Guid.NewGuid().ToString("N"));
        authenticated = true;
        callback(true);
    }

    public void SignOut() => authenticated = false;
}
