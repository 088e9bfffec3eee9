namespace GameLib.Tests;

/// <summary>Signs in as a guest without asking anything. If the guest is new, also creates a player.</summary>
internal static class GuestSignIn
{
    private static int players = 1000;

    private static UserAuth Auth => UserAuth.Instance;

    /// <param name="done">Runs when the player is signed in and all is known about them.</param>
    public static void Run(Action done)
    {
        Auth.Init(EOSCode.Editor);
        ANetManager.LauncherCheck((int)Auth.osCode, CommonModulesInstance.instance.gameInfo.buildNumber, (code, _) =>
        {
            if (code != 0) return;
            Auth.SigninSilently(isIn =>
            {
                if (isIn)
                {
                    Enter(done);
                }
                else
                {
                    Auth.Signin(AuthTarget.Guest, result =>
                    {
                        if (result == 0) Enter(done);
                    });
                }
            });
        });
    }

    private static void Enter(Action done) => ANetManager.SignIn(Auth.GetAcntType(), Auth.userUID, (int)Auth.osCode, (code, _) =>
    {
        if (code == 0) Load(done);
        else if (code == ApiError.NoPlayer) SignUp(done);
    });

    private static void SignUp(Action done)
    {
        var name = $"댄서{Interlocked.Increment(ref players)}";
        ANetManager.SignUp(Auth.GetAcntType(), Auth.userUID, (int)Auth.osCode, name, "f", 1, code =>
        {
            if (code == 0) Load(done);
        });
    }

    private static void Load(Action done) => PlayerInfo.Instance.SetRequestPlayerInfo(done);
}
