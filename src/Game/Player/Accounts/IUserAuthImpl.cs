namespace GameLib;

/// <summary>A kind of account. Callbacks get 0 for success and 1 for failure.</summary>
public interface IUserAuthImpl
{
    /// <summary>Names the account to the server; empty without one. It opens the account, so it must not show up anywhere.</summary>
    string GetUserUID();

    /// <summary>Signs in, and may ask the player for it.</summary>
    void Signin(Action<int> callback);

    void SigninSilently(Action<int> callback);

    void Signout();

    /// <summary>Whether it is signed in halfway, so that signing out is the only way on.</summary>
    bool NeedToLogout();

    void Init();
}
