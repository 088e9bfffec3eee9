using GameLib.Net;

namespace GameLib.Player;

/// <param name="platform">Who knows the user.</param>
/// <param name="kind">The server's code of such accounts.</param>
public sealed class PlatformUser(string platform, int kind)
{
    private static LocalStore Store => World.Current.Single<AccountStore>().Values;

    public bool authenticated
    {
        get => Store.GetInt($"{platform}_AUTHENTICATED") != 0;
        private set => Store.Set($"{platform}_AUTHENTICATED", value ? 1 : 0);
    }

    public string id => Store.GetText($"{platform}_ID");

    /// <summary>Signs the user in; the callback gets whether it worked.</summary>
    public void Authenticate(Action<bool> callback)
    {
        if (id.Length == 0) Store.Set($"{platform}_ID", World.Current.Single<OwnServer>().FindAccount(kind) ?? Guid.NewGuid().ToString("N"));
        authenticated = true;
        callback(true);
    }

    public void SignOut() => authenticated = false;
}
