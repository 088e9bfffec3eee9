using System.Globalization;
using GameLib.Wire;

namespace GameLib.Net;

public sealed record ApiReply(IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    /// <summary>The result. An answer without one is a success.</summary>
    public int Code => int.TryParse(Headers.GetValueOrDefault(ApiHeaders.ErrCd), CultureInfo.InvariantCulture, out var code) ? code : ApiError.None;

    public string Text(string header) => Headers.GetValueOrDefault(header, "");

    /// <summary>A number of a header; 0 without one.</summary>
    public long Number(string header) => long.TryParse(Text(header), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
