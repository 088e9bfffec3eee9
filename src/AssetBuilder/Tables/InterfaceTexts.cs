using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>The interface's texts, for those that are drawn.</summary>
internal static class InterfaceTexts
{
    private static readonly string file = Path.Combine(ContentBuild.FindRoot(), "assets", "tables", "language.tableUiLanguage.csv");

    /// <summary>Read like every other table, so that a mistake is told with its line, whoever comes first.</summary>
    private static readonly Lazy<Dictionary<string, string>> texts = new(static () =>
        new TableList(file).ToJson().ToDictionary(static row => (string)row!["index"]!, static row => (string)row!["kr"]!));

    public static string Korean(string key) => texts.Value.GetValueOrDefault(key) ?? throw new SourceException(file, 1, $"a picture shows {key}, which is missing");
}
