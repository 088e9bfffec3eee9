using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Tables;

/// <summary>The interface's texts, for those that are drawn.</summary>
internal static class InterfaceTexts
{
    private static readonly Lazy<Dictionary<string, string>> texts = new(static () =>
        CsvFile.Read(Path.Combine(ContentBuild.FindRoot(), "assets", "tables", "language.tableUiLanguage.csv")).ToDictionary(static row => row.Cells[0], static row => row.Cells[1]));

    public static string Korean(string key) => texts.Value[key];
}
