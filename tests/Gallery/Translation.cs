namespace GameLib.Gallery;

/// <summary>Shows all texts in the language that GALLERY_LANGUAGE names, such as EN, so that each can be photographed.</summary>
internal static class Translation
{
    public static void Apply()
    {
        if (!Enum.TryParse<ELANGUAGE_TYPE>(Environment.GetEnvironmentVariable("GALLERY_LANGUAGE"), out var language)) return;
        var table = LanguageDataTable.instance;
        foreach (var texts in (ReadOnlySpan<List<SLang>>)[table.tableUiLanguage, table.tableSystemLanguage, table.tableObjectLanguage])
        {
            for (var i = 0; i < texts.Count; i++)
                texts[i] = texts[i] with { kr = texts[i].In(language) };
        }
        LanguageDataTable.Use(table);
    }
}
