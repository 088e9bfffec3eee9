namespace GameLib;

/// <summary>
/// What happens when requests get no answer. One message speaks for all that were lost together; the player's answer
/// sends them again. After three such times without any answer between them, it leads back to the launcher.
/// </summary>
internal sealed class Outage(NetMessages messages, Action<ApiRequest> resend)
{
    private const int MostTimes = 3;

    private readonly List<ApiRequest> lost = [];
    private int requestErrorCount_;

    /// <summary>Counts the times that the player was asked.</summary>
    public int Number { get; private set; }

    public void Add(ApiRequest request, string reason)
    {
        // It was on its way before the player said to try again.
        if (request.Outage < Number && lost.Count == 0)
        {
            resend(request);
            return;
        }
        lost.Add(request);
        if (lost.Count > 1) return;
        if (++requestErrorCount_ < MostTimes) messages.Show(Text("INTERNAL_NET_ERROR_MSG_RECONNECT", reason), TryAgain);
        else messages.Show(Text("INTERNAL_NET_ERROR_MSG_CONNECT_FAIL", reason), GiveUp);
    }

    public void Answered() => requestErrorCount_ = 0;

    public void Forget()
    {
        lost.Clear();
        requestErrorCount_ = 0;
    }

    private static string Text(string key, string reason) => InternalSystemLanguage.GetInternalSystemLanguage(key).With(ReasonOf(reason));

    private static string ReasonOf(string reason) => reason.StartsWith("INTERNAL_") ? InternalSystemLanguage.GetInternalSystemLanguage(reason) : reason;

    private static void GiveUp() => GameMasterInstance.ReturnToLauncher(CommonUIInstance.instance.ForceUIExitAll);

    private void TryAgain()
    {
        Number++;
        ApiRequest[] again = [.. lost];
        lost.Clear();
        foreach (var request in again) resend(request);
    }
}
