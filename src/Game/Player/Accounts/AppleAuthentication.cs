namespace GameLib.Player;

public sealed class AppleAuthentication() : PlatformAuthentication(AuthTarget.Apple)
{
    public override void Signin(Action<int> callback)
    {
        if (VerifyUser()) callback(0);
        else base.Signin(callback);
    }

    /// <summary>The platform itself decides whether it has to ask.</summary>
    public override void SigninSilently(Action<int> callback) => Signin(callback);
}
