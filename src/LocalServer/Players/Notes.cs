using System.Text.Json;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Small values that are kept for a player by name, each as one text.</summary>
internal static class Notes
{
    /// <summary>Reads a player's note, or returns the default value if there is none.</summary>
    public static T? GetNote<T>(this Call call, long player, string name) =>
        call.Store.Text($"SELECT value FROM note WHERE sn = {player} AND name = {name}") is { } text ? JsonSerializer.Deserialize<T>(text, WireJson.Options) : default;

    public static T? GetNote<T>(this Call call, string name) => call.GetNote<T>(call.Player, name);

    public static void SetNote<T>(this Call call, string name, T value) => call.SetNoteOf(call.Player, name, value);

    public static void SetNoteOf<T>(this Call call, long player, string name, T value) =>
        call.Store.Run($"INSERT OR REPLACE INTO note VALUES ({player}, {name}, {JsonSerializer.Serialize(value, WireJson.Options)})");
}
