namespace GameLib;

/// <summary>Carries requests to a server.</summary>
public interface IApiTransport
{
    /// <summary>Ends with the answer or an <see cref="ApiFault"/>, on any thread.</summary>
    Task<ApiReply> Send(ApiCall call);
}
