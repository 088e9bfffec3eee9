namespace GameLib.Player;

public sealed class PlatformUser(string platform)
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
        if (id.Length == 0) Store.Set($"{platform}_ID", Guid.NewGuid().ToString("N"));
        authenticated = true;
        Store.Save();
        callback(true);
    }

    public void SignOut() => authenticated = false;
}
