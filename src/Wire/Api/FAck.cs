using System.Text.Json.Serialization;

namespace GameLib.Wire;

/// <summary>An answer of the game's server.</summary>
public abstract record FAck
{
    /// <summary>The result that also stands in the answer's header, which is the one that counts.</summary>
    [JsonPropertyOrder(-1)]
    public int ErrCd;
}
