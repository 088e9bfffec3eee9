namespace GameLib.Player;

/// <summary>A way to sign in. Callbacks get 0 for success and 1 for failure.</summary>
public interface IUserAuthImpl
{
    /// <summary>The account's id for the server; empty without one. It is enough to sign in with, so it must not be shown or logged.</summary>
    string GetUserUID();

    /// <summary>Signs in; the player may be asked to confirm.</summary>
    void Signin(Action<int> callback);

    void SigninSilently(Action<int> callback);

    void Signout();

    /// <summary>Whether the sign-in is incomplete, so that the player must sign out first.</summary>
    bool NeedToLogout();

    void Init();
}
