namespace GameLib.Net;

public interface IApiTransport
{
    /// <summary>Ends with the answer or an <see cref="ApiFault"/>, on any thread.</summary>
    Task<ApiReply> Send(ApiCall call);
}
