namespace GameLib.Net;

/// <summary>No answer, or none that can be understood.</summary>
/// <param name="reason">For the player: the key of a built-in text, or a few words as they stand.</param>
/// <param name="cause">The exception behind it, if any.</param>
public sealed class ApiFault(string reason, Exception? cause = null) : Exception(reason, cause)
{
    public const string Timeout = "INTERNAL_NET_FAULT_TIMEOUT", Connection = "INTERNAL_NET_FAULT_CONNECTION", Answer = "INTERNAL_NET_FAULT_ANSWER",
        Proxy = "INTERNAL_NET_FAULT_PROXY";
}
