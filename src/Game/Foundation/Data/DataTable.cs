namespace GameLib;

/// <summary>Rows that ship with the game, read when somebody first asks for them and then kept. Nobody changes them.</summary>
public abstract class DataTable<TTable> where TTable : DataTable<TTable>, IDataTable<TTable>, new()
{
    public static TTable instance => World.Current.Find<TTable>() ?? ForceLoad();

    public static TTable ForceLoad()
    {
        // Without the asset every lookup finds nothing, and the next one tries again.
        if (TTable.Load() is not { } table) return new TTable();
        return Use(table);
    }

    /// <summary>Makes a table the current one.</summary>
    public static TTable Use(TTable table)
    {
        table.Index();
        World.Current.Single<LoadedTables>().Use(table);
        return table;
    }

    /// <summary>Prepares the lookups.</summary>
    protected virtual void Index() { }
}
