using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json.Serialization;

namespace GameLib.Wire;

/// <summary>A request to the game's server.</summary>
public abstract record FReq
{
    private static readonly ConcurrentDictionary<Type, string> paths = new();

    /// <summary>The path that the request goes to.</summary>
    [JsonIgnore]
    public string cmd => PathOf(GetType());

    /// <summary>The path of a kind of request; empty without one.</summary>
    public static string PathOf(Type request) =>
        paths.GetOrAdd(request, static type => type.GetCustomAttribute<CommandAttribute>()?.Path ?? "");
}
