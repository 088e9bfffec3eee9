/*
 * Compares by reflection the public fields of the game's table classes with the names in the
 * shipped JSON. Fields at the top of all tables go into one dictionary, and Missing looks up each
 * class in it and yields the names that are not there.
 */
using System.Reflection;
using System.Text.Json;

namespace GameLib.Tests;

public class TableFieldsTests
{
    /// <summary>If a field had another spelling in the tables, it would stay empty without any error.</summary>
    [Fact]
    public void TablesFillEveryFieldThatTheGameReads()
    {
        var gameData = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data"));
        // ToDictionary throws if two tables have a top field of the same name.
        var shipped = gameData.LoadAll<string>().SelectMany(static text => JsonDocument.Parse(text).RootElement.EnumerateObject())
            .ToDictionary(static field => field.Name, static field => field.Value);
        Type[] tables = [.. typeof(GameDataTable).Assembly.GetTypes()
            .Where(static type => type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(DataTable<>))];

        Assert.NotEmpty(tables);
        Assert.Empty(tables.SelectMany(table => Missing(table, shipped)));
    }

    private static IEnumerable<string> Missing(Type table, Dictionary<string, JsonElement> shipped)
    {
        foreach (var field in Fields(table))
        {
            if (!shipped.TryGetValue(field.Name, out var value))
            {
                yield return $"{table.Name}.{field.Name}";
            }
            else if (value.ValueKind == JsonValueKind.Array && value.EnumerateArray().FirstOrDefault() is { ValueKind: JsonValueKind.Object } row)
            {
                foreach (var column in Fields(field.FieldType.GetGenericArguments()[0]))
                    if (!row.TryGetProperty(column.Name, out _)) yield return $"{table.Name}.{field.Name}.{column.Name}";
            }
        }
    }

    private static FieldInfo[] Fields(Type type) => type.GetFields(BindingFlags.Public | BindingFlags.Instance);
}
