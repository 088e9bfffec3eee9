namespace GameLib.Foundation;

internal static class Rows
{
    /// <summary>Indexes the rows by a key. Of several rows with the same key the first counts.</summary>
    public static Dictionary<TKey, TRow> By<TKey, TRow>(this List<TRow> rows, Func<TRow, TKey> key) where TKey : notnull
    {
        var byKey = new Dictionary<TKey, TRow>(rows.Count);
        foreach (var row in rows)
        {
            if (!byKey.TryAdd(key(row), row))
                Log.Error($"{typeof(TRow).Name} {key(row)} is there twice.");
        }
        return byKey;
    }
}
