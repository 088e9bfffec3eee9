using System.Net;

namespace GameLib.Foundation;

/// <summary>The system's proxy, but not for requests to this machine itself: from outside, the game's own server can't be reached.</summary>
public sealed class OutsideProxy(IWebProxy? system = null) : IWebProxy
{
    public static OutsideProxy Shared { get; } = new();

    public ICredentials? Credentials
    {
        get => System.Credentials;
        set => System.Credentials = value;
    }

    private IWebProxy System => system ?? HttpClient.DefaultProxy;

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : System.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || System.IsBypassed(host);

    /// <summary>Whether requests to an address go through a proxy.</summary>
    public bool IsOnTheWayTo(string address) => Uri.TryCreate(address, UriKind.Absolute, out var place) && GetProxy(place) != null;
}
