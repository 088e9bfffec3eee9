using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>
/// Handles requests that got no answer. The player is asked once for all of them, then they are sent again. The third
/// time in a row leads back to the launcher.
/// </summary>
internal sealed class Outage(NetMessages messages, Action<ApiRequest> resend)
{
    private const int MostTimes = 3;

    /// <summary>What a server may take to restart.</summary>
    private const double RestartSeconds = 20;

    private readonly List<ApiRequest> lost = [];

    /// <summary>When the server was first found gone, in real time.</summary>
    private double? goneSince;

    private int requestErrorCount_;

    /// <summary>The number of retries so far. Each sends all lost requests again.</summary>
    public int Number { get; private set; }

    /// <summary>Whether requests wait for the player to try again. The server may have done what they ask.</summary>
    public bool HasLost => lost.Count > 0;

    /// <summary>Whether the server may just be restarting, or busy. The player isn't told yet then.</summary>
    public bool IsBrief(string reason)
    {
        if (reason is not (ApiFault.Connection or ApiFault.Timeout) || Own.Trouble() != null || !Own.IsBusy && reason == ApiFault.Timeout) return false;
        var now = World.Current.Clock.RealTime;
        goneSince ??= now;
        return now - goneSince < (Own.IsBusy ? OwnServer.TimeoutSeconds : RestartSeconds);
    }

    public void Add(ApiRequest request, string reason)
    {
        // The request was sent before the player chose to retry.
        if (request.Outage < Number && lost.Count == 0)
        {
            resend(request);
            return;
        }
        lost.Add(request);
        if (lost.Count > 1) return;
        if (Own.Trouble() is { } trouble)
        {
            messages.Show(trouble, () =>
            {
                Own.Restart();
                TryAgain();
            });
        }
        else if (Own.IsBusy && reason is ApiFault.Connection or ApiFault.Timeout)
        {
            messages.Show(InternalSystemLanguage.GetInternalSystemLanguage(OwnServer.Unreachable), () =>
            {
                goneSince = null;
                TryAgain();
            });
        }
        else if (++requestErrorCount_ < MostTimes)
        {
            messages.Show(Text("INTERNAL_NET_ERROR_MSG_RECONNECT", reason), TryAgain);
        }
        else
        {
            messages.Show(Text("INTERNAL_NET_ERROR_MSG_CONNECT_FAIL", reason), GiveUp);
        }
    }

    public void Answered() => (requestErrorCount_, goneSince) = (0, null);

    public void Forget()
    {
        lost.Clear();
        Answered();
    }

    private static OwnServer Own => World.Current.Single<OwnServer>();

    private static string Text(string key, string reason) => InternalSystemLanguage.GetInternalSystemLanguage(key).With(ReasonOf(reason));

    private static string ReasonOf(string reason) => reason switch
    {
        // This is for friends' servers, as the game's own has texts of its own. The address is shown because it may be mistyped.
        ApiFault.Connection or ApiFault.Timeout =>
            InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_FAULT_AWAY").With(ANetManager.Instance.gateway.Split("//")[^1]),
        _ when reason.StartsWith("INTERNAL_") => InternalSystemLanguage.GetInternalSystemLanguage(reason),
        _ => reason,
    };

    private static void GiveUp() => GameMasterInstance.ReturnToLauncher(CommonUIInstance.instance.ForceUIExitAll);

    private void TryAgain()
    {
        Number++;
        ApiRequest[] again = [.. lost];
        lost.Clear();
        foreach (var request in again) resend(request);
    }
}
