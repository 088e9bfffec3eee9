using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>The interface's texts, for pictures that show them.</summary>
internal static class InterfaceTexts
{
    private static readonly string file = Path.Combine(ContentBuild.FindRoot(), "assets", "tables", "language.tableUiLanguage.csv");

    /// <summary>Read like every other table, so that a mistake is reported with its line even if a picture needs a text before the tables are made.</summary>
    private static readonly Lazy<Dictionary<string, string>> texts = new(static () =>
        new TableList(file).ToJson().ToDictionary(static row => (string)row!["index"]!, static row => (string)row!["kr"]!));

    public static string Korean(string key) => texts.Value.GetValueOrDefault(key) ?? throw new SourceException(file, 1, $"a picture shows {key}, which is missing");
}
