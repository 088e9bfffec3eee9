/*
 * Signs in silently only if the stored sign-in is complete, without starting a new one.
 */
namespace GameLib.Player;

public sealed class GoogleAuthentication() : PlatformAuthentication(AuthTarget.Google)
{
    public override void SigninSilently(Action<int> callback) => callback(VerifyUser() ? 0 : 1);
}
